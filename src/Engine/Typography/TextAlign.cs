/*
 * Tells TextLayout where lines go; Left puts wrapped right-to-left lines right.
 */
namespace Duneshift.Engine.Typography;

public enum TextAlign
{
    Left, Center, Right,
}

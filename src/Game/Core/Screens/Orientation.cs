/*
 * Tells upright screens from wide ones; AspectRatioHandler counts a square canvas as Landscape.
 */
namespace Duneshift.Game.Core.Screens;

public enum Orientation
{
    Portrait,
    Landscape,
}

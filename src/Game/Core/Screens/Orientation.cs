namespace Duneshift.Game.Core;

public enum Orientation
{
    Portrait,
    Landscape,
}

namespace Duneshift.Game.Core;

[UnknownAs]
public enum Season
{
    Summer,
    Autumn,
    Winter,
}

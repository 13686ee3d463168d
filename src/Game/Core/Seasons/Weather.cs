namespace Duneshift.Game.Core;

[UnknownAs]
public enum Weather
{
    Clear,
    Rainy,
    Snowy,
}

namespace Duneshift.Game.Race;

public enum EnGameMode
{
    Single,
    Multi,
}

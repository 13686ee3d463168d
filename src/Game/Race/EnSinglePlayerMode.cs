namespace Duneshift.Game.Race;

public enum EnSinglePlayerMode
{
    Endless,
    Challenge,
    Tutorial,
}

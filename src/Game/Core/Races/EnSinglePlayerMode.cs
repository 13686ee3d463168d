/*
 * Tells the kinds of single-player race apart; Endless is the default.
 */
namespace Duneshift.Game.Core.Races;

public enum EnSinglePlayerMode
{
    Endless,
    Challenge,
    Tutorial,
}

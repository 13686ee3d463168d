/*
 * Ranks a race by sign; an unset MatchResult field reads as Draw.
 */
namespace Duneshift.Game.Backend;

public enum MatchResult
{
    Loss = -1,
    Draw = 0,
    Win = 1,
}

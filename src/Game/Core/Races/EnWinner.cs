namespace Duneshift.Game.Core.Races;

/// <summary>Who won a 1v1 race; in a challenge, <see cref="User"/> stands for a reached goal.</summary>
public enum EnWinner
{
    Draw,
    User,
    Opponent,
}

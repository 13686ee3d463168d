namespace Duneshift.Game.Core.Races;

/// <summary>The kind of race that the player chose in the garage.</summary>
public enum GameMode
{
    MultiRandom,
    Single,
    Challenge,
    Friend,
    FriendChallenge,
}

namespace Duneshift.Game.Core.Races;

/// <summary>The numbers by which the configuration and the device know what the garage offers.</summary>
public enum GameMode
{
    MultiRandom,
    Single,
    Challenge,
    Friend,
    FriendChallenge,
}

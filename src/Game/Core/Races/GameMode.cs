namespace Duneshift.Game.Core.Races;

/// <summary>The modes that the garage offers. Their numbers are stored on the device and used by the configuration.</summary>
public enum GameMode
{
    MultiRandom,
    Single,
    Challenge,
    Friend,
    FriendChallenge,
}

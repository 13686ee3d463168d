namespace Duneshift.Services.Push;

/// <summary>The kinds of messages by the names that games know.</summary>
internal static class MessageType
{
    public const string Online = "fonline";
    public const string Gift = "gift";
    public const string Challenge = "challenge";
    public const string ChallengeRefused = "crefused";
    public const string FriendRequest = "frequest";
    public const string RequestAccepted = "faccepted";

    /// <summary>The player's game shows something that is outdated.</summary>
    public const string Changed = "changed";
}

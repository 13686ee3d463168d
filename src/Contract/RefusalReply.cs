namespace Duneshift.Contract;

/// <summary>Why a request had no effect.</summary>
/// <param name="Error">The reason's name, which never changes.</param>
/// <param name="Code">The number of the reason, if games react to it specially; otherwise 0.</param>
internal sealed record RefusalReply(string Error, int Code, string Message)
{
    /// <summary>The player can't afford it.</summary>
    public const string InsufficientFunds = "InsufficientFunds";

    /// <summary>The mission was replaced by the next set, or another device has claimed its level.</summary>
    public const string MissionOver = "MissionOver";

    /// <summary>The player doesn't exist, or no longer exists.</summary>
    public const string UnknownPlayer = "UnknownPlayer";

    /// <summary>The account was deleted, so its key is no longer valid.</summary>
    public const int AccountDeleted = 1322;

    /// <summary>The identity of the social network is already linked to another player's account.</summary>
    public const int FacebookAlreadyLinked = 1012;

    /// <summary>The identity of the second provider is already linked to another player's account.</summary>
    public const int AppleAlreadyClaimed = 1184;
}

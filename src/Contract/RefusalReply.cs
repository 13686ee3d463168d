namespace Duneshift.Contract;

/// <summary>Why a request had no effect.</summary>
/// <param name="Error">The reason's name, which never changes.</param>
/// <param name="Code">The number of the few reasons that games act on, else 0.</param>
internal sealed record RefusalReply(string Error, int Code, string Message)
{
    /// <summary>There is too little of the money that it takes.</summary>
    public const string InsufficientFunds = "InsufficientFunds";

    /// <summary>The next set of missions has come.</summary>
    public const string MissionOver = "MissionOver";

    /// <summary>There is no such player, or no longer.</summary>
    public const string UnknownPlayer = "UnknownPlayer";

    /// <summary>The account was deleted; its secret opens nothing any more.</summary>
    public const int AccountDeleted = 1322;

    /// <summary>The social network's account opens another player's account already.</summary>
    public const int FacebookAlreadyLinked = 1012;

    /// <summary>The other provider's account does.</summary>
    public const int AppleAlreadyClaimed = 1184;
}

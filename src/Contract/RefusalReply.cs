namespace Duneshift.Contract;

/// <summary>Why a request had no effect.</summary>
/// <param name="Error">The name of a <see cref="RefusalReason"/>, perhaps of one that only later versions know.</param>
/// <param name="Code">The number of the reason, if games react to it specially; otherwise 0.</param>
internal sealed record RefusalReply(string Error, int Code, string Message)
{
    /// <summary>The account was deleted, so its key is no longer valid.</summary>
    public const int AccountDeleted = 1322;

    /// <summary>The identity of the social network is already linked to another player's account.</summary>
    public const int FacebookAlreadyLinked = 1012;

    /// <summary>The identity of the second provider is already linked to another player's account.</summary>
    public const int AppleAlreadyClaimed = 1184;
}

using System.Text.Json.Nodes;

namespace Duneshift.Game.Backend;

/// <summary>Why a request failed.</summary>
/// <param name="Name">The reason's name, such as "InsufficientFunds".</param>
/// <param name="Code">The number of the few reasons that the game acts on, else 0.</param>
public sealed record BackendError(int Status, string Name, int Code, string Message)
{
    /// <summary>The account was deleted; its secret opens nothing any more.</summary>
    public const int AccountDeleted = 1322;

    /// <summary>
    /// Nobody knows whether the request arrived, or it came at a bad time; it may be sent again. A refusal instead is final.
    /// </summary>
    public bool MayBeSentAgain => Status is 401 or 429 or >= 500;

    /// <summary>There was an answer that makes no sense.</summary>
    public bool IsUnreadable => Status == 200;

    internal static BackendError From(int status, string json)
    {
        var answer = LenientJson.Parse(json) as JsonObject;
        return new BackendError(status, answer?["Error"].AsText() ?? "Status" + status, answer?["Code"].AsInt() ?? 0,
            answer?["Message"].AsText() ?? "");
    }
}

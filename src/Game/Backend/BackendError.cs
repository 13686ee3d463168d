using System.Text.Json;

namespace Duneshift.Game.Backend;

/// <summary>Why a request failed.</summary>
/// <param name="Name">The reason's name, such as "InsufficientFunds".</param>
/// <param name="Code">The number of the few reasons that the game acts on, else 0.</param>
public sealed record BackendError(int Status, string Name, int Code, string Message)
{
    /// <summary>The player's data is known to a later version only.</summary>
    public const int TooOld = 426;

    /// <summary>
    /// Nobody knows whether the request arrived, or it came at a bad time; it may be sent again. A refusal instead is final.
    /// </summary>
    public bool MayBeSentAgain => Status is 401 or TooOld or 429 or >= 500;

    /// <summary>There was an answer that makes no sense.</summary>
    public bool IsUnreadable => Status == 200;

    internal static BackendError From(int status, string json)
    {
        try
        {
            var reply = Whole<RefusalReply>.Check(ContractJson.Read<RefusalReply>(json));
            return new BackendError(status, reply.Error, reply.Code, reply.Message);
        }
        catch (JsonException)
        {
            // Whatever stands between a game and its server may answer too.
            return new BackendError(status, "Status" + status, 0, "");
        }
    }
}

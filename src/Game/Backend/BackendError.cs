using System.Text.Json;

namespace Duneshift.Game.Backend;

/// <summary>Why a request failed.</summary>
/// <param name="Name">The reason's name, such as "InsufficientFunds".</param>
/// <param name="Code">The number of the few reasons that the game acts on, else 0.</param>
public sealed record BackendError(int Status, string Name, int Code, string Message)
{
    /// <summary>The player's data was written by a later version.</summary>
    public const int TooOld = 426;

    /// <summary>The services couldn't store anything, because their disk is full or read-only.</summary>
    public const int DiskFull = 507;

    /// <summary>The disk can read nothing of the player's data.</summary>
    public const int DiskUnreadable = 599;

    /// <summary>
    /// The player has opened another account since. Whatever the answer was, it concerns the one before, which may ask again when it is
    /// back.
    /// </summary>
    internal static readonly BackendError OtherPlayer = new(401, nameof(OtherPlayer), 0, "");

    /// <summary>A server gives up on a request that takes too long to arrive.</summary>
    private const int TooSlow = 408;

    /// <summary>
    /// The request may be sent again: it came at a bad time, or nobody knows whether it arrived. Any other error is final.
    /// </summary>
    public bool MayBeSentAgain => Status is 401 or TooSlow or TooOld or 429 or >= 500;

    /// <summary>There was an answer, but it couldn't be read.</summary>
    public bool IsUnreadable => Status == 200;

    internal bool Is(RefusalReason reason) => Name == reason.ToString();

    internal static BackendError From(int status, string json)
    {
        try
        {
            var reply = Whole<RefusalReply>.Check(ContractJson.Read<RefusalReply>(json));
            return new BackendError(status, reply.Error, reply.Code, reply.Message);
        }
        catch (JsonException)
        {
            // A proxy between the game and its server may answer with something else than the services' JSON.
            return new BackendError(status, "Status" + status, 0, "");
        }
    }
}

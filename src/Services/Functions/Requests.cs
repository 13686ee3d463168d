using Duneshift.Services.Storage;

namespace Duneshift.Services.Functions;

/// <summary>Remembers what was answered, so that a request sent again has no second effect.</summary>
internal static class Requests
{
    private const int LongestId = 64;

    /// <summary>Clients repeat a request much sooner than that.</summary>
    private const long KeptSeconds = 7 * TimeSpan.SecondsPerDay;

    /// <summary>The answer that was given to an earlier request with the same id.</summary>
    public static string? Find(Call call, string function)
    {
        if (call.RequestId is not { Length: > 0 and <= LongestId } id)
            throw Refusal.BadRequest(RefusalReason.RequestIdMissing, $"{function} needs a RequestId of up to {LongestId} characters");
        var earlier = call.Data.Rows("SELECT function, reply FROM requests WHERE account = $1 AND id = $2",
            row => (Function: row.GetString(0), Reply: row.GetString(1)), call.Player.Id, id);
        if (earlier.Count == 0) return null;
        return earlier[0].Function == function
            ? earlier[0].Reply
            : throw Refusal.BadRequest(RefusalReason.RequestIdUsed, $"The id belongs to a request of {earlier[0].Function}");
    }

    public static void Keep(Call call, string function, string reply) =>
        call.Data.Run("INSERT INTO requests (account, id, function, reply, created) VALUES ($1, $2, $3, $4, $5)",
            call.Player.Id, call.RequestId, function, reply, call.Now);

    public static void ForgetOld(Database data, long now) => data.Run("DELETE FROM requests WHERE created < $1", now - KeptSeconds);
}

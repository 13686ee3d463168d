namespace Duneshift.Services.Functions;

/// <summary>
/// Remembers what was answered, so that a request sent again has no second effect. A game may repeat one weeks later, when it is next
/// started; so this is forgotten only when the account has sent many others since.
/// </summary>
internal static class Requests
{
    private const int LongestId = 64;

    /// <summary>The newest requests of an account whose answers are kept. Clients still wait for a few of them at most.</summary>
    private const int MostAnswers = 300;

    /// <summary>Of those before, only the ids are kept: they are small, and enough to refuse a result that was paid.</summary>
    private const int MostIds = 2000;

    /// <summary>The answer that was given to an earlier request with the same id.</summary>
    public static string? Find(Call call, string function)
    {
        if (call.RequestId is not { Length: > 0 and <= LongestId } id)
            throw Refusal.BadRequest(RefusalReason.RequestIdMissing, $"{function} needs a RequestId of up to {LongestId} characters");
        var earlier = call.Data.Rows("SELECT function, reply FROM requests WHERE account = $1 AND id = $2",
            row => (Function: row.GetString(0), Reply: row.GetString(1)), call.Player.Id, id);
        if (earlier.Count == 0) return null;
        if (earlier[0].Function != function) throw Refusal.BadRequest(RefusalReason.RequestIdUsed, $"The id belongs to a request of {earlier[0].Function}");
        return earlier[0].Reply.Length > 0 ? earlier[0].Reply : throw Refusal.BadRequest(RefusalReason.RequestIdUsed, "This was answered long ago");
    }

    public static void Keep(Call call, string function, string reply)
    {
        var account = call.Player.Id;
        var number = call.Data.Value<long>("SELECT max(number) FROM requests WHERE account = $1", account) + 1;
        call.Data.Run("INSERT INTO requests (account, id, function, reply, number) VALUES ($1, $2, $3, $4, $5)",
            account, call.RequestId, function, reply, number);
        call.Data.Run("UPDATE requests SET reply = '' WHERE account = $1 AND number = $2", account, number - MostAnswers);
        call.Data.Run("DELETE FROM requests WHERE account = $1 AND number <= $2", account, number - MostIds);
    }
}

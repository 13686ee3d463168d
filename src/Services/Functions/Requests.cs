using System.Text.Json.Nodes;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Functions;

/// <summary>Remembers what was answered, so that a request sent again has no second effect.</summary>
internal static class Requests
{
    private const int LongestId = 64;

    /// <summary>Whoever sends a request again does so much sooner.</summary>
    private const long KeptSeconds = 7 * TimeSpan.SecondsPerDay;

    public static string Once(Call call, ServiceFunction function, JsonObject arguments)
    {
        if (arguments["RequestId"] is not JsonValue value || !value.TryGetValue(out string? id) || id.Length is 0 or > LongestId)
            throw Refusal.BadRequest("RequestIdMissing", $"{function.Name} needs a RequestId of up to {LongestId} characters");

        var account = call.Player.Id;
        var earlier = call.Data.Rows("SELECT function, reply FROM requests WHERE account = $1 AND id = $2",
            row => (Function: row.GetString(0), Reply: row.GetString(1)), account, id);
        if (earlier.Count > 0)
        {
            return earlier[0].Function == function.Name
                ? earlier[0].Reply
                : throw Refusal.BadRequest("RequestIdUsed", $"The id belongs to a request of {earlier[0].Function}");
        }

        if (function.Delay(call) is { } delay) return ServiceJson.Write(delay);
        var reply = ServiceJson.Write(function.Answer(call));
        call.Data.Run("INSERT INTO requests (account, id, function, reply, created) VALUES ($1, $2, $3, $4, $5)",
            account, id, function.Name, reply, call.Now);
        return reply;
    }

    public static void ForgetOld(Database data, long now) => data.Run("DELETE FROM requests WHERE created < $1", now - KeptSeconds);
}

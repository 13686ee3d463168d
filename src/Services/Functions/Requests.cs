using System.Text.Json.Nodes;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Functions;

/// <summary>Remembers what was answered, so that a request sent again has no second effect.</summary>
internal static class Requests
{
    private const int LongestId = 64;

    public static string Once(Database data, string account, ServiceFunction function, JsonObject arguments, Func<string> answer)
    {
        if (arguments["RequestId"] is not JsonValue value || !value.TryGetValue(out string? id) || id.Length is 0 or > LongestId)
            throw Refusal.BadRequest("RequestIdMissing", $"{function.Name} needs a RequestId of up to {LongestId} characters");

        var earlier = data.Rows("SELECT function, reply FROM requests WHERE account = $1 AND id = $2",
            row => (Function: row.GetString(0), Reply: row.GetString(1)), account, id);
        if (earlier.Count > 0)
        {
            return earlier[0].Function == function.Name
                ? earlier[0].Reply
                : throw Refusal.BadRequest("RequestIdUsed", $"The id belongs to a request of {earlier[0].Function}");
        }

        var reply = answer();
        data.Run("INSERT INTO requests (account, id, function, reply) VALUES ($1, $2, $3, $4)", account, id, function.Name, reply);
        return reply;
    }
}

using System.Security.Cryptography;
using System.Text;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Players;

/// <summary>
/// The sessions of logged-in players. Keys and tickets are stored as hashes, so that they can't be used by somebody who reads the
/// file.
/// </summary>
internal static class Sessions
{
    /// <summary>The most devices on which a player can be logged in at the same time.</summary>
    private const int MostOfOne = 20;

    private const long LifeSeconds = 7 * TimeSpan.SecondsPerDay;

    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>Opens a session and answers its ticket.</summary>
    public static string Open(Database data, string account, long now)
    {
        data.Run("DELETE FROM sessions WHERE created < $1", now - LifeSeconds);
        data.MakeRoom("sessions", "account", account, MostOfOne);
        var ticket = RandomNumberGenerator.GetHexString(64, lowercase: true);
        data.Run("INSERT INTO sessions (ticket, account, created) VALUES ($1, $2, $3)", Hash(ticket), account, now);
        return ticket;
    }

    public static string AccountOf(Database data, string ticket, long now) =>
        data.Value<string>("SELECT account FROM sessions WHERE ticket = $1 AND created >= $2", Hash(ticket), now - LifeSeconds)
        ?? throw new Refusal(401, RefusalReason.NoSession, "The session is unknown or over: log in again");
}

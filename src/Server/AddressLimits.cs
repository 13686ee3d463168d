using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.RateLimiting;

namespace Duneshift.Server;

/// <summary>
/// Limits the requests and new accounts of each address, so that nobody can overload the services. A household stays well within
/// the limits.
/// </summary>
internal sealed class AddressLimits(int requestsASecond, int accountsAnHour)
{
    /// <summary>Allows short bursts, since a login and the end of a race send many requests at once.</summary>
    private const int BurstSeconds = 10;

    private readonly PartitionedRateLimiter<HttpContext> m_Accounts =
        Limit(accountsAnHour, 1, TimeSpan.FromHours(1) / accountsAnHour);

    public void Apply(RateLimiterOptions options)
    {
        options.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        options.GlobalLimiter = Limit(requestsASecond * BurstSeconds, requestsASecond, TimeSpan.FromSeconds(1));
    }

    /// <summary>Counts a new account, unless there have been too many.</summary>
    public bool AllowAccount(HttpContext asker) => m_Accounts.AttemptAcquire(asker).IsAcquired;

    private static PartitionedRateLimiter<HttpContext> Limit(int most, int regained, TimeSpan period)
    {
        var options = new TokenBucketRateLimiterOptions { TokenLimit = most, TokensPerPeriod = regained, ReplenishmentPeriod = period };
        return PartitionedRateLimiter.Create<HttpContext, IPAddress>(
            asker => RateLimitPartition.GetTokenBucketLimiter(AddressOf(asker), _ => options));
    }

    private static IPAddress AddressOf(HttpContext asker)
    {
        var address = asker.Connection.RemoteIpAddress ?? IPAddress.None;
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        // Ignore the lower half of an IPv6 address, which a household can choose freely.
        return address.AddressFamily == AddressFamily.InterNetworkV6 ? new IPAddress([.. address.GetAddressBytes()[..8], .. new byte[8]]) : address;
    }
}

using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>The offers of one day.</summary>
public sealed class UserLimitedOffer
{
    /// <summary>When the day began, in seconds since 1970.</summary>
    public long CurrentTime { get; set; }

    public List<BundleOffer> CurrentOffers { get; set; } = [];

    /// <summary>Yesterday's.</summary>
    public List<BundleOffer> PreviousOffers { get; set; } = [];

    public long SecondsUntilNextOffer() => CurrentTime + TimeSpan.SecondsPerDay - OnlineServicePF.ServerTimeSecondsSinceEpoch;
}

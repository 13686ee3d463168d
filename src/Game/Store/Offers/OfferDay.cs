/*
 * Counts down to the end of a day's offers, 86,400 seconds after its start, by the server's clock.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

internal static class OfferDay
{
    public static long SecondsUntilNextOffer(this UserLimitedOffer day) =>
        day.CurrentTime + TimeSpan.SecondsPerDay - OnlineServicePF.ServerTimeSecondsSinceEpoch;
}

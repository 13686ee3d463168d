using Duneshift.Services.Functions;

namespace Duneshift.Services.Races;

/// <summary>Refuses results that belong to somebody else or make no sense. What is merely too good is cut, not refused.</summary>
internal static class RaceCheck
{
    public static void Check(Call call, RaceReport race)
    {
        if (race.Ticket != RaceTicket.Of(call.Session, race.StartTime, race.Score, race.VehicleIndex))
            throw Refusal.BadRequest("InvalidTicket", "The result was changed on its way or belongs to another session");

        ReadOnlySpan<long> counts =
        [
            race.StartTime, race.Score, race.Distance, race.CrashCount, race.OpposingLaneSeconds, race.MaxSpeedKmh, race.Overtakes,
            race.VehicleIndex,
        ];
        foreach (var count in counts)
        {
            if (count < 0) throw Refusal.BadRequest("ImplausibleResult", "No count of a race is below 0");
        }
    }
}

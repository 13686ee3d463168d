using Duneshift.Services.Functions;

namespace Duneshift.Services.Races;

/// <summary>Refuses results that belong to somebody else or make no sense. What is merely too good is cut, not refused.</summary>
internal static class RaceCheck
{
    public static void Check(Call call, UpdateScoreParams race)
    {
        if (race.ticket != RaceTicket.Of(call.Session, race.startTime, race.score, race.vehicleIndex))
            throw Refusal.BadRequest(RefusalReason.InvalidTicket, "The result was changed on its way or belongs to another session");

        ReadOnlySpan<long> counts =
        [
            race.startTime, race.score, race.distance, race.crashCount, race.opposingLaneSeconds, race.maxSpeedKmh, race.overtakes,
            race.vehicleIndex, race.challengeLevel ?? 0,
        ];
        foreach (var count in counts)
        {
            if (count < 0) throw Refusal.BadRequest(RefusalReason.ImplausibleResult, "No count of a race is below 0");
        }
    }
}

using Duneshift.Services.Functions;

namespace Duneshift.Services.Races;

/// <summary>Refuses results that nobody can have driven. The limits lie well beyond the best that the game allows.</summary>
internal static class RaceCheck
{
    private const int FastestMetresPerSecond = 170;
    private const int LongestRaceSeconds = 4 * 3600;

    /// <summary>Races that were run before the first login count too.</summary>
    private const int TimeBeforeAccountSeconds = 6 * 3600;

    private const int MetresPerPoint = 20;
    private const int MetresPerOvertake = 4;
    private const int MostPointsPerOvertake = 100;
    private const int MostPointsPerOpposingSecond = 30;
    private const int HighestScoreFactor = 2;

    public static void Check(Call call, RaceReport race)
    {
        if (race.Ticket != RaceTicket.Of(call.Session, race.StartTime, race.Score, race.VehicleIndex))
            throw Refusal.BadRequest("InvalidTicket", "The result was changed on its way or belongs to another session");

        ReadOnlySpan<int> counts =
        [
            race.Score, race.Distance, race.CrashCount, race.OpposingLaneSeconds, race.MaxSpeedKmh, race.Overtakes, race.VehicleIndex,
        ];
        foreach (var count in counts)
        {
            if (count < 0) throw Implausible("a number below 0");
        }

        if (race.Distance > FastestMetresPerSecond * LongestRaceSeconds) throw Implausible("the distance");
        if (race.MaxSpeedKmh > FastestMetresPerSecond * 3.6) throw Implausible("the speed");
        if (race.OpposingLaneSeconds > LongestRaceSeconds) throw Implausible("the time in the opposing lane");
        if (race.Overtakes > 10 + race.Distance / MetresPerOvertake) throw Implausible("the number of overtakes");
        var mostPoints = HighestScoreFactor * (1L + race.Distance / MetresPerPoint + race.Overtakes * (long)MostPointsPerOvertake)
            + (1 + race.OpposingLaneSeconds) * (long)MostPointsPerOpposingSecond;
        if (race.Score > mostPoints) throw Implausible("the score");

        // However many results are sent at once: nobody drives more hours than have passed.
        var created = call.Data.Value<long>("SELECT created FROM accounts WHERE id = $1", call.Player.Id);
        var seconds = call.Now - created + TimeBeforeAccountSeconds;
        if (call.Player.Statistics["Metres"] + race.Distance > seconds * FastestMetresPerSecond) throw Implausible("the time driven");
    }

    private static Refusal Implausible(string what) => Refusal.BadRequest("ImplausibleResult", $"Nobody can have driven that: {what}");
}

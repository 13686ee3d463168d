using Duneshift.Services.Functions;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Races;

/// <summary>
/// The time and the coins that limit payments. Both accumulate every second: each result uses up the least time in which it can be
/// driven, and the coins that it pays. So no client can earn more than time allows, whatever it reports.
/// </summary>
internal sealed class PaidTime
{
    private const string Document = "PaidTime";

    private readonly Call m_Call;
    private readonly EconomyTable.RaceLimitsRow m_Limits;
    private double m_Seconds;
    private double m_Coins;

    private PaidTime(Call call)
    {
        m_Call = call;
        m_Limits = call.Tables.Economy.RaceLimits;
        // From the account's first second on, so that an evening without a connection is paid in full.
        var saved = call.Player.Documents.Read<Saved>(Document) ?? new Saved(m_Limits.SecondsAtStart, call.Player.Created, m_Limits.CoinsAtStart);
        var passed = Math.Max(0, call.Now - saved.Moment);
        m_Seconds = Math.Clamp(saved.Seconds + passed, 0, m_Limits.MostSeconds);
        // Earlier versions saved only the time.
        m_Coins = Math.Min(MostCoins, (saved.Coins ?? saved.Seconds * m_Limits.CoinsPerSecond) + passed * m_Limits.CoinsPerSecond);
    }

    /// <summary>Whether a result was cut because too little time had accumulated.</summary>
    public bool IsShort { get; private set; }

    /// <summary>As many as a player can save up.</summary>
    private double MostCoins => m_Limits.MostSeconds * m_Limits.CoinsPerSecond;

    /// <summary>Whether a prize was paid in advance, whose time has yet to pass.</summary>
    private bool IsOwed => m_Coins < 0;

    /// <summary>Whether there is time for the shortest result.</summary>
    private bool HasTime => m_Seconds >= m_Limits.LeastSeconds && !IsOwed;

    public static PaidTime Of(Call call) => new(call);

    /// <summary>The top speed of the player's fastest car, with nitro and power-ups.</summary>
    public static double MostMetresPerSecond(Call call) => call.Tables.Economy.RaceLimits.TopSpeedFactor / 3.6
        * call.Tables.Cars.Values.Where(car => call.Player.Belongings.Owns(car.CarName)).Max(car => car.TopSpeedKmh);

    /// <summary>The part of a result that the saved time covers.</summary>
    public UpdateScoreParams Cut(UpdateScoreParams race)
    {
        var seconds = HasTime ? m_Seconds : 0;
        var metresPerSecond = MetresPerSecond(race);
        var cut = race with
        {
            score = Most(race.score, m_Limits.PointsPerSecond),
            distance = Most(race.distance, metresPerSecond),
            overtakes = Most(race.overtakes, m_Limits.OvertakesPerSecond),
            opposingLaneSeconds = Most(race.opposingLaneSeconds, 1),
            maxSpeedKmh = Most(race.maxSpeedKmh, metresPerSecond * 3.6, 1),
            win = seconds > 0 ? race.win : Math.Min(race.win, 0),
        };
        IsShort = (cut.score, cut.distance, cut.overtakes, cut.win) != (race.score, race.distance, race.overtakes, race.win);
        return cut;

        int Most(int value, double perSecond, double? during = null) => (int)Math.Min(value, perSecond * (during ?? seconds));
    }

    /// <summary>False for a win or a draw that would come sooner than the player can drive so far, whether they had to or not.</summary>
    public bool Allows(int win, int way)
    {
        if (win < 0 || (m_Seconds >= SecondsFor(way) && !IsOwed)) return true;
        IsShort = true;
        return false;
    }

    /// <summary>Uses up the time of a result that was cut, and answers how many of its coins are paid.</summary>
    /// <param name="way">The distance of a duel that wasn't lost, in metres: it uses up at least the time to drive it.</param>
    public int Take(UpdateScoreParams race, int coins, int way)
    {
        // The result was cut to nothing, so it uses no time up.
        if (!HasTime)
        {
            IsShort = true;
            return 0;
        }

        var driven = Math.Max(m_Limits.LeastSeconds, race.distance / MetresPerSecond(race));
        driven = Math.Max(driven, SecondsFor(way));
        driven = Math.Max(driven, Math.Max(race.score / m_Limits.PointsPerSecond, race.overtakes / m_Limits.OvertakesPerSecond));
        return Use(Math.Max(driven, race.opposingLaneSeconds), coins);
    }

    /// <summary>Uses up the time in which the way is driven, and answers how many of the coins are paid.</summary>
    public int Take(int coins, int way) => Use(SecondsFor(way), coins);

    /// <summary>
    /// Answers how many coins are paid for a video that multiplies a race. The race itself was paid within the limit, so the video uses
    /// up less than it brings. Otherwise skilled drivers who watch one after every race would soon get less than they were shown.
    /// </summary>
    public int TakeForVideo(int coins)
    {
        const int share = 4;
        var paid = (int)Math.Min(coins, Math.Max(0, m_Coins) * share);
        Owe(paid / share);
        return paid;
    }

    /// <summary>For prizes that are paid once and whole. Those that come too fast are refused, and can be claimed later.</summary>
    public void TakeWhole(long coins)
    {
        if (m_Coins < Math.Min(coins, MostCoins)) throw Refusal.BadRequest(RefusalReason.TooEarly, "Prizes came faster than anybody races");
        Owe(coins);
    }

    /// <summary>For the prize of a race that is won already: later results wait until its time has passed too.</summary>
    public void Owe(long coins) => Save(m_Seconds, m_Coins - coins);

    /// <summary>The least time in which the player drives so far.</summary>
    private double SecondsFor(int way) => way / MostMetresPerSecond(m_Call);

    private int Use(double seconds, int coins)
    {
        // Never more than there was, or a flood of results would leave a debt for ever.
        var paid = (int)Math.Min(coins, Math.Max(0, m_Coins));
        IsShort |= paid < coins;
        Save(m_Seconds - Math.Min(m_Seconds, seconds), m_Coins - paid);
        return paid;
    }

    /// <summary>A car that the player doesn't own is as fast as the slowest, except in a test drive.</summary>
    public double MetresPerSecond(UpdateScoreParams race)
    {
        var car = m_Call.Tables.Cars.Values.FirstOrDefault(car => car.CarId == race.vehicleIndex);
        if (car == null || (race.Kind != RaceKind.TestDrive && !m_Call.Player.Belongings.Owns(car.CarName)))
            car = m_Call.Tables.Cars.Values.MinBy(each => each.TopSpeedKmh)!;
        return car.TopSpeedKmh * m_Limits.TopSpeedFactor / 3.6;
    }

    private void Save(double seconds, double coins)
    {
        (m_Seconds, m_Coins) = (seconds, coins);
        m_Call.Player.Documents.Write(Document, new Saved(seconds, m_Call.Now, coins));
    }

    private sealed record Saved(double Seconds, long Moment, double? Coins);
}

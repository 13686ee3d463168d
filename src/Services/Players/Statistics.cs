using Duneshift.Services.Storage;

namespace Duneshift.Services.Players;

/// <summary>
/// Named numbers of a player, by which the boards rank. Those whose names end in "Weekly" are reset each Monday.
/// </summary>
internal sealed class Statistics(Database data, string account, long now)
{
    /// <summary>When the player was seen last, in epoch seconds.</summary>
    public const string Activity = "activity";

    public const string ChallengeWins = "ChallengeWins";
    public const string CrashCount = "CrashCount";
    public const string DaysFinished = "DaysFinished";
    public const string EmptyTanks = "EmptyTanks";
    public const string EndlessModeTotalScore = "EndlessModeTotalScore";
    public const string FriendMatchCount = "FriendMatchCount";

    /// <summary>Races that were arranged with a friend.</summary>
    public const string FriendlyRaces = "FriendlyRaces";

    public const string MaxSpeedKmh = "MaxSpeedKmh";
    public const string Metres = "Metres";
    public const string OpposingLaneSeconds = "OpposingLaneSeconds";
    public const string OvertakeCount = "OvertakeCount";
    public const string PaintCount = "PaintCount";
    public const string Points = "Points";
    public const string RewardedAdCount = "RewardedAdCount";
    public const string SkinCount = "SkinCount";
    public const string TestDriveCount = "TestDriveCount";
    public const string TutorialCount = "TutorialCount";
    public const string UpgradeCount = "UpgradeCount";
    public const string WinWithMGearCount = "WinWithMGearCount";
    public const string WinWithoutCrash = "WinWithoutCrash";

    private const long WeekSeconds = 7 * TimeSpan.SecondsPerDay;

    /// <summary>1970 began on a Thursday.</summary>
    private const long FirstMonday = 4 * TimeSpan.SecondsPerDay;

    /// <summary>The name of the number of races of a kind. All duels count together.</summary>
    public static string RacesOf(RaceKind kind) => kind.IsDuel() ? "OnlineRaces" : kind + "Races";

    public static long PeriodOf(string name, long now) => name.EndsWith("Weekly", StringComparison.Ordinal) ? WeekOf(now) : 0;

    public static long WeekOf(long now) => 1 + (now - FirstMonday) / WeekSeconds;

    /// <summary>When the statistic is reset, in epoch seconds; null if it never is.</summary>
    public static long? NextReset(string name, long now) =>
        PeriodOf(name, now) is > 0 and var period ? FirstMonday + period * WeekSeconds : null;

    public long this[string name]
    {
        get => data.Value<long>(
            "SELECT value FROM statistics WHERE account = $1 AND name = $2 AND period = $3", account, name, PeriodOf(name, now));
        set => data.Run(
            """
            INSERT INTO statistics (account, name, period, value) VALUES ($1, $2, $3, $4)
            ON CONFLICT DO UPDATE SET period = excluded.period, value = excluded.value
            """,
            account, name, PeriodOf(name, now), value);
    }

    /// <summary>As games know it: they count with 32 bits.</summary>
    public int Count(string name) => Cut(this[name]);

    /// <inheritdoc cref="Count"/>
    public static int Cut(long value) => (int)Math.Clamp(value, int.MinValue, int.MaxValue);

    /// <summary>Counts from 0 on, if it doesn't count already.</summary>
    public void Begin(string name) => data.Run(
        """
        INSERT INTO statistics (account, name, period, value) VALUES ($1, $2, $3, 0)
        ON CONFLICT DO UPDATE SET period = excluded.period, value = 0 WHERE period <> excluded.period
        """,
        account, name, PeriodOf(name, now));

    public void Add(string name, long amount)
    {
        if (amount != 0) this[name] += amount;
    }

    /// <summary>Keeps the best.</summary>
    public void Raise(string name, long value)
    {
        if (value > this[name]) this[name] = value;
    }
}

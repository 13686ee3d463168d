/*
 * Gathers what the analytics are told about a race: its kind, car, fuel, bot and outcome.
 * SetUpRace calls CountLevel before the car is created and SendRaceStarted after it, when its name
 * and score can be read. SendRaceResult reports the end, in a duel from the callback that Settle
 * hands over with the result.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Race.Duels;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race;

/// <summary>The race's reports for the analytics.</summary>
public sealed partial class GameManager
{
    public static int GameVersion => CorvaneVersions.Current.GameVersion;

    /// <summary>The name of the bot's tuning; empty without a bot.</summary>
    public string CurrentBotSettingName => FakeOpponentCar?.Get<OpponentAI>()?.BotSettingName ?? "";

    internal int CarOverall => (int)((UserCar?.GetOverallScore(-1) ?? 0) * 100);

    public static GameType GetGameType() => RaceContext.Kind switch
    {
        RaceKind.Challenge => GameType.SingleChallenge,
        RaceKind.Duel => GameType.MultiRandom,
        RaceKind.LinkDuel => GameType.MultiLink,
        RaceKind.FriendDuel => GameType.MultiChallenge,
        _ => GameType.SingleEndless,
    };

    public static void UpdateGantrelLevel(int level)
    {
        Registry.GantrelLevel = level;
        GantrelLevelUpdated?.Invoke();
    }

    /// <summary>
    /// Runs while a race is set up, so the level counts races entered, not finished.
    /// </summary>
    private static void CountLevel()
    {
        Analytics.Instance.SendLevelStarted();
        UpdateGantrelLevel(Registry.GantrelLevel + 1);
        Analytics.Instance.SendLevelCompleted();
    }

    private void SendRaceStarted()
    {
        var fuel = OnlineServicePF.Fuel;
        // The cast keeps the fraction: 3 of 5 is sent as 0.6, and a capacity of 0 gives 0.
        Analytics.Instance.SendRaceStarted(
            GetGameType(), UserCar?.Object.Name ?? "", MapName, CarOverall,
            fuel.CurrentFuel, fuel.FuelCapacity > 0 ? (double)fuel.CurrentFuel / fuel.FuelCapacity : 0, CurrentBotSettingName);
    }

    /// <summary>
    /// The experience sent is 0 as long as no booked result has arrived.
    /// </summary>
    internal void SendRaceResult(int distance, int score, int xpDifference = 0, int carDifference = 0, int bot = 0)
    {
        Analytics.Instance.SendRaceResult(
            GetGameType(), UserCar?.Object.Name ?? "", GetAnalyticsResult(), CarOverall, xpDifference, carDifference,
            CrashCount, distance, SessionXpEarned, bot, CurrentBotSettingName, score);
        if (m_Duel == null) Analytics.Instance.SendFunnelEvent(FunnelEvent.race_end);
    }
}

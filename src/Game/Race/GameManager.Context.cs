using Duneshift.Engine.Hosting;
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Race;

/// <summary>The race context: the menus describe the race here before they load its scene, and a restart finds it unchanged.</summary>
public sealed partial class GameManager
{
    public const string RaceSceneName = "road1";

    /// <summary>The scene in which players choose their next race.</summary>
    public const string GarageSceneName = "garage";

    /// <summary>Stands in for the level of other modes, and for the one after the ladder's last.</summary>
    private static readonly ChallengeModeLevelData m_NoLevel = new();

    private static ChallengeModeLevelsData? m_ChallengeModeLevelsData;

    static GameManager()
    {
        ResetContext();
        HostReset.Register(ResetContext);
    }

    /// <summary>The race's name in reports.</summary>
    public static EnGameMode GameMode => IsDuel ? EnGameMode.Multi : EnGameMode.Single;

    /// <summary>The name of a race without an opponent in the console.</summary>
    public static EnSinglePlayerMode SinglePlayerMode =>
        IsChallenge ? EnSinglePlayerMode.Challenge : IsTutorial ? EnSinglePlayerMode.Tutorial : EnSinglePlayerMode.Endless;

    public static string MapName { get => RaceContext.MapName; set => RaceContext.MapName = value; }

    public static Season Season { get => RaceContext.Season; set => RaceContext.Season = value; }

    public static DayStatus DayStatus { get => RaceContext.DayStatus; set => RaceContext.DayStatus = value; }

    /// <summary>A drive in a car of the dealer: an endless race that costs nothing.</summary>
    public static bool IsTestDriveMode => RaceContext.Kind == RaceKind.TestDrive;

    public static int CurrentChallengeModeLevelIndex { get; set; }

    public static ChallengeModeLevelsData ChallengeModeLevelsData =>
        m_ChallengeModeLevelsData ??= DataAssets.Load<ChallengeModeLevelsData>("ChallengeModeLevels") ?? new ChallengeModeLevelsData();

    public static ChallengeModeLevelData CurrentChallengeModeLevel =>
        ChallengeModeLevelsData.Levels.ElementAtOrDefault(CurrentChallengeModeLevelIndex) ?? m_NoLevel;

    public static bool SpeedTest { get => RaceContext.SpeedTest; set => RaceContext.SpeedTest = value; }

    /// <summary>Developer setting: seconds by which this player is late at a 1v1 start.</summary>
    public static float DelayedReady { get; set; }

    /// <summary>Developer setting: logs the impulse of every contact with traffic.</summary>
    public static bool PrintCollision { get; set; }

    public static bool AssignShaders { get => RaceContext.AssignShaders; set => RaceContext.AssignShaders = value; }

    /// <summary>1v1 results since the last visit to the garage.</summary>
    public static int MultiRematchCount { get; set; }

    public static bool EnteredTheRaceInThisRun { get; set; }

    internal static bool IsDuel => RaceContext.Kind.IsDuel();

    internal static bool IsChallenge => RaceContext.Kind == RaceKind.Challenge;

    internal static bool IsTutorial => RaceContext.Kind == RaceKind.Tutorial;

    internal static bool IsEndless => RaceContext.Kind.IsEndless();

    private static void ResetContext()
    {
        Instance = null;
        m_ChallengeModeLevelsData = null;
        CurrentChallengeModeLevelIndex = 0;
        MultiplayerConnection = MultiplayerConnectionType.Default;
        DelayedReady = 0;
        PrintCollision = false;
        MultiRematchCount = 0;
        EnteredTheRaceInThisRun = false;
        OnGameManagerUpdate = null;
        FlashAnimation = null;
        GantrelLevelUpdated = null;
    }
}

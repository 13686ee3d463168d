using Duneshift.Engine.Drawing;
using Duneshift.Game.Online.Messages;

namespace Duneshift.Game.Online;

/// <summary>What the opponent's messages have told, held to values that make sense.</summary>
public static partial class MultiplayerManager
{
    private static CustomizationText m_OpponentCustomization = new();

    /// <summary>Above 0 once the opponent's first message has come.</summary>
    public static int OpponentGameVersionFromIntro { get; private set; }

    public static List<string> OpponentFeatures { get; } = [];

    /// <summary>Only cars of these packs can be on the road of both.</summary>
    public static List<string> OpponentTrafficPacks { get; } = [];

    /// <summary>1 or -1 for each lane of the opponent's map.</summary>
    public static List<int> OpponentLaneDirections { get; } = [];

    /// <summary>In hundredths.</summary>
    public static int OpponentVehicleScore { get; private set; }

    /// <summary>The race's length as the leader has set it, in metres; 0 while it hasn't.</summary>
    public static int RepositionFinish { get; private set; }

    /// <summary>The opponent's car is known, and its player ready to race.</summary>
    public static bool OpponentIsReady { get; private set; }

    public static int OpponentGameVersion { get; private set; }

    public static byte OpponentStartStage { get; private set; }

    /// <summary>The weather that the leader has set; none while it hasn't.</summary>
    public static int? OpponentWeather { get; private set; }

    public static string? OpponentCar { get; private set; }

    public static string OpponentColor { get; private set; } = "";

    public static string OpponentCustomization => m_OpponentCustomization.Text;

    public static IReadOnlyDictionary<string, string> OpponentCustomizationValues => m_OpponentCustomization.Values;

    public static string OpponentSkin => m_OpponentCustomization.Skin;

    public static int OpponentHorn => m_OpponentCustomization.Horn;

    public static MultiplayerTrafficInfo? ReceivedTrafficList { get; private set; }

    /// <summary>The opponent waits for the countdown.</summary>
    public static BeforeCountdownModel? OpponentBeforeCountdown { get; private set; }

    /// <summary>The opponent's race time; 0 until then.</summary>
    public static float OpponentFinishedAtTime { get; private set; }

    public static int OpponentScore { get; private set; }

    public static bool UserWantsRaceAgain { get; private set; }

    public static bool OpponentWantsRaceAgain { get; private set; }

    /// <summary>Both are there for another race.</summary>
    public static bool IsRematchAgreed => UserWantsRaceAgain && OpponentWantsRaceAgain && IsPlayerConnected && IsOpponentConnected;

    public static int OpponentMultiplayerRaceCount { get; private set; }

    public static int OpponentMultiplayerWinCount { get; private set; }

    public static int OpponentXp { get; private set; }

    public static Texture? OpponentProfilePicture { get; private set; }

    public static Texture? UserProfilePicture { get; private set; }

    /// <summary>To be called at Go: from now on the opponent's words are about this race.</summary>
    public static void ResetMatchStartValues()
    {
        StopWaiting();
        OpponentIsReady = UserWantsRaceAgain = OpponentWantsRaceAgain = false;
        (OpponentStartStage, OpponentScore, OpponentGameVersion, OpponentFinishedAtTime) = (0, 0, 0, 0);
        (ReceivedTrafficList, OpponentBeforeCountdown, OpponentWeather, OpponentColor) = (null, null, null, "");
        m_OpponentCustomization = new CustomizationText();
    }

    /// <summary>Also what an earlier match has left that never came to its start.</summary>
    private static void ForgetOpponent()
    {
        ResetMatchStartValues();
        ForgetIntro();
        (OpponentVehicleScore, RepositionFinish) = (0, 0);
        (OpponentCar, FakeOpponent, IsOpponentConnected) = (null, null, false);
        (OpponentMultiplayerRaceCount, OpponentMultiplayerWinCount, OpponentXp) = (0, 0, 0);
        (OpponentProfilePicture, UserProfilePicture) = (null, null);
    }

    private static void ForgetIntro()
    {
        OpponentGameVersionFromIntro = 0;
        OpponentFeatures.Clear();
        OpponentTrafficPacks.Clear();
        OpponentLaneDirections.Clear();
    }
}

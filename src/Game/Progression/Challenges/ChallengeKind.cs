using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>The icon and texts for each kind of challenge.</summary>
public static class ChallengeKind
{
    public static Icon Sign(ChallengeLevelType type) => type switch
    {
        ChallengeLevelType.NoCrash => Icons.Warn,
        ChallengeLevelType.Overtake => Icons.Overtake,
        _ => Icons.Flag,
    };

    /// <summary>The key of its name.</summary>
    public static string Name(ChallengeLevelType type) => type switch
    {
        ChallengeLevelType.NoCrash => "ID_NoCrashChallenge",
        ChallengeLevelType.Overtake => "ID_OvertakeChallenge",
        _ => "ID_TimeTrialChallenge",
    };
}

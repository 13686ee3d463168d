using Duneshift.Game.Backend;

namespace Duneshift.Game.Menus;

/// <summary>Decides which hints are shown. It only remembers until the game is quit which ones were.</summary>
public sealed class TutorialManager
{
    private static readonly OnePerRun<TutorialManager> m_Instance = new(() => new TutorialManager());

    public static TutorialManager Instance => m_Instance.Value;

    public bool TiltTutorialShown { get; set; }

    public bool AutoThrottleTutorialShown { get; set; }

    /// <summary>Whether the player has switched it on since the last race: the pedals are gone, and the brake is invisible.</summary>
    public bool IsAutoThrottleNew { get; set; }

    public bool ThrottleTutorialShown { get; set; }

    public bool NitroTutorialShown { get; set; }

    /// <summary>Developer settings: show the hint even if it was shown before.</summary>
    public bool ForceTiltTutorial { get; set; }

    public bool ForceAutoThrottleTutorial { get; set; }

    public bool ForceThrottleTutorial { get; set; }

    public bool ForceNitroTutorial { get; set; }

    /// <summary>Whether a hint is shown now.</summary>
    public bool TutorialActive { get; set; }

    public bool IsThrottleTutorialActive() => ForceThrottleTutorial || (OnlineServicePF.MyXp == 0 && !Registry.NitroTutorialShown);

    public bool IsTiltTutorialActive() => ForceTiltTutorial
        || (OnlineServicePF.NewlyCreatedAccount && !TiltTutorialShown && SettingsManager.Instance.SteeringMode == SteeringMode.Tilt);

    public bool IsAutoThrottleTutorialActive() => ForceAutoThrottleTutorial
        || (OnlineServicePF.NewlyCreatedAccount && !AutoThrottleTutorialShown && SettingsManager.Instance.AutoThrottle);
}

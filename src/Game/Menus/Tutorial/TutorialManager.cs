using Duneshift.Engine.Hosting;
using Duneshift.Game.Backend;
using Duneshift.Game.Core;

namespace Duneshift.Game.Menus;

/// <summary>Knows which hints are due. What was shown counts for this run alone.</summary>
public sealed class TutorialManager
{
    static TutorialManager() => HostReset.Register(() => Instance = new TutorialManager());

    public static TutorialManager Instance { get; private set; } = new();

    public bool TiltTutorialShown { get; set; }

    public bool AutoThrottleTutorialShown { get; set; }

    /// <summary>Developer settings: the hint shows however often it has been seen.</summary>
    public bool ForceTiltTutorial { get; set; }

    public bool ForceAutoThrottleTutorial { get; set; }

    /// <summary>A hint is on the screen.</summary>
    public bool TutorialActive { get; set; }

    public bool IsTiltTutorialActive() => ForceTiltTutorial
        || (OnlineServicePF.NewlyCreatedAccount && !TiltTutorialShown && SettingsManager.Instance.SteeringMode == SteeringMode.Tilt);

    public bool IsAutoThrottleTutorialActive() => ForceAutoThrottleTutorial
        || (OnlineServicePF.NewlyCreatedAccount && !AutoThrottleTutorialShown && SettingsManager.Instance.AutoThrottle);
}

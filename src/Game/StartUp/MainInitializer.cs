using Duneshift.Engine.Scenes;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.StartUp;

/// <summary>Makes what the whole program needs, with its first scene.</summary>
public sealed class MainInitializer : Component
{
    protected override void OnCreated()
    {
        Executer.Initialize();
        // Create it early, because it sets the volume of everything that is already playing.
        SoundManager.Instance.Initialize();
        // The first words that the player reads are in their language already.
        Localization.Instance.ChooseLanguage();
    }

    protected override void OnStarted() => Analytics.Instance.SendFunnelEvent(FunnelEvent.initialize);
}

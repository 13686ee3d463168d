using Duneshift.Engine.Scenes;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.StartUp;

/// <summary>Creates the program's global objects together with the first scene.</summary>
public sealed class MainInitializer : Component
{
    protected override void OnCreated()
    {
        Executer.Initialize();
        // Create it early, because it sets the volume of everything that is already playing.
        SoundManager.Instance.Initialize();
        // Choose the language before the first text is shown.
        Localization.Instance.ChooseLanguage();
    }

    protected override void OnStarted() => Analytics.Instance.SendFunnelEvent(FunnelEvent.initialize);
}

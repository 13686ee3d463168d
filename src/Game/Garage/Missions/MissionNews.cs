using Duneshift.Game.Progression;
using Duneshift.Game.Race;

namespace Duneshift.Game.Garage;

/// <summary>Updates the mission window, and shows the results of claims.</summary>
internal sealed class MissionNews(IngarageUI ui)
{
    public void Start()
    {
        var missions = MissionManager.Instance;
        missions.OnMissionProgressesLoaded += OnMissionProgressesLoaded;
        missions.OnMissionBarsUpdated += ui.MissionPanel.UpdatePanel;
        missions.OnMissionBecameClaimable += OnMissionBecameClaimable;
        missions.OnMissionClaimRefused += OnMissionClaimRefused;
        ui.MissionPanel.UpdatePanel();
        // Open the window after a race if a mission is completed.
        var isFree = Config.Instance.GetSoftTutorialActive() || Registry.TutorialShown;
        if (GameManager.EnteredTheRaceInThisRun && isFree && MissionPanel.CheckIsComplete()) ui.MissionPanel.OpenClosePanel();
    }

    public void Stop()
    {
        var missions = MissionManager.Instance;
        missions.OnMissionProgressesLoaded -= OnMissionProgressesLoaded;
        missions.OnMissionBarsUpdated -= ui.MissionPanel.UpdatePanel;
        missions.OnMissionBecameClaimable -= OnMissionBecameClaimable;
        missions.OnMissionClaimRefused -= OnMissionClaimRefused;
    }

    private void OnMissionProgressesLoaded(List<IMission> missions) => ui.MissionPanel.UpdatePanel();

    private void OnMissionBecameClaimable(IMission mission) => Announce(mission.GetKey());

    /// <summary>
    /// It may have been completed in a window that covers the notice, such as the settings, or by buying a car, whose entrance is about
    /// to begin.
    /// </summary>
    private void Announce(MissionKey key) => ui.Announce(() =>
    {
        // By now, the player may have claimed the reward, or have the next day's missions.
        if (MissionManager.Instance.Find(key) is not { CanCompleteLevel: true } mission) return;
        // Two waiting notices would push out each other.
        if (ui.MissionNotifPanel.IsOpen) Announce(key);
        else ui.MissionNotifPanel.Show(mission);
    });

    private void OnMissionClaimRefused(string reason)
    {
        ui.InfoPanel.OpenPanel(reason, autoHide: true);
        ui.Tutorial.LeaveMissions();
    }
}

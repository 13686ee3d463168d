/*
 * Send checks three conditions independently, so one return to the garage can send several events.
 */
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Reports when new players return from their first races.</summary>
internal static class ReturnReport
{
    public static void Send()
    {
        if (GarageManager.GarageLoadCountInThisRun > 0) Analytics.Instance.SendLobbyReturned();
        if (Registry.TutorialStep == TutorialStep.LobbyMission)
        {
            Analytics.Instance.SendFunnelEvent(FunnelEvent.lobby_return);
            Analytics.Instance.SendFunnelEventV2(FunnelEventV2.lobby_return);
        }

        if (!Config.Instance.GetSoftTutorialActive() || Registry.SoftTutorialStep <= SoftTutorialStep.Continue
            || Registry.TutorialShown || Registry.SoftLobbyReturnSend) return;
        // Stored before sending, so that later calls return above and this event isn't repeated;
        // the two reports before it have no such mark and depend only on their own conditions.
        Registry.SoftLobbyReturnSend = true;
        Analytics.Instance.SendFunnelEventV3(FunnelEventV3.lobby_return_second_time);
    }
}

using Duneshift.Game.Progression;

namespace Duneshift.Pictures;

/// <summary>The moment in a race in which a mission is done.</summary>
public sealed class MissionToast : RacePicture
{
    protected override void Drive(Player player)
    {
        player.Step("overtake");
        player.WaitUntil(() => Race.TotalOvertakes >= 2, 120);
        MissionManager.Instance.GetMissions().First(mission => mission.LevelType == typeof(TakeoverMission)).UpdateProgress(1);
        player.Wait(0.6f);
    }
}

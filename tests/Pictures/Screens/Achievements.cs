/*
 * Opens the profile in the garage, fills its achievements with made-up levels and clicks the
 * fourth badge, so that its details are in the picture too.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;

namespace Duneshift.Pictures;

/// <summary>What a player has achieved, with what one of it took.</summary>
public sealed class Achievements : GaragePicture
{
    protected override void Look(Player player)
    {
        player.Wait(3);
        var ui = IngarageUI.Instance!;
        ui.OpenProfile();
        var mostLevels = MissionManager.Instance.GetMissions().ToLookup(mission => mission.MissionType, mission => mission.MissionMaxLevel);
        // The levels run 0, 1, 2, 3, 4, 5 and then start again at 0, capped by the last mission of
        // the same type: at place 5 a highest level of 3 gives 3. Last throws on an empty group,
        // so each type shown needs a mission.
        ui.ProfileAchPopUp.InitPanel(ProfileAchievementViewModel.Own.Select((achievement, place) =>
            achievement with { Level = Math.Min(place * 7 % 6, mostLevels[achievement.MissionType].Last()) }));
        player.Wait(0.5f);
        var badge = ui.ProfileAchPopUp.Object.GetAllBelow<ProfileAchItem>().ElementAt(3);
        var place = badge.ToScreen(Vector2.Zero);
        player.Click(place.X, place.Y);
        player.Wait(0.2f);
    }
}

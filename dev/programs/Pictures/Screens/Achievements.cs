/*
 * Fills the achievements pop-up from the last profile query and clicks one item for its
 * explanation.
 */
using Duneshift.Game.Progression;

namespace Duneshift.Pictures;

/// <summary>A player's achievements, with the explanation of one.</summary>
public sealed class Achievements : ProfileScreens
{
    protected override void Show(Player player)
    {
        var popup = Window.ProfilePanel.ProfileAchPopUp;
        popup.InitPanel(Duneshift.Game.Backend.OnlineServicePF.LastProfileQuery!.achievements);
        popup.UpdatePanel(true);
        player.Wait(0.5f);
        // This is the fourth item, so the list must hold at least four.
        var place = popup.Object.GetAllBelow<ProfileAchItem>().ElementAt(3).ToScreen(Vector2.Zero);
        player.Click(place.X, place.Y);
        player.Wait(0.2f);
    }
}

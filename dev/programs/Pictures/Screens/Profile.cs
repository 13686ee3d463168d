/*
 * Keeps four views of one profile: the page, its matches, its keys and the choice of an avatar.
 * Each popup is closed before the next part opens, so that it doesn't cover it.
 */
namespace Duneshift.Pictures;

/// <summary>A profile, and what its headings open.</summary>
public sealed class Profile : ProfileScreens
{
    protected override void Show(Player player)
    {
        player.KeepView();
        var page = Window.ProfilePanel;
        // The base has filled the last query before it calls Show, so the matches are there.
        page.ProfileMatchesPopUp.InitPanel([.. Duneshift.Game.Backend.OnlineServicePF.LastProfileQuery!.matchResultInfos]);
        page.ProfileMatchesPopUp.UpdatePanel(true);
        player.Wait(0.5f);
        player.KeepView();
        page.ProfileMatchesPopUp.UpdatePanel(false);
        page.Rewards.GroupKeys.Click();
        player.Wait(0.5f);
        player.KeepView();
        page.Rewards.ProfileKeysPopUp.UpdatePanel(false);
        page.EditAvatarButton.Click();
        player.Wait(0.3f);
        page.ProfileAvatarPanel.Avatars.ElementAt(10).Click();
        player.Wait(0.5f);
        player.KeepView();
    }
}

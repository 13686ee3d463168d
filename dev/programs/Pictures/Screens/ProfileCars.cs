namespace Duneshift.Pictures;

/// <summary>A player's cars among all that there are.</summary>
public sealed class ProfileCars : ProfileScreens
{
    protected override void Show(Player player)
    {
        Window.ProfileTabPanel.ProfileTabs[1].Click();
        player.Wait(0.5f);
    }
}

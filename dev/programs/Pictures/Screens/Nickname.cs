using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

/// <summary>The profile with what changes it, and a name that is still too short.</summary>
public sealed class Nickname : ProfileScreens
{
    protected override void Show(Player player)
    {
        player.KeepView();
        Window.ProfilePanel.EditNameButton.Click();
        player.Wait(0.5f);
        player.Press(Key.Backspace);
        player.Type("Mi");
        player.Wait(0.2f);
        player.KeepView();
    }
}

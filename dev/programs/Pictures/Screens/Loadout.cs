/*
 * Keeps three pages of the profile window, after waiting for the horns to load. The emojis are
 * shown in the middle of a drag, then come the tabs at 3 and 4.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Packs;
using Duneshift.Game.Customization;
using Duneshift.Game.Menus;

namespace Duneshift.Pictures;

/// <summary>The emojis while one is moved, the lines and the horns of a player.</summary>
public sealed class Loadout : ProfileScreens
{
    protected override void Show(Player player)
    {
        PackStore.BytesPerSecond = int.MaxValue;
        player.WaitUntil(() => HornRepository.Instance.HornExists(1), 120);
        Window.ProfileTabPanel.ProfileTabs[2].Click();
        player.Wait(0.5f);
        // The copied list keeps the indexes below steady, even if hiding an emoji changes the
        // panel's own list.
        var emojis = ((ProfileEmojiPanel)Window.ProfilePanels[2]).List.Items.ToList();
        emojis[4].HideButton.Click();
        emojis[9].HideButton.Click();
        var place = emojis[1].Grip.ToScreen(Vector2.Zero);
        Input.Send(new InputEvent(InputKind.PointerDown, Position: place));
        player.Wait(0.1f);
        // The pointer moves without being released, so the view shows the emoji still held.
        Input.Send(new InputEvent(InputKind.PointerMove, Position: place + new Vector2(6, 18)));
        player.Wait(0.4f);
        player.KeepView();
        // Ends the drag before the tabs change.
        Input.Send(new InputEvent(InputKind.PointerUp, Position: place));
        foreach (var page in new[] { 3, 4 })
        {
            Window.ProfileTabPanel.ProfileTabs[page].Click();
            player.Wait(0.5f);
            player.KeepView();
        }
    }
}

/*
 * Reports one large score to raise the player's level, waits for the panel, and keeps views before
 * and after its reward is claimed. The waits are tuned to the panel's course, so a change in its
 * timing shifts what the views show.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>Three levels at once: on the way, reached, and their reward arriving.</summary>
public sealed class LevelUp : GaragePicture
{
    protected override void Look(Player player)
    {
        Registry.TutorialShown = true;
        OnlineServicePF.UpdateScore(
            new UpdateScoreParams { score = 20, vehicleIndex = 1, distance = 62_000, overtakes = 300, maxSpeedKmh = 180 });
        var panel = IngarageUI.Instance!.LevelUpPanel;
        player.WaitUntil(() => panel.Shown);
        player.Wait(2.1f);
        player.KeepView();
        player.Wait(3.3f);
        player.KeepView();
        panel.ClaimButton.Click();
        player.Wait(0.9f);
        player.KeepView();
        player.Wait(2);
        player.KeepView();
    }
}

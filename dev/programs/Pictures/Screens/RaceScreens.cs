using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Pictures;

/// <summary>The screens that open during and after a race.</summary>
public abstract class RaceScreens : RacePicture
{
    protected static IngameUI Screen => IngameUI.Instance!;

    /// <summary>Drives for a while, then at full speed without steering until the windscreen breaks.</summary>
    protected static void DriveAndCrash(Player player)
    {
        player.Wait(40);
        LetGo();
        player.Step("crash");
        player.HoldUntil(Key.Up, () => Screen.RewardPanel.Shown, 120);
        player.Wait(2.2f);
    }

    protected static void Click(Player player, Element element)
    {
        var place = element.ToScreen(element.Extent * (new Vector2(0.5f) - element.Pivot));
        player.Click(place.X, place.Y);
    }
}

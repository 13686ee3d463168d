using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Pictures;

/// <summary>The screens that open during and after an endless race.</summary>
public abstract class RaceScreens : Picture
{
    protected static IngameUI Screen => IngameUI.Instance!;

    /// <summary>A race of a player whom the services know, so that it is paid.</summary>
    protected static void StartRace(Player player)
    {
        player.Step("log in");
        OnlineServicePF.LoginWithCustomId("a-player-of-pictures");
        player.WaitUntil(OnlineServicePF.IsLoggedIn);
        SceneLoader.Load(GameManager.RaceSceneName);
        player.Step("wait for the race");
        player.Wait(0.2f);
        player.WaitUntil(() => IngameUI.Instance != null);
    }

    /// <summary>Full speed into whatever comes, until the windscreen breaks.</summary>
    protected static void Crash(Player player)
    {
        player.Step("crash");
        Input.Send(new InputEvent(InputKind.KeyDown, Key.Up));
        player.WaitUntil(() => Screen.RewardPanel.Shown, 120);
        Input.Send(new InputEvent(InputKind.KeyUp, Key.Up));
        player.Wait(2.2f);
    }

    protected static void Click(Player player, Element element)
    {
        var place = element.ToScreen(element.Extent * (new Vector2(0.5f) - element.Pivot));
        player.Click(place.X, place.Y);
    }
}

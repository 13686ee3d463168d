/*
 * Plays the first run with key presses alone, from the consent scene to the finish, and keeps four
 * views. Each stage waits for a state of the race or of the lessons before it goes on.
 */
using Duneshift.Engine.Controls;
using Duneshift.Game.Menus;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.StartUp;

namespace Duneshift.Pictures;

/// <summary>The first race, from the first lesson to the driver who has passed.</summary>
public sealed class Tutorial : Picture
{
    public override string FirstScene => StartScenes.Consent;

    /// <summary>
    /// Needs the interface of the race, so it is first read when the race is running.
    /// </summary>
    private static TutorialPanel Lessons => IngameUI.Instance!.TutorialPanel;

    public override void Play(Player player)
    {
        player.Step("agree");
        player.Wait(1);
        player.Press(Key.Enter);
        player.Step("first lesson");
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        player.Wait(1);
        player.KeepView();
        player.Press(Key.Enter);
        player.Wait(0.5f);
        player.Press(Key.Enter);
        player.Wait(0.5f);
        player.KeepView();
        player.Step("nitro");
        // Up is held only until the lesson allows nitro, and the view is kept before N is pressed,
        // while the lesson still waits.
        player.HoldUntil(Key.Up, () => Lessons.GetNitroPessable);
        player.Wait(0.4f);
        player.KeepView();
        player.Press(Key.N);
        player.Step("finish");
        player.HoldUntil(Key.Up, () => GameManager.Instance is { RaceState: EnRaceState.PostFinished }, 120);
        player.Wait(6);
        player.KeepView();
    }
}

/*
 * Turns one step into input or an event for a running WholeGame, and then lets the game run for
 * the step's pause. How Target is read depends on Kind: as a button's name, an enum value, a
 * number, a size or a word. RandomPlayer draws such steps and Way lists fixed ones; both replay
 * them through Do. A step that doesn't fit the present screen often does nothing, so a sequence
 * can still be played after others were left out. WrongWay is thrown only where a rule of the game
 * is broken.
 */
using System.Globalization;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Social;

namespace Duneshift.Search;

/// <summary>One action of a player, with everything that is needed to repeat it.</summary>
/// <param name="Kind">The kind of action.</param>
/// <param name="Target">The button, the key or the kind of race.</param>
/// <param name="Pause">Seconds until the next action.</param>
public sealed record Act(ActKind Kind, string Target, float Pause)
{
    /// <summary>The services wouldn't accept a faster win.</summary>
    private const float ShortestWin = 33;
    private const float ShortestLoss = 12;

    /// <summary>
    /// Longer than any pause that RandomPlayer draws, and skipped on the clock instead of being
    /// played frame by frame.
    /// </summary>
    private const float SecondsAway = 20;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Kind}{(Target.Length > 0 ? " " : "")}{Target}, {Pause} s");

    /// <summary>Reads the format of <see cref="ToString"/>, so that sequences that were found can be stored.</summary>
    public static Act Parse(string text)
    {
        // The last comma ends the action, as the invariant culture writes none into the pause.
        // "Key Escape, 1 s" gives "Key Escape" and, without the space after the comma and the "
        // s", "1".
        var (act, pause) = (text[..text.LastIndexOf(',')], text[(text.LastIndexOf(',') + 2)..^2]);
        // Only the first space separates, since names of buttons contain one too: "Press
        // GoldItem/Button 1" has the target "GoldItem/Button 1". Without a target there is one
        // word, and Target becomes empty.
        var words = act.Split(' ', 2);
        return new Act(Enum.Parse<ActKind>(words[0]), words.ElementAtOrDefault(1) ?? "", float.Parse(pause, CultureInfo.InvariantCulture));
    }

    /// <summary>Performs the action. Does nothing if the button doesn't exist.</summary>
    public void Do(WholeGame game)
    {
        // Wait has no case here; it consists of the pause at the end.
        switch (Kind)
        {
            case ActKind.Press or ActKind.PressTwice or ActKind.PressDeaf or ActKind.Drag:
                // Only buttons in reach are found. If the name isn't among them, the pause is left
                // out too.
                if (SeenButton.FindAll().Find(seen => seen.Name == Target)?.Button is not { } button) return;
                // This must come before the click, which may send requests at once. Answers stay
                // lost during the whole pause.
                if (Kind == ActKind.PressDeaf) game.LoseAnswers(true);
                if (Kind == ActKind.Drag) Drag(game, Hands.MiddleOf(button), new Vector2(Screen.Width, Screen.Height) / 2);
                else game.Host.Click(button);
                // The same object is clicked again, without a new search, even if the first click
                // has changed the screen.
                if (Kind == ActKind.PressTwice) game.Host.Click(button);
                break;
            case ActKind.Key: game.Press(Enum.Parse<Key>(Target)); break;
            case ActKind.Race: BeginRace(game, Enum.Parse<GameMode>(Target)); break;
            // The pause is the time at the throttle, so this case returns before it would be
            // waited for a second time.
            case ActKind.Drive:
                game.Host.Hold(Key.Up, true);
                game.Wait(Pause);
                game.Host.Hold(Key.Up, false);
                return;
            case ActKind.End: End(game, Target == "won"); break;
            case ActKind.Message:
                NotificationMessage.Instance.HandleMessage(
                    "Juno", "", "Juno", OnlineServicePF.ServerTimeSecondsSinceEpoch, Enum.Parse<NotificationMessage.MessageType>(Target),
                    new Dictionary<string, string> { ["qz_gameId"] = "a room", ["qz_region"] = "eu" });
                break;
            case ActKind.Link: DeepLinkManager.Instance.OnLinkActivated(game.WriteLink(Target)); break;
            case ActKind.Network: game.Connect(Target == "back"); break;
            case ActKind.EndSession: game.Services.EndSession(); break;
            case ActKind.Elsewhere: game.PlayElsewhere(Target); break;
            case ActKind.Minimise: Minimise(game); break;
            case ActKind.Slow: BackendClient.SecondsOnTheWay = float.Parse(Target, CultureInfo.InvariantCulture); break;
            case ActKind.Resize:
                var sides = Array.ConvertAll(Target.Split('x'), int.Parse);
                (Screen.Width, Screen.Height) = (sides[0], sides[1]);
                break;
            case ActKind.Restart: game.Restart(); break;
        }

        game.Wait(Pause);
        // Ends what PressDeaf began. The game still remembers that answers were lost, and CheckLog
        // stays lenient about logged errors.
        game.LoseAnswers(false);
    }

    private static void Drag(WholeGame game, Vector2 from, Vector2 to)
    {
        const int steps = 4;
        game.Host.Point(InputKind.PointerDown, from);
        // The moves end at 1/4, 2/4, 3/4 and the whole of the way, so the pointer is at its goal
        // before it is released. Without the cast, the integer division would give 0 until the
        // last step.
        for (var i = 1; i <= steps; i++) game.Host.Point(InputKind.PointerMove, Vector2.Lerp(from, to, (float)i / steps));
        game.Host.Point(InputKind.PointerUp, to);
    }

    /// <summary>
    /// Goes through the menus with Enter, and picks the mode directly on its panel. It may return
    /// without a race, for example in the tutorial, so later steps must not rely on one.
    /// </summary>
    private static void BeginRace(WholeGame game, GameMode mode)
    {
        game.ComeHome();
        // The first press may choose again what was bought last, which has kept the mark.
        for (var i = 0; i < 2 && WholeGame.Garage is { GarageScreen: GarageScreen.Main }; i++)
        {
            game.Press(Key.Enter);
            game.Wait(0.8f);
        }

        if (WholeGame.Garage is { GarageScreen: GarageScreen.Main, InTutorial: false }) throw new WrongWay("Enter leads nowhere from the first screen", WholeGame.Where());
        if (WholeGame.Garage is not { GarageScreen: GarageScreen.ModeSelection } ui) return;
        ui.GameModePanel.OnModePressed((int)mode);
        // Stops as soon as the garage is gone, so that no further Enter reaches the race.
        for (var i = 0; i < 4 && WholeGame.Garage != null; i++)
        {
            game.Press(Key.Enter);
            game.Wait(0.8f);
        }

        game.WaitUntil(() => WholeGame.Race is { RaceState: EnRaceState.Running }, 15);
    }

    /// <summary>Minimises the game for a while. Time passes, but an open offer must not expire.</summary>
    private static void Minimise(WholeGame game)
    {
        // An offer may expire in the frames that are drawn afterwards.
        var isOffered = IngameUI.Instance is { RewardPanel: { Shown: true, FillImage: { Shown: false } or { Value: > 0.01f } } };
        // The clock is moved on between the two calls, so the time passes while the game is
        // paused. The two steps afterwards let it react before the offer is checked.
        GameHost.Pause(true);
        Clock.SkipReal(SecondsAway);
        GameHost.Pause(false);
        game.Host.Step(2);
        if (isOffered && IngameUI.Instance is not { RewardPanel.Shown: true }) throw new WrongWay("The race ended while the game was minimised");
    }

    private static void End(WholeGame game, bool isWon)
    {
        // Also ends when the race does, or after the longest wait, so the state is checked again
        // below.
        game.WaitUntil(() => GameManager.RaceTime > (isWon ? ShortestWin : ShortestLoss) || WholeGame.Race is not { RaceState: EnRaceState.Running });
        if (WholeGame.Race is not { RaceState: EnRaceState.Running, FinishLine: { } line } race) return;
        // The car is only put 30 units before the line; it has to cross it during the pause.
        // Without an opponent's car, a loss changes nothing.
        if (isWon) race.UserCar!.Position = line.Position - new Vector3(0, 0, 30);
        else if (race.FakeOpponentCar is { } rival) rival.Position = line.Position - new Vector3(0, 0, 30);
    }
}

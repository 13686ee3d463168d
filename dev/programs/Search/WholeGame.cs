using System.Text.Json.Nodes;
using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Online;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Social;
using Duneshift.Game.StartUp;
using Duneshift.Game.Store;

namespace Duneshift.Search;

/// <summary>
/// The whole game without a window and with real services, and the rules that must hold wherever the player has pressed.
/// </summary>
public sealed class WholeGame : IDisposable
{
    private const float LongestLoad = 60;

    /// <summary>The most presses until the player is in the garage or has begun a race.</summary>
    private const int MostPresses = 40;

    /// <summary>Time in which unanswered requests are repeated and all animations end.</summary>
    private const float SecondsToAgree = 20;

    private const float SecondsToRecover = 13;

    private const float SecondsToOpen = 3;

    /// <summary>Time after which no window opens by itself any more.</summary>
    private const float SecondsOfPeace = 3;

    /// <summary>Enough races to unlock everything except the last maps.</summary>
    private const int RacesOfRich = 12;

    private string m_Error = "";
    private string m_Fault = "";
    private bool m_HasLostAnswers;

    /// <summary>Whether the player has gone to another server, from where they come back at once.</summary>
    private bool m_HasLeft;

    private bool m_HasPlayedElsewhere;

    public WholeGame(PlayerKind kind)
    {
        Open();
        if (kind == PlayerKind.Newcomer) return;
        Registry.ConsentAccepted = Registry.TutorialShown = true;
        (Registry.TutorialStep, Registry.SoftTutorialStep) = (TutorialStep.Completed, SoftTutorialStep.Completed);
        WaitUntil(() => Garage != null && OnlineServicePF.IsWelcomeDataReceived);
        if (kind != PlayerKind.Beginner) Enrich();
        if (kind != PlayerKind.Promoted) ComeHome();
    }

    public RunningServices Services { get; } = new() { HasGiftToday = true };

    public GameHost Host => Services.Host;

    /// <summary>The garage's menus, while the player is there.</summary>
    public static IngarageUI? Garage => IngarageUI.Instance;

    public static GameManager? Race => GameManager.Instance;

    /// <summary>Whether the garage's main screen is open, without any window over it.</summary>
    public static bool IsHome => Garage is { GarageScreen: GarageScreen.Main, IsRoomInFront: true, Reachable: true, IsCelebrating: false, MissionPanel.Closed: true }
        && GarageManager.Instance is { CurrentCar: not null } && OnlineServicePF.IsWelcomeDataReceived && !IsTryingOn
        && !AdManager.Instance.IsShowing;

    /// <summary>Whether the car has a look on that Enter would buy.</summary>
    private static bool IsTryingOn => Garage is { CustomizationPanel: var panel } && !(panel.PaintPanel.IsSelectedOwned() && panel.SkinPanel.IsSelectedOwned());

    /// <summary>Restarts the game with the same data on the device.</summary>
    public void Restart()
    {
        Services.StartGame();
        Open();
    }

    /// <summary>Restarts the game if the player has quit it.</summary>
    public void Return()
    {
        if (GameHost.Quitting || m_HasLeft) Restart();
    }

    /// <summary>Sets whether the services' answers get lost.</summary>
    public void LoseAnswers(bool isLost)
    {
        Services.LosesAnswers = isLost;
        m_HasLostAnswers |= isLost;
    }

    /// <summary>Sets whether the services can be reached.</summary>
    public void Connect(bool isReachable)
    {
        Services.Reachable = isReachable;
        if (!isReachable) m_HasLostAnswers = true;
    }

    /// <summary>Does something on another of the player's devices. This one learns of it with its next login at the latest.</summary>
    public void PlayElsewhere(string deed)
    {
        var (function, wish) = deed switch
        {
            "claim the gift" => ("claimLandingDailyReward", new JsonObject()),
            "claim a level" => ("claimLevel2", new JsonObject { ["Claim"] = 1 }),
            "buy a car" => ("buyItem", new JsonObject { ["itemId"] = "G6", ["storeId"] = "", ["virtualCurrency"] = "CO", ["price"] = 5000 }),
            "drive" => ("startRace", []),
            _ => ("deletePlayer", []),
        };
        Ask(Registry.CustomAuthId, function, wish);
        m_HasPlayedElsewhere = true;
    }

    /// <summary>Writes a link as a friend would send it.</summary>
    public string WriteLink(string kind) => kind switch
    {
        "race" => $"{DeepLinkManager.Site}/qz-1v1?j=a%20room&r=eu",
        "server" => $"{DeepLinkManager.Site}/qz-1v1?j=a%20room&r=eu&s=elsewhere:5080",
        _ => DeepLinkManager.Site + InviteFriend(),
    };

    /// <summary>Waits until unanswered requests were repeated, and failed offers are available again.</summary>
    public void Recover() => Wait(SecondsToRecover);

    public void Wait(float seconds) => Host.Step((int)(seconds * 60));

    public bool WaitUntil(Func<bool> condition, float mostSeconds = LongestLoad) => Host.StepUntil(condition, (int)(mostSeconds * 60));

    public void Press(Key key) => Host.Press(key);

    public void Dispose() => Services.Dispose();

    /// <summary>Returns to the garage from any screen, with the keys that every player would try.</summary>
    public void ComeHome()
    {
        Connect(true);
        for (var i = 0; i < MostPresses; i++)
        {
            if (IsHome)
            {
                // A window may be about to open by itself. That of a new level needs an answer, which takes longer with each lost
                // one.
                Wait(SecondsOfPeace);
                WaitUntil(() => !IsHome || OnlineServicePF.MyLevel <= OnlineServicePF.LastClaimedLevel);
                if (IsHome) return;
            }

            GoBack();
            Wait(1);
            Return();
        }

        throw new WrongWay("No way leads home", Where());
    }

    /// <summary>Checks that the screen shows the balances of the services.</summary>
    public void CheckBooks()
    {
        if (m_HasPlayedElsewhere)
        {
            Restart();
            ComeHome();
        }

        var isRight = WaitUntil(() => OnlineServicePF.PlayerAccountJustDeleted || (Clock.Frame % 30 == 0 && AreBooksRight()), SecondsToAgree);
        if (OnlineServicePF.PlayerAccountJustDeleted)
        {
            // The account was deleted, perhaps with a late answer. The player can only quit and start again.
            ComeHome();
            if (OnlineServicePF.PlayerAccountJustDeleted) throw new WrongWay("The game goes on without an account", Where());
            CheckBooks();
        }
        else if (!isRight)
        {
            throw new WrongWay("The balances differ",
                $"services: {Books.OfServices(Services.Hosted)}; game: {Books.OfGame()}; screen: {Books.OnScreen(Garage!)}");
        }
    }

    /// <summary>Checks that a restart doesn't change what the player owns.</summary>
    public void CheckRestart()
    {
        if (m_HasLostAnswers) Recover();
        var before = Books.OfGame();
        Restart();
        ComeHome();
        CheckBooks();
        var after = Books.OfGame();
        if (before != after) throw new WrongWay("A new start changed what the player has", $"{before} before; {after} after");
    }

    /// <summary>Checks that pressing only Enter leads to a race.</summary>
    public void CheckEnter()
    {
        for (var i = 0; i < MostPresses; i++)
        {
            if (Race != null) return;
            // Skip locked choices, and a race with a friend, since there is none.
            var isMode = Garage is { GarageScreen: GarageScreen.ModeSelection, ApprovePanel.IsOpen: false };
            var isClosed = Garage is { BottomPanel.NextButton: { Locked: true, Shown: true } } || (isMode && Garage!.GameModePanel.GameMode == GameMode.Friend);
            // A hint leads newcomers to the dealer first.
            if (Garage is { GarageScreen: GarageScreen.Shop }) Press(Key.Escape);
            else Press(!isClosed ? Key.Enter : isMode && i % 2 == 0 ? Key.Right : Key.Left);
            Wait(0.8f);
        }

        throw new WrongWay("Enter alone leads to no race", Where());
    }

    /// <param name="isDisturbed">Whether answers were lost, which may be logged; errors in the code never may.</param>
    public void CheckLog(bool isDisturbed = false)
    {
        if (m_Fault.Length > 0) throw new WrongWay("Something failed", m_Fault);
        if (m_Error.Length > 0 && !isDisturbed && !m_HasLostAnswers) throw new WrongWay("The log has an error", m_Error);
    }

    /// <summary>Describes the present screen, for error messages.</summary>
    public static string Where()
    {
        if (Garage is { } ui)
            return $"{ui.GarageScreen} under {ui.Screens.Top}, {(ui.ApprovePanel.IsOpen ? $"asked \"{ui.ApprovePanel.InfoText.Text}\"" : "nothing asked")}";
        return Race is { } race ? $"{GameManager.GameMode} {GameManager.SinglePlayerMode} {race.RaceState}" : Scene.Current.Name;
    }

    /// <summary>Checks that the buttons for continuing and going back can be pressed on every screen that has them.</summary>
    public void CheckBars()
    {
        if (!WaitUntil(() => MissingButton() == null, SecondsToOpen)) throw new WrongWay($"{MissingButton()} is out of reach", Where());
    }

    private static string? MissingButton()
    {
        if (Garage is not { InTutorial: false, Reachable: true, IsCelebrating: false } ui || Popup.IsAnyOpen || AdManager.Instance.IsShowing) return null;
        if (ui.Screens.Top is { Transition: ScreenTransition.Modal } || ui.LoadingPanel.OpponentFind) return null;
        var leadsOn = ui.IsDealerOpen || ui.GarageScreen is GarageScreen.Main or GarageScreen.ModeSelection or GarageScreen.MapSelection
            or GarageScreen.BetModeSelection or GarageScreen.ChallengeMode;
        if (leadsOn && !SeenButton.IsInReach(ui.BottomPanel.NextButton)) return "The button that leads on";
        if (ui.GarageScreen == GarageScreen.CarInterior && !GarageManager.Instance!.IsInsideCar()) return "The driver's seat";
        return ui.GarageScreen != GarageScreen.Main && !SeenButton.IsInReach(ui.BackButton) ? "The way back" : null;
    }

    /// <summary>Lets another player invite this one, and returns the link's path and query.</summary>
    private string InviteFriend()
    {
        var (friend, reply) = Ask("the secret of Juno's device", "generateFriendLink", []);
        return $"/qz-friend?id={friend}&iid={reply["InviteId"]}";
    }

    /// <summary>Sends a request from another device.</summary>
    private (string Account, JsonNode Reply) Ask(string secret, string function, JsonObject wish)
    {
        var login = JsonNode.Parse(Services.Hosted.Call("", "loginWithCustomId", new JsonObject { ["CustomId"] = secret }.ToJsonString()).Json)!;
        wish["RequestId"] = $"{Guid.NewGuid()}";
        return ($"{login["PlayerId"]}", JsonNode.Parse(Services.Hosted.Call($"{login["SessionTicket"]}", function, wish.ToJsonString()).Json)!);
    }

    private bool AreBooksRight()
    {
        if (Garage is not { } ui) return false;
        var (game, services, screen) = (Books.OfGame(), Books.OfServices(Services.Hosted), Books.OnScreen(ui));
        return (game.Coins, game.Diamonds) == (services.Coins, services.Diamonds) && screen == services;
    }

    private void Enrich()
    {
        for (var race = 0; race < RacesOfRich; race++)
        {
            OnlineServicePF.UpdateScore(new UpdateScoreParams { score = 9000, vehicleIndex = 1, distance = 9000, overtakes = 200, maxSpeedKmh = 180 });
            Wait(0.1f);
        }

        OnlineServicePF.SetCurrency("CO", 300_000);
        OnlineServicePF.SetCurrency("DI", 3_000);
        Wait(1);
    }

    private void Open()
    {
        m_Error = m_Fault = "";
        m_HasLeft = m_HasPlayedElsewhere = false;
        DeepLinkManager.ServerChosen += (_, _) => m_HasLeft = true;
        // Use a bot soon, since there are no other players.
        MultiplayerManager.OverrideBotFallbackSeconds = 3;
        Log.ErrorLogged += (message, fault) =>
        {
            if (m_Error.Length == 0) m_Error = message;
            if (m_Fault.Length == 0 && fault.Length > 0) m_Fault = $"{message} {fault}";
        };
        StartScenes.Register();
        RaceScene.Register();
        GarageScene.Register();
        SceneLoader.Load(StartScenes.Consent);
    }

    private void GoBack()
    {
        if (IngameUI.Instance is { } ui && !AdManager.Instance.IsShowing)
        {
            if (ui.ApprovePanel.IsOpen)
            {
                Host.Click(ui.ApprovePanel.YesButton);
                return;
            }

            if (ui.HUDPanel.PausePanel.Shown && !Popup.IsAnyOpen && !ui.SettingsPanel.IsOpen)
            {
                ui.HUDPanel.OnExitPressed();
                return;
            }
        }

        // The first question can only be accepted.
        Press(Scene.Current.Name == StartScenes.Consent ? Key.Enter : Key.Escape);
    }
}

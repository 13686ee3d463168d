using System.Runtime.InteropServices;
using Duneshift.Desktop;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.StartUp;
using Duneshift.Game.Store;

namespace Duneshift.Benchmarks;

/// <summary>
/// Opens the screens of the garage twice and tells how long the slowest picture of each took. It counts the processor time of the
/// game's thread, which doesn't depend on other programs.
/// </summary>
internal static partial class OpenedScreens
{
    private const double Late = 100;

    /// <summary>The id of the clock that counts the processor time of the calling thread.</summary>
    private static readonly int m_ThreadClock = OperatingSystem.IsMacOS() ? 16 : 3;

    public static void Measure(Report report)
    {
        // There is no such clock on Windows.
        if (OperatingSystem.IsWindows()) return;
        using var game = new DuneshiftGame(new WindowOptions("Duneshift") { IsOffScreen = true, KeepsTime = true }, seed: 1);
        GeneralManager.Initialize();
        ShowUntil(game, () => OnlineServicePF.IsWelcomeDataReceived);
        // The player has finished the tour and claimed today's gift, which would open by themselves.
        OnlineServicePF.m_UserLandingDailyReward.claimedTime = OnlineServicePF.ServerTimeSecondsSinceEpoch;
        Registry.TutorialShown = Registry.SoftCarBuyClicked = Registry.SoftCarDealerClicked = true;
        SceneLoader.Load(GarageScene.Name);
        ShowUntil(game, () => GarageManager.Instance is { CurrentCar: not null });
        FindSlowest(game, pictures: 400);

        var ui = IngarageUI.Instance!;
        foreach (var time in new[] { "first", "second" })
        {
            Open("profile", ui.OpenProfile);
            Open("modes", () => ui.ChangeScreen(GarageScreen.ModeSelection, ScreenTransition.Push));
            Open("roads", () => ui.ChangeScreen(GarageScreen.MapSelection, ScreenTransition.Push));
            Open("levels", () => ui.ChangeScreen(GarageScreen.ChallengeMode, ScreenTransition.Push));
            Open("rooms", () => ui.ChangeScreen(GarageScreen.BetModeSelection, ScreenTransition.Push));
            Open("boards", () => ui.ChangeScreen(GarageScreen.Leaderboard, ScreenTransition.Push));
            Open("friends", () => ui.ChangeScreen(GarageScreen.Social, ScreenTransition.Push));
            Open("interior", () => ui.ChangeScreen(GarageScreen.CarInterior, ScreenTransition.Push));
            Open("gear", ui.OpenGear);
            Open("settings", ui.TopPanel.OnSettingsPressed);
            Open("shop", () => ui.ChangeShopScreen(ShopType.Store, ShopTabType.Gold));
            Open("dealer", () => ui.OnCarsPressed());

            void Open(string screen, Action open)
            {
                open();
                report.Figure($"slowest picture of the {screen}, {time} time", FindSlowest(game, pictures: 120), "ms", Late);
                ui.OnBackPressed();
                FindSlowest(game, pictures: 90);
            }
        }
    }

    private static void ShowUntil(DuneshiftGame game, Func<bool> condition)
    {
        while (!condition()) FindSlowest(game, pictures: 1);
    }

    /// <summary>Milliseconds.</summary>
    private static double FindSlowest(DuneshiftGame game, int pictures)
    {
        var slowest = 0.0;
        for (var i = 0; i < pictures; i++)
        {
            var started = ReadClock();
            game.Step();
            game.Draw();
            slowest = Math.Max(slowest, ReadClock() - started);
            // Leave the services and what is read in the background some time, as a display would.
            Thread.Sleep(4);
        }

        return slowest;
    }

    /// <summary>Milliseconds.</summary>
    private static double ReadClock()
    {
        _ = GetTime(m_ThreadClock, out var time);
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out ClockTime time);

    private readonly record struct ClockTime(long Seconds, long Nanoseconds);
}

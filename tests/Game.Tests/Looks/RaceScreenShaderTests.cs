/*
 * Plays through races in an off-screen window and records each step during which a shader had to
 * be built. Begin starts the race and draws its first frames, so their shaders aren't counted;
 * Watch then performs one action, draws for some seconds and adds to m_Late if the window's count
 * of built shaders rose. Each test ends by asserting that m_Late is empty. Begin must come before
 * any Watch, since it creates m_Test, and the order of steps matters because each continues from
 * the screen that the last one left. xUnit creates the class anew for each test, so window and
 * list aren't shared.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Online;
using Duneshift.Game.Online.Bots;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Tests.Race;

namespace Duneshift.Game.Tests.Looks;

/// <summary>
/// Screens that open for the first time during a race must not need new shaders, since compiling one delays a frame.
/// </summary>
public sealed class RaceScreenShaderTests : IDisposable
{
    /// <summary>The same size as the game's window, since the needed shaders depend on how shapes fall on pixels.</summary>
    private readonly WindowHost m_Window =
        new(new WindowOptions("test") { IsOffScreen = true, Width = 1280, Height = 720, ExpectsCard = true }, seed: 1);

    /// <summary>
    /// Entries such as "pause: 2", meaning that two shaders were built during that step. Collecting
    /// them shows every late screen in one run instead of only the first.
    /// </summary>
    private readonly List<string> m_Late = [];
    private TestRace m_Test = null!;

    private static IngameUI Ui => IngameUI.Instance!;

    public void Dispose() => m_Window.Dispose();

    [Fact]
    public void Screens_of_a_race_alone_find_theirs()
    {
        Begin();
        var driver = Scene.Current.Add("Driver");
        driver.Add<CarefulDriver>();
        Watch("combos", 15, () => { });
        driver.Destroy();
        Watch("throttle", 1, Ui.HUDPanel.OnGasDown);
        Watch("throttle let go", 1, Ui.HUDPanel.OnGasUp);
        Watch("brake", 1, Ui.HUDPanel.OnBreakDown);
        Watch("brake let go", 1, Ui.HUDPanel.OnBreakUp);
        Watch("nitro", 2, () =>
        {
            m_Test.Car.StepUpNitro();
            Ui.HUDPanel.OnNitroClick();
        });
        Watch("pause", 1, Ui.HUDPanel.OnPausePressed);
        Watch("question", 1, Ui.HUDPanel.OnExitPressed);
        // No frame is drawn between this and the next step, so whatever closing the question
        // changes is first drawn, and counted, under "going on".
        Ui.ApprovePanel.OnNoPressed();
        Watch("going on", 4, Ui.HUDPanel.OnResumePressed);
        Watch("crash", 2, () => m_Test.Race.Crash(fatal: true));
        Watch("video", 2, Ui.RewardPanel.OnRewardedPressed);
        Watch("result", 9, m_Test.Race.FinishGame);
        Ui.SinglePanel.ClosePanel();
        Watch("multiplier", 2, () => Ui.MultiplierPanel.UpdatePanel(true, 640));
        Assert.Empty(m_Late);
    }

    [Fact]
    public void The_result_after_a_declined_video_finds_theirs()
    {
        Begin();
        Watch("crash", 2, () => m_Test.Race.Crash(fatal: true));
        Watch("result", 9, Ui.RewardPanel.OnCancelPressed);
        Assert.Empty(m_Late);
    }

    [Fact]
    public void Screens_of_a_duel_find_theirs()
    {
        // Each first pack gets a single entry, and the loop below presses the first two chat items
        // in turn.
        var shop = OnlineServicePF.ExpressionShop;
        (shop.EmojiPackContents[0], shop.ChatPackContents[0]) = ([(int)Chat.Emoji001], [(int)Chat.Chat003]);
        MultiplayerManager.FindFakeGame1v1(new MultiplayerBasicParticipant("R0001", "Somebody"), new OpponentData());
        m_Window.Step(70);
        Begin(RaceKind.Duel);
        // Counts received messages, so that the test can't pass without a single one having
        // arrived while the shaders were watched.
        var answers = 0;
        MultiplayerManager.ChatReceivedEvent += _ => answers++;
        Watch("start", 6, () => { });
        Watch("chat", 1, Ui.ChatPanel.OnChatPressed);
        // Watch calls the action at once, so the captured i still has this round's value and the
        // items pressed are 0, 1, 0, 1, 0, 1.
        for (var i = 0; i < 6; i++) Watch("messages", 3, () => Ui.ChatPanel.OnChatItemPressed(Ui.ChatPanel.ChatItems[i % 2]));
        Assert.True(answers > 0);
        Watch("crash", 4, m_Test.Race.CrashRespawn);
        Watch("result", 6, m_Test.Race.FinishGame);
        Assert.Empty(m_Late);
    }

    private void Begin(RaceKind kind = RaceKind.Endless)
    {
        m_Test = new TestRace(
            () =>
            {
                (GameManager.MapName, Registry.Quality, Registry.TutorialStep) = ("Map1", Quality.Lowest, TutorialStep.Completed);
                RaceContext.Choose(kind);
            },
            traffic: true, withInterface: true, host: m_Window);
        // Drawing before and after a short drive lets the race build its first shaders here,
        // before Watch reads the count.
        m_Window.Draw();
        m_Test.Drive(0.1f);
        m_Window.Draw();
    }

    private void Watch(string what, int seconds, Action open)
    {
        // Read before the action, so that shaders built by opening the screen itself count too.
        var before = m_Window.ShadersBuilt;
        open();
        // Ten steps of 0.1 seconds make a second, each followed by a drawn frame; 9 seconds give
        // 90 frames, so screens that appear with a delay are also drawn.
        for (var i = 0; i < seconds * 10; i++)
        {
            m_Test.Drive(0.1f);
            m_Window.Draw();
        }

        if (m_Window.ShadersBuilt > before) m_Late.Add($"{what}: {m_Window.ShadersBuilt - before}");
    }
}

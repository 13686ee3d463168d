using Duneshift.Engine.Scenes;
using Duneshift.Engine.Web;
using Duneshift.Game.Customization;
using Duneshift.Game.Online;
using Duneshift.Game.Online.Bots;
using Duneshift.Game.Race;
using Duneshift.Game.Tests.Race;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Tests.Online;

/// <summary>The behaviour of bots, which should be like that of a real opponent.</summary>
public sealed class BotTests
{
    private readonly TestRace m_Race = new();
    private TestDriver m_Driver = null!;
    private int m_Left;

    public BotTests()
    {
        Registry.TutorialStep = TutorialStep.Completed;
        MultiplayerManager.ParticipantDisconnectedEvent += _ => m_Left++;
        MeetBot();
    }

    [Fact]
    public void It_crosses_the_line_at_its_own_time()
    {
        m_Race.Drive(12);
        Assert.Equal(0, MultiplayerManager.Match!.Race.OpponentFinishedAtTime);
        m_Race.Race.FinishGame();
        m_Race.Drive(5);
        m_Driver.Object.Position = new Vector3(0, 0, 5000);
        m_Race.Drive(1);
        // The player's own clock stopped five seconds before.
        Assert.InRange(MultiplayerManager.Match!.Race.OpponentFinishedAtTime, GameManager.RaceTime + 4.9f, GameManager.RaceTime + 5.2f);
    }

    [Fact]
    public void After_the_race_it_wants_another_one_or_leaves()
    {
        var wanted = 0;
        for (var race = 0; race < 24; race++)
        {
            var left = m_Left;
            m_Race.Race.FinishGame();
            m_Race.Drive(9.9f);
            Assert.False(m_Left > left && !MultiplayerManager.OpponentWantsRaceAgain);
            m_Race.Drive(2.3f);
            Assert.True(m_Left > left != MultiplayerManager.OpponentWantsRaceAgain);
            if (MultiplayerManager.OpponentWantsRaceAgain) wanted++;
            // A new race begins before the bot would have left. Nothing of the old race may affect it.
            if (MultiplayerManager.IsOpponentConnected) Load();
            else MeetBot();
        }

        Assert.InRange(wanted, 1, 23);
    }

    [Fact]
    public void It_is_out_of_reach_once_the_line_is_cut_in_a_rematch_too()
    {
        Load();
        m_Race.Drive(1);
        Assert.Equal((true, EnRaceState.Running), (MultiplayerManager.IsPlayerConnected, m_Race.Race.RaceState));
        Network.IsReachable = () => false;
        m_Race.Drive(0.1f);
        Assert.Equal((false, EnRaceState.Finished), (MultiplayerManager.IsPlayerConnected, m_Race.Race.RaceState));
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(7, false)]
    public void Cutting_the_line_sets_a_race_aside_only_at_its_start(float seconds, bool isCalledOff)
    {
        m_Race.Drive(seconds);
        Network.IsReachable = () => false;
        m_Race.Drive(0.1f);
        Assert.Equal((EnRaceState.Finished, isCalledOff), (m_Race.Race.RaceState, m_Race.Race.IsCalledOff));
    }

    [Fact]
    public void It_answers_chats_and_tells_what_it_hit()
    {
        var heard = new List<int>();
        var hits = 0;
        MultiplayerManager.ChatReceivedEvent += heard.Add;
        m_Race.Race.OpponentCrashed += () => hits++;
        for (var i = 0; i < 20; i++)
        {
            MultiplayerManager.SendChat((int)Chat.Chat003);
            m_Race.Drive(3);
        }

        Assert.InRange(heard.Count, 6, 20);
        m_Driver.CrashedThisFrame = true;
        m_Race.Drive(1);
        Assert.Equal(1, hits);
        // While it gets going again, it brushes another car.
        m_Driver.LastCrashedCarAIInstanceID++;
        m_Race.Drive(2);
        Assert.Equal(1, hits);
        m_Driver.LastCrashedCarAIInstanceID++;
        m_Race.Drive(1);
        Assert.Equal(2, hits);
    }

    private void MeetBot()
    {
        MultiplayerManager.FindFakeGame1v1(new MultiplayerBasicParticipant("R0001", "Somebody"), new OpponentData());
        m_Race.Drive(1.1f);
        Load();
    }

    /// <summary>Loads a race with the bot, whose car another driver controls.</summary>
    private void Load()
    {
        RaceContext.Choose(RaceKind.Duel);
        m_Race.Restart();
        Assert.True(m_Race.Host.StepUntil(() => m_Race.Race.RaceState == EnRaceState.Running));
        m_Driver = Scene.Current.Add("Bot").Add<TestDriver>();
        m_Driver.Object.Position = new Vector3(0, 0, GameManager.StartPosition);
        MultiplayerManager.Match!.FakeOpponent!.SyncObject = m_Driver.Object.Add<VehicleSync>();
    }

    private sealed class TestDriver : Component, IBotDriver
    {
        [NotTemplateData]
        public bool CrashedThisFrame { get; set; }

        [NotTemplateData]
        public int LastCrashedCarAIInstanceID { get; set; } = 3;

        public bool LeftTheGame => false;
    }
}

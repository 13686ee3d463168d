using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Customization;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Online.Bots;

/// <summary>
/// A bot's behaviour in one race besides driving: it reports its state, chats, and wants another race or leaves.
/// </summary>
internal sealed class BotPlayer
{
    private const int FramesBetweenThoughts = 10;
    private const float SecondsBetweenAnswers = 1;
    private const float AnswerChance = 0.6f;

    /// <summary>Of a thought.</summary>
    private const float ChatChance = 0.001f;

    /// <inheritdoc cref="ChatChance"/>
    private const float AcceptChance = 0.005f;

    private static readonly float[] m_MoodWeights = [1, 1, 0.5f, 0.25f];

    private readonly Match m_Match;
    private readonly GameManager m_Race;
    private readonly ConnectionChecker m_Line = new();
    private double m_LastChatRecvTime = double.NegativeInfinity;
    private int m_HitCar = -1;
    private bool m_HasFinished;
    private bool m_HasLeft;
    private bool m_IsAfterRace;

    public BotPlayer(Match match, GameManager race)
    {
        (m_Match, m_Race) = (match, race);
        m_Line.Start(race, Config.Instance.GetConnectionCheckActive());
    }

    public bool IsIn(GameManager race) => m_Race == race;

    /// <summary>Called when the player has sent a chat message.</summary>
    public void Hear(Chat chat)
    {
        if (m_HasLeft || Clock.Real - m_LastChatRecvTime <= SecondsBetweenAnswers) return;
        m_LastChatRecvTime = Clock.Real;
        var mood = ChatUtils.AnswerTo(ChatUtils.Instance.GetMoodOfChat(chat));
        if (Chance.Value >= AnswerChance || Choose(mood) is not { } answer) return;
        Plan(Chance.Range(1f, 6f), () => Say(EnCommand.Chat, (int)answer));
    }

    /// <summary>A frame of the race.</summary>
    public void Update()
    {
        // If the player's connection breaks, the race ends as one against a person would.
        if (!m_Line.ConnectedToNetwork && m_Match.IsPlayerConnected) MultiplayerManager.NotifyLocalPlayerLeft(m_Match);
        if (m_HasLeft || m_Race.RaceState == EnRaceState.Preparing || !m_Match.IsPlayerConnected) return;
        if (m_Match.FakeOpponent?.SyncObject.OrNone() is not { } car || car.Get<IBotDriver>() is not { } driver) return;
        TellHit(driver);
        TellFinish(car);
        if (Clock.Frame % FramesBetweenThoughts != 0) return;
        if (!m_IsAfterRace && m_Race.IsOver) DecideOnRematch(driver);
        if (m_Match.Race.UserWantsRaceAgain && Chance.Value < AcceptChance) WantRematch();
        if (Chance.Value < ChatChance && Choose((ChatMood)Utility.GetWeightedRandomIndex(m_MoodWeights)) is { } chat)
            Say(EnCommand.Chat, (int)chat);
    }

    /// <summary>Chooses a message that fits the situation; none before the race.</summary>
    private Chat? Choose(ChatMood mood) => m_Race.RaceState switch
    {
        EnRaceState.Running => ChatUtils.Instance.GetChatWithMood(mood, inLobby: false, inGame: true),
        EnRaceState.Finished or EnRaceState.PostFinished => ChatUtils.Instance.GetChatWithMood(mood, inLobby: true, inGame: false),
        _ => null,
    };

    private void Say(EnCommand command, int data) =>
        MultiplayerManager.HandleMessageContainer(m_Match, MultiplayerManager.GenerateFlatInfoBytes(command, data));

    private void WantRematch() => Say(EnCommand.RaceAgain, 1);

    /// <summary>Once for each car, although they touch for several frames.</summary>
    private void TellHit(IBotDriver driver)
    {
        var hit = driver.CrashedThisFrame ? driver.LastCrashedCarAIInstanceID : -1;
        if (hit >= 0 && hit != m_HitCar) Say(EnCommand.HitAICar, hit);
        m_HitCar = hit;
    }

    /// <summary>The race's clock stops when the player finishes, but the bot may still be driving.</summary>
    private void TellFinish(VehicleSync car)
    {
        if (m_HasFinished || m_Race.FinishLine is not { } line || car.Object.Position.Z < line.Position.Z) return;
        m_HasFinished = true;
        Say(EnCommand.Finished, BitConverter.SingleToInt32Bits((float)Clock.Now - m_Race.StartTime));
    }

    private void DecideOnRematch(IBotDriver driver)
    {
        m_IsAfterRace = true;
        var mustLeave = Registry.TutorialStep != TutorialStep.Completed || driver.LeftTheGame;
        var leaveChance = mustLeave ? 1 : 0.7f;
        Plan(mustLeave ? Chance.Range(5.2f, 7.3f) : Chance.Range(10f, 12f), () =>
        {
            if (leaveChance > Chance.Value) LeaveRoom();
            else WantRematch();
        });
        Plan(mustLeave ? 10 : Chance.Range(17f, 22f), LeaveRoom);
    }

    private void LeaveRoom()
    {
        // A rematch is agreed already, and may only be waiting for the end of a video.
        if (m_Match.IsRematchAgreed) return;
        m_HasLeft = true;
        MultiplayerManager.NotifyRemotePlayerLeft(m_Match);
    }

    /// <summary>Does something later, unless the race is over by then.</summary>
    private void Plan(float seconds, Action action) => Timers.AfterReal(seconds, () =>
    {
        if (!m_HasLeft) action();
    }, m_Race);
}

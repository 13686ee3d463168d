using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Customization;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Online.Bots;

/// <summary>What a bot does besides driving: it says where it is, chats, wants to race again or leaves.</summary>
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

    /// <summary>Belongs to one race: none of it may reach into the next.</summary>
    private readonly List<DelayedCall> m_Plans = [];

    private double m_LastChatRecvTime = double.NegativeInfinity;
    private int m_HitCar = -1;
    private bool m_HasFinished;
    private bool m_HasLeft;
    private bool m_IsAfterRace;

    public bool PlayerWantsRematch { get; set; }

    private static VehicleSync? Car => MultiplayerManager.FakeOpponent?.SyncObject.OrNone();

    /// <summary>Gives up everything that it had in mind.</summary>
    public void Forget()
    {
        foreach (var plan in m_Plans) plan.Cancel();
        m_Plans.Clear();
    }

    /// <summary>The player said something.</summary>
    public void Hear(Chat chat)
    {
        if (m_HasLeft || Clock.Real - m_LastChatRecvTime <= SecondsBetweenAnswers) return;
        m_LastChatRecvTime = Clock.Real;
        var mood = ChatUtils.AnswerTo(ChatUtils.Instance.GetMoodOfChat(chat));
        if (Chance.Value >= AnswerChance || Choose(mood) is not { } answer) return;
        Plan(Chance.Range(1f, 6f), () => Say(EnCommand.Chat, (int)answer));
    }

    /// <summary>A frame of the race.</summary>
    public void Update(GameManager race)
    {
        if (race.RaceState == EnRaceState.Preparing)
        {
            BeginRace();
            return;
        }

        if (m_HasLeft || Car is not { } car || car.Get<IBotDriver>() is not { } driver) return;
        TellHit(driver);
        TellFinish(race, car);
        if (Clock.Frame % FramesBetweenThoughts != 0) return;
        if (!m_IsAfterRace && race.RaceState is EnRaceState.Finished or EnRaceState.PostFinished) DecideOnRematch(driver);
        if (PlayerWantsRematch && Chance.Value < AcceptChance) WantRematch();
        if (Chance.Value < ChatChance && Choose((ChatMood)Utility.GetWeightedRandomIndex(m_MoodWeights)) is { } chat)
            Say(EnCommand.Chat, (int)chat);
    }

    /// <summary>What fits the moment; nothing before the race.</summary>
    private static Chat? Choose(ChatMood mood) => GameManager.Instance?.RaceState switch
    {
        EnRaceState.Running => ChatUtils.Instance.GetChatWithMood(mood, inLobby: false, inGame: true),
        EnRaceState.Finished or EnRaceState.PostFinished => ChatUtils.Instance.GetChatWithMood(mood, inLobby: true, inGame: false),
        _ => null,
    };

    private static void Say(EnCommand command, int data) =>
        MultiplayerManager.HandleMessageContainer(MultiplayerManager.GenerateFlatInfoBytes(command, data));

    private static void WantRematch() => Say(EnCommand.RaceAgain, 1);

    private void BeginRace()
    {
        Forget();
        m_HasFinished = m_HasLeft = m_IsAfterRace = PlayerWantsRematch = false;
        m_HitCar = -1;
    }

    /// <summary>Once for each car, although they touch for several frames.</summary>
    private void TellHit(IBotDriver driver)
    {
        var hit = driver.CrashedThisFrame ? driver.LastCrashedCarAIInstanceID : -1;
        if (hit >= 0 && hit != m_HitCar) Say(EnCommand.HitAICar, hit);
        m_HitCar = hit;
    }

    /// <summary>The race's own clock stands still once the player is over the line, but the bot may still be on its way.</summary>
    private void TellFinish(GameManager race, VehicleSync car)
    {
        if (m_HasFinished || race.FinishLine is not { } line || car.Object.Position.Z < line.Position.Z) return;
        m_HasFinished = true;
        Say(EnCommand.Finished, BitConverter.SingleToInt32Bits((float)Clock.Now - race.StartTime));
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
        // The next race may only wait for the end of a video.
        if (MultiplayerManager.IsRematchAgreed) return;
        Forget();
        m_HasLeft = true;
        MultiplayerManager.NotifyRemotePlayerLeft();
    }

    private void Plan(float seconds, Action action) => m_Plans.Add(Timers.AfterReal(seconds, action));
}

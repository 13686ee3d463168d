/*
 * Keeps a mood and a probability of talking for one racer, and sends chats through the delegate.
 * Each Step reacts to what the previous one recorded in m_Observations, may say something, and
 * then records the race anew. Events raise the probability, while CalmDown draws it back to its
 * base. OnChatReceived only stores the message, which the next Step handles.
 */
using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Customization;
using Duneshift.Game.Race;

namespace Duneshift.Game.Online.Bots;

/// <summary>A racer who chats: what happens on the road and what the other one says change the mood, and the wish to talk.</summary>
/// <param name="chatSendingDelegate">Says something to the opponent.</param>
public sealed class ChatBot(Action<Chat> chatSendingDelegate)
{
    private const float BaseChatProbabilityPerSecond = 0.01f;
    private const int StepsBetweenLooks = 50;
    private const float SilenceAfterChat = 2;
    private const float SecondsBetweenThoughts = 1;

    private readonly ChatBotObservations m_Observations = new();
    private double m_LastHandleChatUpdateTime;
    private double m_LastOpponentChatReceivedTime;

    public ChatMood Mood { get; private set; }

    public float ChatProbabilityPerSecond { get; private set; } = BaseChatProbabilityPerSecond;

    public void OnChatReceived(Chat chat) => m_Observations.ChatReceived = chat;

    /// <summary>To be called once in every physics step of a race.</summary>
    /// <param name="own">Where the racer's car is along the road.</param>
    public void Step(GameManager race, float own, float opponent)
    {
        // A small share in each step, so the excitement after an event fades gradually.
        CalmDown(0.001f);
        LookAtRace();
        if (m_Observations.IntersectedOpponent) NoticeOvertaking(m_Observations.SpeedDeltaToOpponent);
        if (m_Observations.ChatReceived is { } chat) Hear(chat);
        Talk();
        // Has to come last: it clears ChatReceived, so a message would be lost if this ran before
        // Hear.
        m_Observations.Update(race, own, opponent);
    }

    private void LookAtRace()
    {
        // Passes in one step of fifty: 49, 99, 149 and so on.
        if (Clock.Steps % StepsBetweenLooks != StepsBetweenLooks - 1) return;
        const float early = 0.4f;
        const float clearGap = 0.2f;
        var gap = m_Observations.PositionDeltaToOpponent;
        // Early on, position doesn't count and the mood only drifts towards neutral. Later, a lead
        // or lag of more than a fifth of the way ends a mood that contradicts it.
        if (m_Observations.RaceProgress <= early) Mood = Choose((Mood, 0.8f), (ChatMood.Neutral, 0.2f));
        else if (gap > clearGap && Mood == ChatMood.DoingBad) Mood = Choose((ChatMood.DoingGood, 1), (ChatMood.Neutral, 1));
        else if (gap < -clearGap && Mood == ChatMood.DoingGood) Mood = Choose((ChatMood.DoingBad, 1), (ChatMood.Neutral, 1));
    }

    private void NoticeOvertaking(float speedDelta)
    {
        if (speedDelta == 0) return;
        // The order has just changed, so a growing gap means that this racer went ahead. When
        // overtaken, the weights 0.5, 1 and 1 keep the mood in 0.5 / 2.5 = 20 % of cases.
        Mood = speedDelta > 0
            ? Choose((Mood, 1), (ChatMood.DoingGood, 1))
            : Choose((Mood, 0.5f), (ChatMood.DoingBad, 1), (ChatMood.Raging, 1));
        ChatProbabilityPerSecond += 0.1f;
    }

    private void Hear(Chat chat)
    {
        const float touched = 0.4f;
        m_LastOpponentChatReceivedTime = Clock.Now;
        if (Chance.Value < touched) Mood = ChatUtils.AnswerTo(ChatUtils.Instance.GetMoodOfChat(chat));
        ChatProbabilityPerSecond += 0.2f;
    }

    private void Talk()
    {
        if (Clock.Now - m_LastOpponentChatReceivedTime < SilenceAfterChat
            || Clock.Now - m_LastHandleChatUpdateTime < SecondsBetweenThoughts) return;
        // Set before the draw, so a failed draw also uses up its second and the probability holds
        // per second, not per step.
        m_LastHandleChatUpdateTime = Clock.Now;
        if (Chance.Value >= ChatProbabilityPerSecond) return;
        var fitting = ChatUtils.Instance.Chats.Where(row =>
            row.Mood == Mood && row.AvailableInLobby == m_Observations.InLobby && row.AvailableInGame == m_Observations.InGame).ToList();
        if (fitting.Count == 0) return;
        chatSendingDelegate(fitting[Chance.Range(0, fitting.Count)].Chat);
        // Having spoken lowers the wish to talk: 0.11 falls by a fifth of its distance to 0.01, to
        // 0.09.
        CalmDown(0.2f);
    }

    private void CalmDown(float share) =>
        ChatProbabilityPerSecond = Maths.Lerp(ChatProbabilityPerSecond, BaseChatProbabilityPerSecond, share);

    private static ChatMood Choose(params ReadOnlySpan<(ChatMood Mood, float Weight)> moods)
    {
        var weights = new float[moods.Length];
        for (var i = 0; i < weights.Length; i++) weights[i] = moods[i].Weight;
        // A negative index, when nothing was drawn, falls back to the first entry, so callers must
        // pass at least one.
        return moods[Math.Max(0, Utility.GetWeightedRandomIndex(weights))].Mood;
    }
}

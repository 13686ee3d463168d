/*
 * Holds the table that links chats to moods, and reads it in both directions. GetMoodOfChat draws
 * a mood for a chat that was heard, AnswerTo turns it into the mood of the reply, and
 * GetChatWithMood draws a chat for a mood. BotPlayer chains the three to answer the player, while
 * ChatBot filters the table itself.
 */
using Duneshift.Engine;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Online.Bots;

/// <summary>The moods of chat messages, and the choice of a message for a mood.</summary>
public sealed class ChatUtils
{
    /// <summary>Now and then the bot says something that doesn't fit its mood.</summary>
    private const float OtherMoodWeight = 0.1f;

    private static readonly OnePerRun<ChatUtils> m_Instance = new(() => new ChatUtils());

    private ChatUtils() { }

    public static ChatUtils Instance => m_Instance.Value;

    /// <summary>
    /// One row for each meaning, so a chat may appear several times. The flags stand for during the
    /// race, then after it; the weight is 1 unless given.
    /// </summary>
    public IReadOnlyList<ChatWithMood> Chats { get; } =
    [
        new(Chat.Emoji001, ChatMood.DoingGood, true, true),
        new(Chat.Emoji001, ChatMood.Neutral, true, true),
        new(Chat.Emoji003, ChatMood.DoingBad, true, true),
        new(Chat.Emoji004, ChatMood.DoingGood, true, true),
        new(Chat.Emoji004, ChatMood.Raging, true, true),
        new(Chat.Emoji005, ChatMood.DoingBad, true, true),
        new(Chat.Emoji006, ChatMood.DoingGood, true, true),
        new(Chat.Emoji006, ChatMood.Raging, true, true),
        new(Chat.Emoji007, ChatMood.DoingGood, true, true),
        new(Chat.Emoji007, ChatMood.Raging, true, true, 0.5f),
        new(Chat.Emoji008, ChatMood.DoingGood, true, true),
        new(Chat.Emoji008, ChatMood.Raging, true, true),
        new(Chat.Emoji009, ChatMood.Raging, true, true),
        new(Chat.Chat001, ChatMood.Neutral, true, false),
        new(Chat.Chat002, ChatMood.DoingBad, true, false),
        new(Chat.Chat003, ChatMood.DoingGood, true, false),
        new(Chat.Chat004, ChatMood.DoingBad, true, false),
        new(Chat.Chat005, ChatMood.DoingBad, true, false),
        new(Chat.Chat006, ChatMood.DoingGood, true, false),
        new(Chat.Chat007, ChatMood.DoingGood, true, false),
        new(Chat.Chat008, ChatMood.DoingGood, true, false),
        new(Chat.Chat009, ChatMood.Neutral, true, true),
        new(Chat.Chat009, ChatMood.DoingGood, true, true),
        new(Chat.Chat010, ChatMood.DoingGood, false, true),
        new(Chat.Chat010, ChatMood.Neutral, false, true),
        new(Chat.Chat011, ChatMood.DoingGood, false, true),
        new(Chat.Chat011, ChatMood.Neutral, false, true),
        new(Chat.Chat014, ChatMood.DoingGood, true, false),
        new(Chat.Chat014, ChatMood.Raging, true, false, 2),
    ];

    /// <summary>The opposite mood, in which the opponent answers.</summary>
    public static ChatMood AnswerTo(ChatMood mood) => mood switch
    {
        ChatMood.DoingGood => ChatMood.DoingBad,
        ChatMood.DoingBad => ChatMood.DoingGood,
        _ => mood,
    };

    /// <summary>Chats with several moods mean one or the other.</summary>
    public ChatMood GetMoodOfChat(Chat chat)
    {
        // Weights count only among the rows of the same chat: Emoji007 has 1 for DoingGood and 0.5
        // for Raging, so it is taken as DoingGood two times out of three.
        var rows = Chats.Where(row => row.Chat == chat).ToList();
        // A negative index means that no row was drawn, and the chat counts as neutral.
        return Utility.GetWeightedRandomIndex(rows.ConvertAll(row => row.Weight)) is var index and >= 0 ? rows[index].Mood : ChatMood.Neutral;
    }

    /// <summary>Something to say in this mood, during the race or after it.</summary>
    public Chat GetChatWithMood(ChatMood mood, bool inLobby, bool inGame)
    {
        var fitting = Chats.Where(row => row.AvailableInLobby == inLobby && row.AvailableInGame == inGame).ToList();
        // Each row gets its own random number times its weight, and the highest product wins. A
        // matching row of weight 1 that draws 0.5 scores 0.5, while one of another mood that draws
        // 0.9 scores 0.09. Other moods thus win rarely, but still supply a chat when no row has
        // the wanted mood. Chat001 is the answer if the flags leave no row.
        return fitting.Count == 0
            ? Chat.Chat001
            : fitting.MaxBy(row => Chance.Value * (row.Mood == mood ? row.Weight : OtherMoodWeight)).Chat;
    }
}

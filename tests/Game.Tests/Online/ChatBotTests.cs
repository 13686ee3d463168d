using Duneshift.Engine.Time;
using Duneshift.Game.Customization;
using Duneshift.Game.Online.Bots;
using Duneshift.Game.Tests.Race;

namespace Duneshift.Game.Tests.Online;

public sealed class ChatBotTests
{
    private readonly TestRace m_Race = new();
    private readonly List<(Chat Chat, double Time)> m_Said = [];
    private readonly ChatBot m_Bot;

    public ChatBotTests() => m_Bot = new ChatBot(chat => m_Said.Add((chat, Clock.Now)));

    [Fact]
    public void Whoever_is_spoken_to_talks_more_but_lets_the_other_finish()
    {
        Race(seconds: 60, own: _ => 0);
        var before = m_Said.Count;
        for (var i = 0; i < 10; i++)
        {
            m_Bot.OnChatReceived(Chat.Chat003);
            var heard = Clock.Now;
            Race(seconds: 6, own: _ => 0);
            Assert.DoesNotContain(m_Said, said => said.Time > heard && said.Time < heard + 2);
        }

        Assert.True(m_Said.Count > before);
        Assert.All(m_Said, said => Assert.Contains(ChatUtils.Instance.Chats, row => row.Chat == said.Chat && row.AvailableInGame));
    }

    [Fact]
    public void Being_overtaken_again_and_again_spoils_the_mood()
    {
        var moods = new List<ChatMood>();
        for (var i = 0; i < 20; i++)
        {
            Race(seconds: 0.5f, own: step => step < 10 ? 1 : -1);
            moods.Add(m_Bot.Mood);
        }

        Assert.Contains(ChatMood.Raging, moods);
        Assert.Contains(ChatMood.DoingBad, moods);
    }

    /// <param name="own">How far the bot is ahead of its opponent in each step.</param>
    private void Race(float seconds, Func<int, float> own)
    {
        for (var step = 0; step < seconds * 50; step++)
        {
            m_Bot.Step(m_Race.Race, own(step), 0);
            m_Race.Host.Step();
        }
    }
}

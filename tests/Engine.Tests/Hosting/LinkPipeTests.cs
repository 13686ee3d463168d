using System.Collections.Concurrent;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Tests.Hosting;

public sealed class LinkPipeTests
{
    private readonly string m_Folder = Guid.NewGuid().ToString();

    [Fact]
    public void The_running_game_of_the_same_player_takes_every_link()
    {
        var links = new BlockingCollection<string>();
        Assert.False(LinkPipe.Send(m_Folder, "too early"));
        // The game is restarted on another server.
        for (var game = 0; game < 2; game++)
        {
            using var pipe = new LinkPipe(m_Folder, links.Add);
            foreach (var link in (string[])["https://one", "", "https://two/ü"])
            {
                Assert.True(LinkPipe.Send(m_Folder, link));
                Assert.True(links.TryTake(out var taken, 5000));
                Assert.Equal(link, taken);
            }

            Assert.False(LinkPipe.Send("somebody else's", "https://three"));
        }

        Assert.False(LinkPipe.Send(m_Folder, "too late"));
    }
}

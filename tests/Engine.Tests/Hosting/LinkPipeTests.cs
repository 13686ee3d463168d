using System.Collections.Concurrent;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Tests.Storage;

namespace Duneshift.Engine.Tests.Hosting;

public sealed class LinkPipeTests
{
    private static readonly TimeSpan m_Patience = TimeSpan.FromSeconds(30);

    private readonly string m_Folder = Guid.NewGuid().ToString();
    private readonly GameHost m_Host = new();
    private readonly BlockingCollection<string> m_Links = [];

    [Fact]
    public void The_running_game_of_the_same_player_takes_every_link()
    {
        Assert.False(Send(m_Folder, "too early"));
        // The game is restarted on another server.
        for (var game = 0; game < 2; game++)
        {
            using var pipe = new LinkPipe(m_Folder, m_Links.Add);
            foreach (var link in (string[])["https://one", "", "https://two/ü"])
            {
                Assert.True(Send(m_Folder, link));
                Assert.Equal(link, TakeLink());
            }

            Assert.False(Send("somebody else's", "https://three"));
        }

        Assert.False(Send(m_Folder, "too late"));
    }

    [Fact]
    public void A_game_that_hangs_takes_no_link_so_that_the_player_gets_another_game()
    {
        using var pipe = new LinkPipe(m_Folder, m_Links.Add);
        Assert.False(LinkPipe.Send(m_Folder, "https://one", TimeSpan.FromSeconds(0.3)));
        Assert.True(Send(m_Folder, "https://two"));
    }

    /// <summary>Its last frame can take seconds, and meanwhile the player may have started the game again.</summary>
    [Fact]
    public void A_game_that_is_ending_takes_no_link_so_that_the_player_gets_another_game()
    {
        using var pipe = new LinkPipe(m_Folder, m_Links.Add);
        GameHost.RequestQuit();
        Assert.False(Send(m_Folder, "https://one", TimeSpan.FromSeconds(0.3)));
    }

    [Fact]
    public async Task A_link_that_waits_for_the_end_of_a_game_goes_to_the_next_one()
    {
        GameHost.RequestQuit();
        for (var i = 0; i < 50; i++)
        {
            var pipe = new LinkPipe(m_Folder, m_Links.Add);
            var sending = Task.Run(() => LinkPipe.Send(m_Folder, "https://one", m_Patience));
            await Task.Delay(20 + i % 5, TestContext.Current.CancellationToken);
            pipe.Dispose();
            Assert.False(await sending);
        }
    }

    [Fact]
    public void A_game_that_waits_for_an_answer_takes_links_so_that_no_other_begins_beside_it()
    {
        using var pipe = new LinkPipe(m_Folder, m_Links.Add);
        GameHost.WaitForPlayer(() => Assert.True(LinkPipe.Send(m_Folder, "https://one", m_Patience)));
        Assert.Equal("https://one", TakeLink());
    }

    [Fact]
    public void A_key_ring_that_waits_for_its_password_lets_no_other_game_begin()
    {
        using var pipe = new LinkPipe(m_Folder, m_Links.Add);
        var isFound = false;
        Secrets.Vault = new KeyRing { Waits = () => isFound = LinkPipe.Send(m_Folder, "", TimeSpan.FromSeconds(5)) };
        Secrets.TryGet("login", out _);
        Assert.True(isFound);
    }

    /// <summary>Otherwise it would seem to fail whenever the player leaves.</summary>
    [Fact]
    public void A_game_that_can_take_no_links_runs_and_ends_as_usual()
    {
        // Outside Windows this is in the way of the pipe, as a folder for temporary files that doesn't exist would be.
        var obstacle = Directory.CreateDirectory(Path.Combine(Path.GetTempPath(), $"CoreFxPipe_{LinkPipe.NameFor(m_Folder)}"));
        try
        {
            new LinkPipe(m_Folder, m_Links.Add).Dispose();
        }
        finally
        {
            obstacle.Delete();
        }
    }

    /// <summary>Sends a link while the game runs.</summary>
    private bool Send(string folder, string link, TimeSpan? patience = null)
    {
        var sending = Task.Run(() => LinkPipe.Send(folder, link, patience ?? m_Patience));
        while (!sending.IsCompleted) m_Host.Step();
        return sending.Result;
    }

    private string TakeLink() => m_Links.TryTake(out var link, m_Patience) ? link : "none";
}

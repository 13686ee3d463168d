using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;

namespace Duneshift.Game.Tests.Core;

public sealed class ConnectionCheckerTests
{
    private readonly GameHost m_Host = new();
    private readonly ConnectionCheckerHost m_Race = Scene.Current.Add("Race").Add<ConnectionCheckerHost>();

    [Fact]
    public void A_lost_network_is_noticed_at_once_and_for_good()
    {
        var checker = Start(useWebRequests: false);
        m_Host.Step(600);
        Assert.True(checker.ConnectedToNetwork);
        Network.IsReachable = () => false;
        m_Host.Step(2);
        Assert.False(checker.ConnectedToNetwork);
        Network.IsReachable = () => true;
        m_Host.Step(60);
        Assert.False(checker.ConnectedToNetwork);
    }

    [Fact]
    public void Five_seconds_without_an_answer_count_as_offline_unless_the_game_rests()
    {
        Network.Probes = [new Uri("http://localhost:1/"), new Uri("http://localhost:2/")];
        var checker = Start(useWebRequests: true);
        Clock.Scale = 0;
        m_Host.Step(60 * 20);
        Assert.True(checker.ConnectedToNetwork);
        Clock.Scale = 1;
        m_Host.Step(60 * 4);
        Assert.Equal((true, 1), (checker.ConnectedToNetwork, checker.CheckInterval));
        m_Host.Step(80);
        Assert.False(checker.ConnectedToNetwork);
    }

    private ConnectionChecker Start(bool useWebRequests)
    {
        var checker = new ConnectionChecker();
        checker.Start(m_Race, useWebRequests);
        return checker;
    }

    private sealed class ConnectionCheckerHost : Component;
}

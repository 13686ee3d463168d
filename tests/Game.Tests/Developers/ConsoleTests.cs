using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Developers;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.Tests.Backend;

namespace Duneshift.Game.Tests.Developers;

public sealed class ConsoleTests
{
    private readonly ScriptedServices m_Services = new();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_administrators_get_an_answer_from_developers_keys(bool isAdmin)
    {
        m_Services.AnswerWelcome(isAdmin);
        m_Services.LogIn();
        Assert.True(m_Services.Host.StepUntil(() => OnlineServicePF.IsAdmin == isAdmin, 10));
        SceneLoader.Register("menus", scene => scene.Add(new IngarageUI().Object));
        SceneLoader.Load("menus");
        var keys = DeveloperKeys.Init();
        m_Services.Host.Step(2);

        Press(Key.F2);
        Assert.Equal(isAdmin ? 0 : 1, IngarageUI.Instance!.Alpha);
        Press(Key.F10);
        Assert.Equal(isAdmin, keys.Console.Shown);
        Press(Key.Escape);
        Assert.False(keys.Console.Shown);
        Assert.Equal(!isAdmin, IngarageUI.Instance.ApprovePanel.IsOpen);
    }

    [Fact]
    public void The_console_shows_what_is_logged_after_a_command()
    {
        var console = new ConsolePanel();
        Scene.Current.Add(console.Object);
        console.Toggle();
        m_Services.Host.Step(1);
        console.Line.Text = "Echo asked";
        Press(Key.Enter);
        Log.Info("answered later");
        m_Services.Host.Step(1);
        Assert.Equal("asked\nanswered later", console.Output.Text);
    }

    [Theory]
    [InlineData("season winter", "Season = Winter")]
    [InlineData("Echo two words", "two words")]
    [InlineData("Season spring of love", "Season: ")]
    [InlineData("QualityLevel 7", "QualityLevel: 7 is not a valid value")]
    [InlineData("LinkApple", "Login to Apple first!")]
    [InlineData("BuyFuel Ad", "BuyFuel also takes <capacityIndex>.")]
    [InlineData("CauseException", "CauseException failed: Test Exception")]
    [InlineData("Sesame", "There is no command Sesame.")]
    public void The_console_understands_or_says_why_not(string line, string answer)
    {
        Assert.StartsWith(answer, new CommandList(typeof(ConsoleHandler)).Run(line));
        if (line == "season winter") Assert.Equal(Season.Winter, GameManager.Season);
    }

    private void Press(Key key) => m_Services.Host.Press(key);
}

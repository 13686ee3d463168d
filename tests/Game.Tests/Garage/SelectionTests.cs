using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Duneshift.Game.Race;

namespace Duneshift.Game.Tests.Garage;

/// <summary>The carousel of maps with all kinds of input.</summary>
public sealed class SelectionTests
{
    private readonly GameHost m_Host = new(seed: 1);
    private readonly MapSelectPanel m_Panel = new();
    private int m_Confirmed;

    public SelectionTests()
    {
        m_Panel.Confirmed += () => m_Confirmed++;
        Scene.Current.Add(new Canvas { Children = [m_Panel] }.Object);
        m_Panel.UpdatePanel(true);
        m_Panel.SetMapItem("Map2");
        m_Host.Step(30);
    }

    [Fact]
    public void Keys_and_gamepad_walk_from_road_to_road_and_go_on_with_the_last()
    {
        Press(Key.Right);
        Assert.Equal("Map3", GameManager.MapName);
        Press(Key.PadLeft);
        Press(Key.PadLeft);
        Press(Key.PadLeft);
        Assert.Equal(("Map1", 0), (GameManager.MapName, Registry.LastSelectedMap));
        Press(Key.PadSouth);
        Assert.Equal(1, m_Confirmed);
    }

    [Fact]
    public void Keys_come_back_to_the_chosen_road_not_to_the_nearest()
    {
        var next = m_Panel.Parent!.Add(new Button { Dock = Anchor.BottomRight, Size = new Vector2(388, 112) });
        m_Host.Step(2);
        Press(Key.Down);
        Assert.Equal(next, Focus.Current);
        Press(Key.Up);
        Assert.Equal(m_Panel.Row.Cards[1], Focus.Current);
    }

    [Fact]
    public void A_press_a_swipe_and_the_wheel_choose_a_road()
    {
        var next = m_Panel.Row.Cards[2].ToScreen(Vector2.Zero);
        Send(InputKind.PointerDown, next);
        Send(InputKind.PointerUp, next);
        Assert.Equal("Map3", GameManager.MapName);
        Press(Key.Enter);
        Assert.Equal(("Map3", 1), (GameManager.MapName, m_Confirmed));
        m_Host.Step(30);

        var middle = new Vector2(640, 360);
        Send(InputKind.PointerDown, middle);
        for (var way = 40; way <= 320; way += 40) Send(InputKind.PointerMove, middle + new Vector2(way, 0));
        Send(InputKind.PointerUp, middle + new Vector2(320, 0));
        Assert.Equal("Map2", GameManager.MapName);
        m_Host.Step(30);
        Assert.Equal(middle.X, m_Panel.Row.Cards[1].ToScreen(Vector2.Zero).X, 1f);

        m_Panel.Row.OnWheel(new Vector2(0, 1));
        Assert.Equal("Map1", GameManager.MapName);
    }

    [Fact]
    public void The_first_arrow_after_a_press_beside_the_roads_already_chooses_the_next_one()
    {
        var beside = new Vector2(1100, 690);
        Send(InputKind.PointerDown, beside);
        Send(InputKind.PointerUp, beside);
        Press(Key.Right);
        Assert.Equal("Map3", GameManager.MapName);
    }

    [Fact]
    public void After_a_short_swipe_the_chosen_road_is_as_large_as_before()
    {
        m_Host.Step(30);
        var card = m_Panel.Row.Cards[1];
        var (middle, size) = (new Vector2(640, 360), card.Scale);
        Send(InputKind.PointerDown, middle);
        for (var way = 10; way <= 60; way += 10) Send(InputKind.PointerMove, middle - new Vector2(way, 0));
        Assert.NotEqual(size, card.Scale);
        Send(InputKind.PointerUp, middle - new Vector2(60, 0));
        m_Host.Step(30);
        Assert.Equal(("Map2", size), (GameManager.MapName, card.Scale));
    }

    [Fact]
    public void A_road_above_the_players_level_can_be_looked_at_but_not_raced()
    {
        m_Panel.SetMapItem("Map2");
        Assert.True(m_Panel.LockedCheck());
        Assert.NotEmpty(((SelectionCard)m_Panel.Row.Cards[1]).LockText);
        m_Panel.SetMapItem("Map1");
        Assert.False(m_Panel.LockedCheck());
        m_Panel.SetMapItem("unheard of");
        Assert.Equal("Map1", GameManager.MapName);
    }

    /// <summary>As after an outage, or when the settings have opened another account.</summary>
    [Fact]
    public void A_level_that_arrives_while_the_player_looks_at_the_roads_opens_them()
    {
        var told = 0;
        m_Panel.SelectionChanged += () => told++;
        OnlineServicePF.MyXp = 100_000;
        Assert.Equal(("", 1), (((SelectionCard)m_Panel.Row.Cards[1]).LockText, told));
    }

    private void Press(Key key) => m_Host.Press(key);

    private void Send(InputKind kind, Vector2 position) => m_Host.Point(kind, position);
}

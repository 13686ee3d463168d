/*
 * Checks where the focus goes when an arrow key or a gamepad direction is pressed. A test lays
 * elements out on the shared canvas; AssertLeads then runs a frame, sets the focus, types the key
 * and compares Focus.Current. xUnit makes a new instance for each test, so host, canvas and hand
 * start afresh. Y grows upwards and a position is an element's centre, so a button at X = 250 with
 * a width of 100 spans 200 to 300.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Interface;

/// <summary>Where the arrow keys lead.</summary>
public sealed class NeighboursTests
{
    private readonly GameHost m_Host = new(seed: 1);
    private readonly Canvas m_Canvas = new();
    private readonly Hand m_Hand;

    public NeighboursTests()
    {
        // Field initialisers run before this body, so the host exists by the time the hand takes
        // it and Scene.Current is used.
        m_Hand = new Hand(m_Host);
        Scene.Current.Add(m_Canvas.Object);
    }

    [Fact]
    public void Past_the_last_option_comes_only_what_stands_beside_it()
    {
        // With the second of two options selected, Right has no option left to go to and looks for
        // a neighbour instead. The button at Y = 200 stands too high to count, so the focus stays
        // until one is level with the choice.
        var choice = m_Canvas.Add(new Choice { X = -400, Options = ["Automatic", "Manual"], Selected = 1 });
        m_Canvas.Add(new Button { Position = new Vector2(500, 200), Size = new Vector2(80) });
        AssertLeads(choice, Key.Right, choice);
        var beside = m_Canvas.Add(new Button { X = 400 });
        AssertLeads(choice, Key.Right, beside);
    }

    [Fact]
    public void Past_the_end_of_a_row_comes_only_what_belongs_to_the_same_part_of_the_screen()
    {
        var (last, below) = (new Button(), new Button { Position = new Vector2(400, -200) });
        m_Canvas.Add(new Element { Size = new Vector2(1200, 600), Children = [last, below] });
        // As far from the first button as the one below, only mirrored upwards, and even within
        // the area of the 1200 by 600 panel. It isn't a child of that panel, so it is passed over
        // even when the other is hidden.
        m_Canvas.Add(new Button { Position = new Vector2(400, 200) });
        AssertLeads(last, Key.Right, below);
        below.Shown = false;
        AssertLeads(last, Key.Right, last);
    }

    [Fact]
    public void Nothing_across_the_screen_is_beside_a_button()
    {
        // From right to left it is 1400 across and 200 down; a common parent alone doesn't make
        // them neighbours.
        var (left, right) = (new Button { X = -700, Y = -100 }, new Button { X = 700, Y = 100 });
        m_Canvas.Add(new Element { Anchor = Anchor.Fill, Children = [left, right] });
        AssertLeads(right, Key.Left, right);
    }

    [Fact]
    public void Tabs_far_above_a_row_arent_beside_it()
    {
        // The nearer tab is 300 to the left but 700 up, so the way there is more up than left.
        var row = new Button { Position = new Vector2(700, -300), Size = new Vector2(100) };
        m_Canvas.Add(new Element
        {
            Anchor = Anchor.Fill,
            Children =
            [
                row,
                new Button { Position = new Vector2(400, 400), Size = new Vector2(100) },
                new Button { Position = new Vector2(0, 400), Size = new Vector2(100) },
            ],
        });
        AssertLeads(row, Key.Left, row);
    }

    [Fact]
    public void A_window_also_covers_what_reaches_out_of_the_screen_behind_it()
    {
        // Spans 700 to 1260 and so lies to the right of the other button. The window is added
        // later and fills the canvas, which must rule this button out.
        m_Canvas.Add(new Button { X = 980, Size = new Vector2(560, 600) });
        var last = new Button { X = 300 };
        m_Canvas.Add(new Element { Anchor = Anchor.Fill, CatchesPointers = true, Children = [last] });
        AssertLeads(last, Key.Right, last);
    }

    [Fact]
    public void Who_comes_to_a_list_reaches_a_row_before_the_buttons_in_it()
    {
        var (upper, lower) = (new Button { X = 400, Size = new Vector2(100, 60) }, new Button { X = 400, Size = new Vector2(100, 60) });
        var row = new Button { Y = -50, Size = new Vector2(1000, 90), Children = [lower] };
        m_Canvas.Add(new ScrollView
        {
            Size = new Vector2(1000, 200), Children = [new Button { Y = 50, Size = new Vector2(1000, 90), Children = [upper] }, row],
        });
        // Stands almost straight below the small button in the lower row (420 against 400), yet
        // the row around it has to win. From inside a row, Up then goes to the small button in the
        // next row, not to a row itself.
        var below = m_Canvas.Add(new Button { Position = new Vector2(420, -300) });
        AssertLeads(below, Key.Up, row);
        AssertLeads(lower, Key.Up, upper);
    }

    [Fact]
    public void A_list_is_entered_from_above_and_below_wherever_in_its_rows_the_buttons_stand()
    {
        var (upper, lower) = (new Button { X = 250, Y = 50, Size = new Vector2(100, 60) }, new Button { X = 250, Y = -50, Size = new Vector2(100, 60) });
        // The tab spans -300 to -100 and the buttons in the list 200 to 300, so they share no
        // column. The list spans -300 to 300 and does lie below the tab, which is what lets Down
        // enter it at the nearer row.
        var tab = m_Canvas.Add(new Button { Position = new Vector2(-200, 150), Size = new Vector2(200, 60) });
        m_Canvas.Add(new ScrollView { Size = new Vector2(600, 200), Children = [upper, lower] });
        var below = m_Canvas.Add(new Button { Position = new Vector2(-200, -300), Size = new Vector2(100) });
        AssertLeads(tab, Key.Down, upper);
        AssertLeads(below, Key.Up, lower);
    }

    [Fact]
    public void What_stands_above_the_end_of_a_wide_button_isnt_beside_it()
    {
        var wide = m_Canvas.Add(new Button { Size = new Vector2(600, 100) });
        // Its centre is right of the wide button's, but it spans 210 to 290 and so stays within
        // the wide one's end at 300. That makes it a neighbour above, and a nearer one than the
        // button at Y = 350.
        var above = m_Canvas.Add(new Button { Position = new Vector2(250, 200), Size = new Vector2(80) });
        m_Canvas.Add(new Button { Position = new Vector2(0, 350), Size = new Vector2(80) });
        AssertLeads(wide, Key.Right, wide);
        AssertLeads(wide, Key.Up, above);
    }

    [Fact]
    public void A_wide_row_above_a_small_button_isnt_beside_it()
    {
        var small = m_Canvas.Add(new Button { X = -190, Size = new Vector2(350, 90) });
        // Starts at -365 like the small button but ends at 365 instead of -15. Reaching further
        // right mustn't make it a neighbour, even though the real one begins only at 825.
        m_Canvas.Add(new Button { Y = 110, Size = new Vector2(730, 90) });
        var beside = m_Canvas.Add(new Button { X = 1000, Size = new Vector2(350, 90) });
        AssertLeads(small, Key.Right, beside);
    }

    [Fact]
    public void A_row_can_be_walked_across_its_gaps()
    {
        var right = m_Canvas.Add(new Button { X = 600 });
        var left = m_Canvas.Add(new Button { X = -600 });
        // Nearer than the button at the other end, but 200 lower; staying in the row counts for
        // more than the shorter way.
        m_Canvas.Add(new Button { X = 400, Y = -200 });
        AssertLeads(right, Key.PadLeft, left);
    }

    [Fact]
    public void A_wide_row_is_reached_from_above_and_below_its_ends()
    {
        var above = m_Canvas.Add(new Button { X = 700, Y = 300 });
        // Its centre is 700 to the side of the other two and only 300 or 450 up or down. They
        // still stand over its width, -950 to 950, so the distance between centres mustn't decide.
        var row = m_Canvas.Add(new Button { Size = new Vector2(1900, 300) });
        var below = m_Canvas.Add(new Button { X = 700, Y = -450 });
        AssertLeads(above, Key.Down, row);
        AssertLeads(below, Key.Up, row);
    }

    [Fact]
    public void What_only_touches_a_column_isnt_in_it()
    {
        var (upper, lower) = (new Button { Y = 130, Size = new Vector2(100) }, new Button { Size = new Vector2(100) });
        m_Canvas.Add(upper);
        m_Canvas.Add(lower);
        // Where the sizes follow from the window's, they are never exact.
        m_Canvas.Add(new Button { Position = new Vector2(99.99f, 10), Size = new Vector2(100) });
        AssertLeads(lower, Key.Up, upper);
    }

    /// <summary>
    /// Passing the same element twice states that the key leads nowhere and the focus stays.
    /// </summary>
    private void AssertLeads(Element from, Key key, Element to)
    {
        m_Host.Step();
        Focus.Set(from);
        m_Hand.Type(key);
        Assert.Equal(to, Focus.Current);
    }
}

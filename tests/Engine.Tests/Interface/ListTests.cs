using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Interface;

public sealed class ListTests
{
    private readonly GameHost m_Host = new(seed: 1);
    private readonly Canvas m_Canvas = new();
    private readonly Hand m_Hand;

    public ListTests()
    {
        m_Hand = new Hand(m_Host);
        Scene.Current.Add(m_Canvas.Object);
    }

    [Fact]
    public void A_row_takes_its_children_in_and_follows_their_changes()
    {
        var (first, second) = (new Element { Size = new Vector2(100, 40) }, new Element { Size = new Vector2(60, 80) });
        var row = m_Canvas.Add(new Row { Spacing = 10, Padding = new Edges(5), Children = [first, second] });
        m_Host.Step();
        Assert.Equal(new Vector2(180, 90), row.Size);
        first.Shown = false;
        row.Arrange();
        Assert.Equal(new Vector2(70, 90), row.Size);
        second.Y += 7;
        m_Host.Step();
        Assert.Equal(-45 + 7, second.Y);
    }

    [Fact]
    public void A_dragged_view_glides_on_and_comes_back_from_beyond_its_end()
    {
        var clicks = 0;
        var row = new Button { Dock = Anchor.TopLeft, Size = new Vector2(400, 90), OnClick = () => clicks++ };
        var view = m_Canvas.Add(new ScrollView
        {
            Size = new Vector2(400), Content = new Element { Dock = Anchor.TopLeft, Size = new Vector2(400, 1000), Children = [row] },
        });
        m_Host.Step();
        m_Hand.Drag(view, new Vector2(0, 150), new Vector2(0, 190));
        var released = view.Offset.Y;
        m_Host.Step(60);
        Assert.True(view.Offset.Y > released);
        view.ScrollTo(new Vector2(0, 900), 0);
        m_Host.Step(120);
        Assert.Equal(600, view.Offset.Y);
        Assert.Equal(0, clicks);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(16)]
    public void A_flick_carries_as_far_with_a_mouse_that_reports_more_often(int reportsInFrame)
    {
        var list = m_Canvas.Add(new ScrollView
        {
            Size = new Vector2(400), Content = new Element { Dock = Anchor.TopLeft, Size = new Vector2(400, 5000) },
        });
        var pages = m_Canvas.Add(new Carousel { X = 600, Size = new Vector2(400), PageWidth = 500, Pages = [new(), new()] });
        m_Host.Step();
        Flick(list, new Vector2(0, 30));
        Flick(pages, new Vector2(-30, 0));
        m_Host.Step(300);
        Assert.InRange(list.Offset.Y, 600, 700);
        Assert.Equal(1, pages.Page);

        void Flick(Element element, Vector2 wayInFrame)
        {
            m_Hand.Press(element);
            for (var i = 1; i <= 6 * reportsInFrame; i++)
            {
                var place = element.ToScreen(wayInFrame * i / reportsInFrame);
                Input.Send(new InputEvent(InputKind.PointerMove, Position: place));
                if (i % reportsInFrame == 0) m_Host.Step();
            }

            m_Hand.Release(element, wayInFrame * 6);
        }
    }

    [Fact]
    public void A_press_on_a_gliding_list_stops_it_and_chooses_nothing()
    {
        var clicks = 0;
        var view = m_Canvas.Add(new ScrollView
        {
            Size = new Vector2(400), Content = new Button { Dock = Anchor.TopLeft, Size = new Vector2(400, 3000), OnClick = () => clicks++ },
        });
        m_Host.Step();
        m_Hand.Drag(view, new Vector2(0, -150), new Vector2(0, 150));
        m_Host.Step(5);
        m_Hand.Click(view);
        var caught = view.Offset;
        m_Host.Step(20);
        Assert.Equal((caught, 0), (view.Offset, clicks));
        m_Hand.Click(view);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_list_goes_as_far_as_the_wheel_was_turned_however_quickly()
    {
        var view = m_Canvas.Add(new ScrollView
        {
            Size = new Vector2(400), Content = new Element { Dock = Anchor.TopLeft, Size = new Vector2(400, 3000) },
        });
        Point(view);
        Turn(0, -1);
        m_Host.Step(60);
        var step = view.Offset.Y;
        for (var i = 0; i < 4; i++) Turn(0, -1);
        m_Host.Step(60);
        Assert.Equal(5 * step, view.Offset.Y, 0.01f);
    }

    [Fact]
    public void Each_notch_of_the_wheel_turns_a_page_and_so_does_a_whole_swipe_over_a_touchpad()
    {
        var pages = m_Canvas.Add(new Carousel { Size = new Vector2(400), Pages = [new(), new(), new(), new(), new(), new()] });
        Point(pages);
        Turn(0, -1);
        Turn(0, -1);
        Assert.Equal(2, pages.Page);
        foreach (var part in (float[])[0.2f, 0.9f, 1, 0.6f, 0.1f]) Turn(part, 0);
        Assert.Equal(3, pages.Page);
        m_Host.Step(30);
        Turn(-0.3f, 0);
        Assert.Equal(2, pages.Page);
    }

    [Fact]
    public void A_gamepads_stick_leads_from_button_to_button_and_on_while_it_is_held()
    {
        Button[] buttons = [.. Enumerable.Range(0, 9).Select(i => m_Canvas.Add(new Button { Y = 400 - 100 * i }))];
        m_Host.Step();
        Focus.Set(buttons[0]);
        Input.SetAxis(PadAxis.LeftY, -0.9f);
        m_Host.Step(20);
        Assert.Equal(buttons[1], Focus.Current);
        m_Host.Step(20);
        Input.SetAxis(PadAxis.LeftY, 0.1f);
        m_Host.Step(60);
        Assert.Equal(buttons[4], Focus.Current);
    }

    [Fact]
    public void A_stick_that_trembles_between_two_directions_keeps_to_the_first()
    {
        var from = m_Canvas.Add(new Button());
        var right = m_Canvas.Add(new Button { X = 400 });
        m_Canvas.Add(new Button { Position = new Vector2(400, 300) });
        m_Host.Step();
        Focus.Set(from);
        foreach (var up in (float[])[0.6f, 0.75f, 0.65f, 0.75f])
        {
            Input.SetAxis(PadAxis.LeftX, 0.7f);
            Input.SetAxis(PadAxis.LeftY, up);
            m_Host.Step(2);
        }

        Assert.Equal(right, Focus.Current);
    }

    [Fact]
    public void A_key_that_is_still_held_from_the_last_screen_doesnt_walk_through_the_next()
    {
        var above = m_Canvas.Add(new Button { Y = 200 });
        var suggested = m_Canvas.Add(new Button());
        Input.Send(new InputEvent(InputKind.KeyDown, Key.Up));
        m_Host.Step();
        Focus.Suggest(suggested);
        Input.Send(new InputEvent(InputKind.KeyRepeat, Key.Up));
        m_Host.Step();
        Assert.Equal(suggested, Focus.Current);
        m_Hand.Type(Key.Up);
        Assert.Equal(above, Focus.Current);
    }

    [Fact]
    public void Keys_walk_on_to_what_a_list_has_scrolled_out_of_sight()
    {
        Button[] buttons = [.. Enumerable.Range(0, 8).Select(_ => new Button { Anchor = Anchor.Top, Y = -50, Size = new Vector2(300, 40) })];
        var below = m_Canvas.Add(new Button { Y = -400 });
        var list = m_Canvas.Add(new ScrollView
        {
            Size = new Vector2(400),
            Content = new Column
            {
                Dock = Anchor.TopLeft, Children = [.. buttons.Select(button => new Element { Size = new Vector2(400, 150), Children = [button] })],
            },
        });
        m_Host.Step();
        foreach (var button in buttons)
        {
            m_Hand.Type(Key.Down);
            m_Host.Step(20);
            Assert.Equal(button, Focus.Current);
        }

        // The last one is completely visible.
        Assert.Equal(list.MostOffset.Y, list.Offset.Y, 0.01f);
        m_Hand.Type(Key.Down);
        Assert.Equal(below, Focus.Current);
    }

    [Fact]
    public void Keys_go_on_from_what_the_wheel_has_scrolled_away_and_press_it_only_once_it_is_seen()
    {
        var clicks = 0;
        Button[] buttons = [.. Enumerable.Range(0, 8).Select(_ => new Button { Size = new Vector2(400, 150), OnClick = () => clicks++ })];
        m_Canvas.Add(new Button { Position = new Vector2(-800, 400) });
        var list = m_Canvas.Add(new ScrollView
        {
            Size = new Vector2(400), Content = new Column { Dock = Anchor.TopLeft, Children = [.. buttons] },
        });
        m_Host.Step();
        Focus.Set(buttons[0]);
        ScrollToEnd();
        m_Hand.Type(Key.Enter);
        m_Host.Step(20);
        Assert.Equal((buttons[0], 0, 0), (Focus.Current, clicks, list.Offset.Y));
        m_Hand.Type(Key.Enter);
        Assert.Equal(1, clicks);
        ScrollToEnd();
        m_Hand.Type(Key.Down);
        Assert.Equal(buttons[1], Focus.Current);

        void ScrollToEnd()
        {
            list.Offset = list.MostOffset;
            m_Host.Step();
        }
    }

    [Fact]
    public void A_held_key_walks_to_the_end_of_a_recycled_list_and_only_another_press_leaves_it()
    {
        var below = m_Canvas.Add(new Button { Y = -210 });
        var list = m_Canvas.Add(new RecycledList
        {
            Size = new Vector2(400, 300), Step = 100, Count = 20, CreateCell = () => new Button { Size = new Vector2(400, 100) },
            ShowCell = (cell, index) => ((Button)cell).Text = $"{index}",
        });
        m_Host.Step();
        Focus.Set(list.CellOf(0));
        Input.Send(new InputEvent(InputKind.KeyDown, Key.Down));
        for (var row = 1; row < 20; row++)
        {
            m_Host.Step(2);
            Assert.Equal($"{row}", (Focus.Current as Button)?.Text);
            // On a slow computer, several come at once.
            for (var i = 0; i < 3; i++) Input.Send(new InputEvent(InputKind.KeyRepeat, Key.Down));
        }

        m_Host.Step(2);
        Assert.Equal("19", (Focus.Current as Button)?.Text);
        m_Hand.Type(Key.Down);
        Assert.Equal(below, Focus.Current);
    }

    [Fact]
    public void A_list_whose_entries_have_changed_stays_where_it_is_and_so_does_the_mark()
    {
        var list = m_Canvas.Add(new RecycledList
        {
            Size = new Vector2(400, 300), Step = 100, Count = 20, CreateCell = () => new Button { Size = new Vector2(400, 100) },
            ShowCell = (cell, index) => ((Button)cell).Text = $"{index}",
        });
        m_Host.Step();
        list.Offset = new Vector2(0, 1050);
        m_Host.Step();
        for (var row = 10; row < 14; row++)
        {
            Focus.Set(list.CellOf(row));
            m_Host.Step();
            list.Refill();
            list.Count++;
            list.MoveMark(row);
            m_Host.Step();
            Assert.Equal((1050, $"{row}"), (list.Offset.Y, (Focus.Current as Button)?.Text));
        }

        list.Count = 5;
        Assert.Equal(200, list.Offset.Y);
    }

    [Fact]
    public void A_recycled_list_scrolls_on_while_its_entries_are_updated()
    {
        var list = m_Canvas.Add(new RecycledList
        {
            Size = new Vector2(400, 300), Step = 100, Count = 20, CreateCell = () => new Label { Size = new Vector2(400, 100) },
            ShowCell = (cell, index) => ((Label)cell).Text = $"{index}",
        });
        Point(list);
        Turn(0, -1);
        list.Refill();
        m_Host.Step(30);
        Assert.Equal(120, list.Offset.Y, 0.01f);
    }

    [Fact]
    public void Keys_go_on_at_the_near_end_of_a_recycled_list_that_the_wheel_has_scrolled()
    {
        var list = m_Canvas.Add(new RecycledList
        {
            Size = new Vector2(400, 300), Step = 100, Count = 20, CreateCell = () => new Button { Size = new Vector2(400, 100) },
            ShowCell = (cell, index) => ((Button)cell).Text = $"{index}",
        });
        m_Host.Step();
        m_Hand.Type(Key.Down);
        m_Host.Step(30);
        for (var i = 0; i < 8; i++)
        {
            list.Offset += new Vector2(0, 70);
            m_Host.Step();
        }

        m_Hand.Type(Key.Down);
        Assert.Equal("5", (Focus.Current as Button)?.Text);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(20)]
    public void Keys_stay_at_the_same_button_when_the_last_row_has_gone(int rows)
    {
        var list = m_Canvas.Add(new RecycledList
        {
            Size = new Vector2(400, 300), Step = 100, Count = rows, ShowCell = (cell, index) => cell.Children[0].Name = $"Claim {index}",
            CreateCell = () => new Button { Size = new Vector2(400, 100), Children = [new Button { X = 150, Size = new Vector2(80, 60) }] },
        });
        m_Host.Step();
        list.Offset = list.MostOffset;
        m_Host.Step();
        m_Hand.Type(Key.Down);
        Focus.Set(list.CellOf(rows - 1)!.Children[0]);
        m_Host.Step();
        list.Count--;
        m_Host.Step(2);
        Assert.Equal($"Claim {rows - 2}", Focus.Current?.Name);
    }

    [Fact]
    public void A_carousel_rests_on_a_page()
    {
        var carousel = m_Canvas.Add(new Carousel { Size = new Vector2(800, 300), PageWidth = 400 });
        for (var i = 0; i < 4; i++) carousel.AddPage(new Element { Size = new Vector2(380, 300) });
        m_Host.Step();
        m_Hand.Drag(carousel, new Vector2(200, 0), new Vector2(-100, 0));
        m_Host.Step(30);
        Assert.Equal(400, carousel.Offset.X, 0.01f);
        m_Hand.Drag(carousel, new Vector2(0, 0), new Vector2(60, 0), frames: 60);
        m_Host.Step(30);
        Assert.Equal((1, 400), (carousel.Page, MathF.Round(carousel.Offset.X, 2)));
    }

    [Fact]
    public void A_recycled_list_without_end_needs_few_cells_and_goes_both_ways()
    {
        var made = 0;
        var list = m_Canvas.Add(new RecycledList
        {
            Size = new Vector2(400, 300), Step = 100, Count = -1, Exists = index => index is >= -2 and < 1000,
            CreateCell = () => new Label { Name = $"{made++}", Size = new Vector2(400, 100) },
            ShowCell = (cell, index) => ((Label)cell).Text = $"{index}",
        });
        m_Host.Step();
        Assert.Equal("0", ((Label)list.CellOf(0)!).Text);
        list.ScrollTo(new Vector2(0, 5050), 0);
        m_Host.Step();
        Assert.Equal("51", ((Label)list.CellOf(51)!).Text);
        Assert.Null(list.CellOf(0));
        list.Refill(0);
        Point(list);
        for (var i = 0; i < 5; i++) Turn(0, -1);
        m_Host.Step(30);
        Assert.Equal(600, list.Offset.Y, 0.01f);
        list.Refill(0);
        list.ScrollTo(new Vector2(0, -500), 0);
        m_Host.Step(120);
        Assert.Equal(-200, list.Offset.Y);
        Assert.InRange(made, 3, 6);
    }

    [Fact]
    public void An_item_dropped_elsewhere_changes_the_order()
    {
        var moves = new List<(int, int)>();
        var list = m_Canvas.Add(new ReorderableList { Step = new Vector2(300, 100) });
        var items = Enumerable.Range(0, 4).Select(i => new Element { Size = new Vector2(300, 90) }).ToList();
        foreach (var item in items) list.AddItem(item);
        list.Reordered += (from, to) => moves.Add((from, to));
        m_Host.Step();
        m_Hand.Drag(items[0], Vector2.Zero, new Vector2(0, -210));
        Assert.Equal([(0, 2)], moves);
        Assert.Equal([items[1], items[2], items[0], items[3]], list.Items);
        list.CanDrag = false;
        m_Hand.Drag(items[3], Vector2.Zero, new Vector2(0, 210));
        Assert.Single(moves);
    }

    private void Point(Element element)
    {
        m_Host.Step();
        Input.Send(new InputEvent(InputKind.PointerMove, Position: element.ToScreen(Vector2.Zero)));
        m_Host.Step();
    }

    private void Turn(float right, float up)
    {
        Input.Send(new InputEvent(InputKind.Wheel, Position: new Vector2(right, up)));
        m_Host.Step(2);
    }
}

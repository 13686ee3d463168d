/*
 * Drives text fields through simulated input and reads back their text, the focus or the number of
 * submissions. A field has to be on a canvas in the current scene, and a frame is run before it is
 * clicked or focused. Hand does whole clicks and key strokes, while Input.Send sends single events
 * where a key must stay down or several must fall into one frame. The last test needs no field and
 * checks the names shown for keys.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Interface;

public sealed class TextFieldTests
{
    private readonly GameHost m_Host = new(seed: 1);

    [Fact]
    public void Typing_selecting_and_pasting_change_the_text()
    {
        var canvas = new Canvas();
        Scene.Current.Add(canvas.Object);
        var field = canvas.Add(new TextField { MostChars = 8 });
        var hand = new Hand(m_Host);
        m_Host.Step();
        hand.Click(field);
        hand.Enter("Mira");
        // Left puts the caret between "r" and "a", so Backspace takes the "r" and not the last
        // letter.
        hand.Type(Key.Left);
        hand.Type(Key.Backspace);
        Assert.Equal("Mia", field.Text);

        // Control stays down until its KeyUp further on, so the A, X and V in between are
        // shortcuts: mark all, cut, paste.
        Input.Send(new InputEvent(InputKind.KeyDown, Key.LeftControl));
        hand.Type(Key.A);
        hand.Type(Key.X);
        Assert.Equal("", field.Text);
        hand.Type(Key.V);
        hand.Type(Key.V);
        // Two pastes make six chars; of the third "Mia" only "Mi" fits into the eight.
        hand.Type(Key.V);
        Assert.Equal("MiaMiaMi", field.Text);

        // The right Alt key, with which some layouts write further letters, presses Control too.
        Input.Send(new InputEvent(InputKind.KeyDown, Key.RightAlt));
        // Control is still down here. If Alt didn't cancel the shortcuts, these two keys would
        // mark and cut the whole text.
        hand.Type(Key.A);
        hand.Type(Key.X);
        Input.Send(new InputEvent(InputKind.KeyUp, Key.RightAlt));
        Assert.Equal("MiaMiaMi", field.Text);

        Input.Send(new InputEvent(InputKind.KeyUp, Key.LeftControl));
        hand.Type(Key.Backspace);
        // A quick shortcut begins and ends within one frame.
        Input.Send(new InputEvent(InputKind.KeyDown, Key.LeftControl));
        Input.Send(new InputEvent(InputKind.KeyDown, Key.V));
        Input.Send(new InputEvent(InputKind.KeyUp, Key.LeftControl));
        // By the end of this frame Control is up again, so the paste works only if its state is
        // followed event by event. One place is free, hence a single "M".
        m_Host.Step();
        Assert.Equal("MiaMiaMM", field.Text);
        hand.Type(Key.Backspace);
        // The emoji takes two chars and only one is free. It is refused whole, as half of it would
        // be a broken character.
        hand.Enter("👍");
        Assert.Equal("MiaMiaM", field.Text);

        // What is pasted or typed over itself isn't marked any more.
        field.MarkAll();
        hand.Enter("MiaMiaM");
        // Were the text still marked, this "a" would replace it all instead of being added.
        hand.Enter("a");
        Assert.Equal("MiaMiaMa", field.Text);
    }

    /// <summary>
    /// Letters are counted as the reader sees them, not as chars: a flag or a family is one. In the
    /// first case the two leading spaces don't count, as "Mira Mir" alone makes eight. In the
    /// second the camel would be the ninth.
    /// </summary>
    [Theory]
    [InlineData("  Mira Mirabella", "  Mira Mir")]
    [InlineData("🇵🇹👩🏽‍🚀🚗🏁🔥🎉🇩🇪👨‍👩‍👧🐫", "🇵🇹👩🏽‍🚀🚗🏁🔥🎉🇩🇪👨‍👩‍👧")]
    public void A_field_takes_no_more_letters_than_it_has_room_for(string pasted, string taken)
    {
        var canvas = new Canvas();
        Scene.Current.Add(canvas.Object);
        var field = canvas.Add(new TextField { MostLetters = 8 });
        var hand = new Hand(m_Host);
        m_Host.Step();
        hand.Click(field);
        hand.Enter(pasted);
        hand.Enter(" ");
        Assert.Equal(taken, field.Text);
    }

    [Theory]
    [InlineData("🇵🇹")]
    [InlineData("👩🏽‍🚀")]
    [InlineData("e\u0301")]
    public void Backspace_takes_away_a_whole_letter(string letter)
    {
        var canvas = new Canvas();
        Scene.Current.Add(canvas.Object);
        var field = canvas.Add(new TextField());
        var hand = new Hand(m_Host);
        m_Host.Step();
        hand.Click(field);
        // Entered twice, so that taking too little and taking too much both show. Two flags are
        // four code points in a row, of which the last two have to go together.
        hand.Enter(letter + letter);
        hand.Type(Key.Backspace);
        Assert.Equal(letter, field.Text);
    }

    [Fact]
    public void A_held_enter_key_submits_a_text_only_once()
    {
        var (canvas, submitted) = (new Canvas(), 0);
        Scene.Current.Add(canvas.Object);
        var field = canvas.Add(new TextField());
        field.Submitted += _ => submitted++;
        m_Host.Step();
        Focus.Set(field);
        Input.Send(new InputEvent(InputKind.KeyDown, Key.Enter));
        // Comes in the same frame as the KeyDown, and must not submit again.
        Input.Send(new InputEvent(InputKind.KeyRepeat, Key.Enter));
        m_Host.Step();
        Assert.Equal(1, submitted);
    }

    [Fact]
    public void The_tab_key_goes_from_field_to_field()
    {
        var canvas = new Canvas();
        Scene.Current.Add(canvas.Object);
        var password = canvas.Add(new TextField { Y = -100, IsSecret = true });
        var name = canvas.Add(new TextField { Y = 100 });
        var hand = new Hand(m_Host);
        m_Host.Step();
        hand.Click(name);
        hand.Enter("Mira");
        hand.Type(Key.Tab);
        hand.Enter("secret");
        hand.Type(Key.Tab);
        // Tab has come back to the first field. The "!" lands after "Mira", so the return doesn't
        // leave the old text marked to be typed over.
        hand.Enter("!");
        Assert.Equal(("Mira!", "secret"), (name.Text, password.Text));
    }

    [Theory]
    [InlineData(Key.PadDown)]
    [InlineData(Key.PadEast)]
    public void A_gamepad_leaves_a_field_as_the_keyboard_does(Key way)
    {
        var canvas = new Canvas();
        Scene.Current.Add(canvas.Object);
        var field = canvas.Add(new TextField { Y = 100 });
        var button = canvas.Add(new Button { Y = -100, Size = new Vector2(200, 80) });
        m_Host.Step();
        Focus.Set(field);
        new Hand(m_Host).Type(way);
        // Down moves on to the button below, while PadEast leaves the field with nothing focused.
        Assert.Equal(way == Key.PadDown ? button : null, Focus.Current);
    }

    [Fact]
    public void Keys_are_known_by_what_the_players_keyboard_says()
    {
        Assert.Equal("Q", KeyNames.Own("Q"));
        KeyNames.Read = key => key == Key.Q ? "A" : key == Key.A ? "Q" : $"{key}";
        // Only names that stand for a key Read renames change: "Q" becomes "A", while "Esc" and
        // the arrow come back as they were.
        Assert.Equal(("A", "E", "Esc", "\u2191"), (KeyNames.Own("Q"), KeyNames.Own("E"), KeyNames.Own("Esc"), KeyNames.Own("\u2191")));
    }
}

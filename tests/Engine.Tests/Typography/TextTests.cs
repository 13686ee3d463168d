/*
 * Tests how text is prepared and laid out: reading direction, tags, line breaks, digit widths and
 * the caret. The lower steps are called directly with strings, while the layout tests compare
 * measured widths with each other instead of with fixed numbers, so they don't depend on the exact
 * measures of a font.
 */
using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Tests.Typography;

public sealed class TextTests
{
    private static readonly TextFormat m_Format = new(28);

    /// <summary>
    /// There is one digit per UTF-16 character: even levels run left to right and odd ones right to
    /// left. In the second case the Hebrew text sets the base level 1, and the number and the Latin
    /// word within it get 2. In the last one the isolating marks keep the level 1 around them.
    /// </summary>
    [Theory]
    [InlineData("plain 12,5 km", "0000000000000", 0)]
    [InlineData("\u05D0\u05D1 12 ab", "11122122", 1)]
    [InlineData("a (\u05D0) b", "0001000", 0)]
    [InlineData("\u0627\u0628 \u2068286 km\u2069", "11112222221", 1)]
    public void Characters_run_in_the_direction_of_their_script(string text, string expected, int direction)
    {
        var levels = new byte[text.Length];
        Assert.Equal(direction, BidiLevels.Resolve(text, levels));
        Assert.Equal(expected, string.Concat(levels));
    }

    /// <summary>
    /// Tags that can be read vanish from the plain text, and a sprite leaves the single character
    /// U+FFFC in its place. An unknown tag stays visible as text.
    /// </summary>
    [Theory]
    [InlineData("<color=#FFC20B>12</color> coins", "12 coins", 2)]
    [InlineData("stray</color> end", "stray end", 1)]
    [InlineData("a < b and {0}", "a < b and {0}", 1)]
    [InlineData("<color=red>open", "open", 1)]
    [InlineData("<sprite=\"QzAtlas\" index=2>5", "\uFFFC5", 2)]
    [InlineData("<unknown>x", "<unknown>x", 1)]
    public void Broken_tags_never_hide_a_text(string text, string plain, int spans)
    {
        var rich = RichText.Read(text, 28);
        Assert.Equal(plain, rich.Plain);
        Assert.Equal(spans, rich.Spans.Count);
    }

    [Fact]
    public void A_name_from_outside_is_shown_as_it_stands()
    {
        var layout = Texts.Lay(RichText.Escape("<color=red>me"), m_Format);
        // Word joiners (U+2060) can't be seen, so they are taken out before the comparison.
        Assert.Equal("<color=red>me", layout.Text.Replace("\u2060", ""));
    }

    [Fact]
    public void Lines_break_at_words_and_the_last_one_says_that_more_follows()
    {
        const string text = "The quick brown fox jumps over the lazy dog";
        var whole = Texts.Lay(text, m_Format);
        var wrapped = Texts.Lay(text, m_Format with { WrapsAt = whole.Width / 3 });
        // Words don't fill the lines exactly, so a third of the width needs more than three lines.
        Assert.InRange(wrapped.LineCount, 4, 5);
        Assert.True(wrapped.Width <= whole.Width / 3);
        var cut = Texts.Lay(text, m_Format with { WrapsAt = whole.Width / 3, MaxLines = 2 });
        Assert.Equal(2, cut.LineCount);
        Assert.True(cut.Width <= whole.Width / 3 + 0.1f);
    }

    [Theory]
    [InlineData("Quitter Duneshift ? Oui !", "Quitter |Duneshift ? |Oui !")]
    [InlineData("Sous « Cadeaux » : 50 %", "Sous |« Cadeaux » : |50 %")]
    [InlineData("En «Regalos» (12)", "En |«Regalos» |(12)")]
    public void No_line_begins_with_a_mark_that_stands_apart_from_its_word(string text, string expected) =>
        Assert.Equal(expected, string.Concat(text.Select((letter, i) => i > 0 && LineBreaks.IsAllowedBefore(text, i) ? $"|{letter}" : $"{letter}")));

    [Fact]
    public void Digits_are_equally_wide_and_thousands_stand_apart()
    {
        Assert.Equal(Texts.Lay("1111", m_Format).Width, Texts.Lay("8080", m_Format).Width, 0.01f);
        var grouped = m_Format with { GroupsDigits = true };
        Assert.True(Texts.Lay("1111", grouped).Width > Texts.Lay("1111", m_Format).Width + 2);
        // Digits after a decimal point and the port of an address are not grouped, so their width
        // stays the same.
        foreach (var text in new[] { "0.1234", "home:5080" }) Assert.Equal(Texts.Lay(text, m_Format).Width, Texts.Lay(text, grouped).Width);
    }

    [Fact]
    public void The_caret_stands_where_the_next_letter_goes()
    {
        var latin = Texts.Lay("abc", m_Format);
        Assert.Equal((0, latin.Width), (latin.CaretAt(0), latin.CaretAt(3)));
        var hebrew = Texts.Lay("\u05D0\u05D1\u05D2", m_Format);
        // Hebrew begins at the right edge, so the first caret is at the full width and the last at
        // 0.
        Assert.Equal((hebrew.Width, 0), (hebrew.CaretAt(0), hebrew.CaretAt(3)));
        Assert.Equal(1, latin.IndexAt(latin.CaretAt(1) + 1));
    }
}

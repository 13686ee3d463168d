using System.Globalization;
using System.Text;

namespace Duneshift.Engine.Typography;

/// <summary>
/// Parses the tags of a text: &lt;color=#FFC20B&gt; or &lt;color=yellow&gt;, &lt;size=40&gt; or &lt;size=120%&gt;,
/// &lt;sprite="NAME" index=2&gt;, &lt;shake&gt; and {size}, each with its closing tag. Unclosed tags apply to the end, surplus
/// closing tags are dropped, and anything that isn't a valid tag stays in the text.
/// </summary>
public sealed class RichText
{
    private const char Placeholder = '\uFFFC';

    private readonly StringBuilder m_Plain = new();
    private readonly List<TextSpan> m_Spans = [new TextSpan(0)];
    private readonly Stack<Color?> m_Colors = new();
    private readonly Stack<float> m_Sizes = new();
    private readonly float m_BaseSize;
    private TextEffect m_Effect;

    private RichText(string text, float baseSize)
    {
        m_BaseSize = baseSize;
        var i = 0;
        while (i < text.Length)
        {
            if (text[i] is '<' or '{' && ReadTag(text, i) is > 0 and var length)
            {
                i += length;
                continue;
            }

            m_Plain.Append(text[i++]);
        }
    }

    /// <summary>The text without its tags. A picture counts as one character.</summary>
    internal string Plain => m_Plain.ToString();

    internal IReadOnlyList<TextSpan> Spans => m_Spans;

    /// <summary>Escapes text from outside, such as a player's name, so that it is shown exactly as it is.</summary>
    public static string Escape(string text) =>
        // A zero-width joiner after the bracket keeps it from being parsed as a tag.
        text.AsSpan().IndexOfAny('<', '{') < 0 ? text : text.Replace("<", "<\u2060").Replace("{", "{\u2060");

    internal static RichText Read(string text, float baseSize) => new(text, baseSize);

    /// <summary>Reads the tag at this place and returns its length, or 0 if it isn't a valid tag.</summary>
    private int ReadTag(string text, int start)
    {
        var end = text.IndexOf(text[start] == '<' ? '>' : '}', start);
        if (end < 0 || end - start > 80) return 0;
        var tag = text.AsSpan(start + 1, end - start - 1).Trim();
        return (text[start] == '<' ? Apply(tag) : ApplyBrace(tag)) ? end - start + 1 : 0;
    }

    private bool ApplyBrace(ReadOnlySpan<char> tag)
    {
        switch (tag)
        {
            case "size": Change(TextEffect.Swell); return true;
            case "/size": Change(TextEffect.None); return true;
            default: return false;
        }
    }

    private bool Apply(ReadOnlySpan<char> tag)
    {
        if (tag.StartsWith("color=", StringComparison.OrdinalIgnoreCase))
        {
            if (ReadColor(tag[6..].Trim('"')) is not { } color) return false;
            m_Colors.Push(color);
        }
        else if (tag.StartsWith("size=", StringComparison.OrdinalIgnoreCase))
        {
            var value = tag[5..].Trim('"');
            var isShare = value.EndsWith("%");
            if (!float.TryParse(value.TrimEnd('%'), CultureInfo.InvariantCulture, out var size) || size <= 0) return false;
            m_Sizes.Push(isShare ? size / 100 : size / m_BaseSize);
        }
        else if (tag.StartsWith("sprite", StringComparison.OrdinalIgnoreCase))
        {
            AddPicture(tag);
            return true;
        }
        else
        {
            switch (tag)
            {
                case "/color": m_Colors.TryPop(out _); break;
                case "/size": m_Sizes.TryPop(out _); break;
                case "shake": m_Effect = TextEffect.Shake; break;
                case "/shake": m_Effect = TextEffect.None; break;
                default: return false;
            }
        }

        BeginSpan();
        return true;
    }

    private void Change(TextEffect effect)
    {
        m_Effect = effect;
        BeginSpan();
    }

    private void AddPicture(ReadOnlySpan<char> tag)
    {
        var atlas = Value(tag, "sprite=");
        _ = int.TryParse(Value(tag, "index="), out var index);
        BeginSpan(new InlinePicture(atlas.ToString(), index));
        m_Plain.Append(Placeholder);
        BeginSpan();
    }

    private static ReadOnlySpan<char> Value(ReadOnlySpan<char> tag, string name)
    {
        var start = tag.IndexOf(name, StringComparison.OrdinalIgnoreCase);
        if (start < 0) return [];
        var value = tag[(start + name.Length)..];
        if (value.StartsWith("\""))
        {
            value = value[1..];
            var quote = value.IndexOf('"');
            return quote < 0 ? value : value[..quote];
        }

        var space = value.IndexOf(' ');
        return space < 0 ? value : value[..space];
    }

    private void BeginSpan(InlinePicture? picture = null)
    {
        var color = m_Colors.TryPeek(out var known) ? known : null;
        var span = new TextSpan(m_Plain.Length, color, m_Sizes.TryPeek(out var scale) ? scale : 1, m_Effect, picture);
        // A span without any change would only split words for nothing.
        if (m_Spans[^1] with { Start = span.Start } == span) return;
        if (m_Spans[^1].Start == span.Start) m_Spans[^1] = span;
        else m_Spans.Add(span);
    }

    private static Color? ReadColor(ReadOnlySpan<char> value) => value switch
    {
        "white" => Color.White,
        "black" => Color.Black,
        "red" => new Color(255, 0, 0),
        "green" => new Color(0, 128, 0),
        "blue" => new Color(0, 0, 255),
        "yellow" => new Color(255, 194, 11),
        "orange" => new Color(255, 165, 0),
        _ => Color.TryParse(value, out var color) ? color : null,
    };
}

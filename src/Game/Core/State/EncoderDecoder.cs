/*
 * Turns texts, numbers and lists into scrambled text for storage and back. Encoding first makes
 * the text pure ASCII where needed and then passes it with the key to XOREncoderDecoder; decoding
 * takes the same steps in reverse. The typed methods only convert to and from text and leave the
 * rest to Encode and Decode.
 */
using System.Globalization;
using System.Text;

namespace Duneshift.Game.Core.State;

/// <summary>Scrambles stored values. Those that can't be read give the caller's default.</summary>
public static class EncoderDecoder
{
    /// <summary>Marks a text with characters beyond ASCII, each written as a percent sign and four digits.</summary>
    private const char EscapeMark = '\u0001';

    /// <summary>
    /// Both directions must use the same key, so a change would affect values that are already
    /// stored.
    /// </summary>
    private static readonly string m_Key = "d4x" + "7rn2w9k";

    public static string Encode(string? data) =>
        string.IsNullOrEmpty(data) ? "" : XOREncoderDecoder.Encode(Escape(data), m_Key);

    public static string Decode(string? data, string otherwise)
    {
        if (string.IsNullOrEmpty(data)) return otherwise;
        try
        {
            var text = Unescape(XOREncoderDecoder.Decode(data, m_Key));
            return text.Length == 0 ? otherwise : text;
        }
        catch (FormatException)
        {
            return otherwise;
        }
    }

    public static string EncodeInt(int value) => Encode(value.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// An unreadable value arrives from Decode as an empty text, which fails to parse and so gives
    /// the default.
    /// </summary>
    public static int DecodeInt(string? text, int otherwise) =>
        int.TryParse(Decode(text, ""), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static string EncodeFloat(float value) => Encode(value.ToString(CultureInfo.InvariantCulture));

    public static float DecodeFloat(string? text, float otherwise) =>
        float.TryParse(Decode(text, ""), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static string EncodeListString(IEnumerable<string> list) => Encode(string.Join(';', list));

    /// <summary>
    /// Empty entries are dropped: "a;;b" gives two. Entries mustn't contain a semicolon themselves,
    /// as it would split them.
    /// </summary>
    public static List<string> DecodeListString(string? text) =>
        [.. Decode(text, "").Split(';', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>
    /// The percent sign is escaped too, or Unescape would take it for the start of a code: "é5%"
    /// becomes the mark and "%00E95%0025".
    /// </summary>
    private static string Escape(string text)
    {
        if (Ascii.IsValid(text)) return text;
        var escaped = new StringBuilder().Append(EscapeMark);
        foreach (var c in text)
            if (c is '%' or > '~') escaped.Append(CultureInfo.InvariantCulture, $"%{(int)c:X4}");
            else escaped.Append(c);
        return escaped.ToString();
    }

    private static string Unescape(string text)
    {
        // Without the mark nothing was escaped, so a percent sign here is an ordinary character.
        if (!text.StartsWith(EscapeMark)) return text;
        var plain = new StringBuilder();
        for (var i = 1; i < text.Length; i++)
        {
            if (text[i] != '%')
            {
                plain.Append(text[i]);
                continue;
            }

            // Decode catches this exception, like the one for digits that aren't hexadecimal, and
            // returns the default.
            if (i + 4 >= text.Length) throw new FormatException("The text ends within a character.");
            plain.Append((char)ushort.Parse(text.AsSpan(i + 1, 4), NumberStyles.HexNumber, CultureInfo.InvariantCulture));
            // Skips the four digits; the loop's own step passes the percent sign.
            i += 4;
        }

        return plain.ToString();
    }
}

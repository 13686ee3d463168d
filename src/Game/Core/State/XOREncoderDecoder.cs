using System.Text;

namespace Duneshift.Game.Core.State;

/// <summary>
/// Scrambles text with a key, so that stored values aren't readable at a glance. This is no protection: the key is part of the
/// program.
/// </summary>
public static class XOREncoderDecoder
{
    private const string Alphabet = "q7VbN2xKf0WzLr5TjEy9GdPhU3mAsCo8RiXvQn4JtBk6HwZe1FuMSgDpYcIOal-_.";

    /// <summary>Writes two symbols for each character. Fails for characters above 255.</summary>
    public static string Encode(string data, string key)
    {
        var result = new StringBuilder(data.Length * 2);
        for (var i = 0; i < data.Length; i++)
        {
            var value = (data[i] ^ key[i % key.Length]) + key.Length;
            if (value > byte.MaxValue) throw new FormatException($"The character at {i} cannot be scrambled.");
            result.Append(Symbol(value >> 4, i * 2)).Append(Symbol(value & 15, i * 2 + 1));
        }

        return result.ToString();

        static char Symbol(int half, int place) => Alphabet[half * 4 + place % 4];
    }

    public static string Decode(string data, string key)
    {
        var result = new StringBuilder(data.Length / 2);
        for (var i = 0; i < data.Length / 2; i++)
        {
            var value = Half(data[i * 2], i * 2) << 4 | Half(data[i * 2 + 1], i * 2 + 1);
            result.Append((char)(key[i % key.Length] ^ (value - key.Length)));
        }

        return result.ToString();

        static int Half(char symbol, int place)
        {
            var half = (Alphabet.IndexOf(symbol) - place % 4) / 4;
            if (half > 15) throw new FormatException($"'{symbol}' is never written.");
            return Math.Max(half, 0);
        }
    }
}

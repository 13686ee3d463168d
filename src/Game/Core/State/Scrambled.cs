/*
 * Pairs the decoding and encoding functions of EncoderDecoder into StoredForm records, with which
 * a setting turns its text into a value and back. Flags are built on numbers and maps on lists, so
 * a change to those forms changes these too.
 */
namespace Duneshift.Game.Core.State;

/// <summary>Forms of stored values that are scrambled in the file.</summary>
internal static class Scrambled
{
    public static StoredForm<int> Number(int otherwise = 0) =>
        new(text => EncoderDecoder.DecodeInt(text, otherwise), EncoderDecoder.EncodeInt);

    public static StoredForm<float> Fraction(float otherwise) =>
        new(text => EncoderDecoder.DecodeFloat(text, otherwise), EncoderDecoder.EncodeFloat);

    /// <summary>
    /// Stored as 1 or 0; any other number reads as false.
    /// </summary>
    public static StoredForm<bool> Flag(bool otherwise = false) =>
        Number(otherwise ? 1 : 0).As(number => number == 1, flag => flag ? 1 : 0);

    public static StoredForm<string> Text(string otherwise) =>
        new(text => EncoderDecoder.Decode(text, otherwise), EncoderDecoder.Encode);

    public static StoredForm<List<string>> List() => new(EncoderDecoder.DecodeListString, EncoderDecoder.EncodeListString);

    public static StoredForm<Dictionary<string, string>> Map() => List().As(
        list =>
        {
            var map = new Dictionary<string, string>();
            // Prius=red becomes the pair Prius and red. An entry that lacks a name or a value is
            // skipped, and a later entry replaces an earlier one of the same name.
            foreach (var entry in list)
                if (entry.Split('=', StringSplitOptions.RemoveEmptyEntries) is [var name, var value, ..]) map[name] = value;
            return map;
        },
        map => [.. map.Select(entry => $"{entry.Key}={entry.Value}")]);
}

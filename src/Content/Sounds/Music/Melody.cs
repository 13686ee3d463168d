using System.Globalization;

namespace Duneshift.Content.Sounds.Music;

/// <summary>Melodies as text: "E5 0.5 1" is a note, its beat in the bar and its length in beats; "|" ends a bar.</summary>
internal static class Melody
{
    public static IEnumerable<(double Beat, int Note, double Length)> Read(string text)
    {
        var bar = 0;
        foreach (var part in text.Split('|'))
        {
            var words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            for (var i = 0; i + 2 < words.Length; i += 3) yield return (bar * 4 + Number(words[i + 1]), Pitch(words[i]), Number(words[i + 2]));
            bar++;
        }
    }

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    private static int Pitch(string name) =>
        "C D EF G A B".IndexOf(name[0]) + (name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0) + 12 * (name[^1] - '0' + 1);
}

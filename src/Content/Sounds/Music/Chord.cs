namespace Duneshift.Content.Sounds.Music;

/// <param name="Bass">The note below.</param>
/// <param name="Tones">Four tones in semitones above C; their octaves are chosen by <see cref="Voice"/>.</param>
internal sealed record Chord(int Bass, int[] Tones)
{
    private static readonly Dictionary<string, Chord> m_Named = new()
    {
        ["Fmaj9"] = new(41, [9, 0, 4, 7]), ["Em7"] = new(40, [7, 11, 2, 4]), ["Dm9"] = new(38, [5, 9, 0, 4]),
        ["Cmaj9"] = new(36, [4, 7, 11, 2]), ["G13"] = new(43, [5, 11, 4, 9]), ["Am9"] = new(45, [0, 4, 7, 11]),
        ["Gm9"] = new(43, [10, 2, 5, 9]), ["C13"] = new(36, [4, 10, 2, 9]), ["A7"] = new(45, [1, 7, 10, 4]),
        ["Fm6"] = new(41, [8, 0, 2, 7]), ["G"] = new(43, [11, 2, 4, 7]), ["C"] = new(36, [0, 4, 7, 2]),
        ["F"] = new(41, [0, 5, 9, 7]), ["Am"] = new(45, [0, 4, 9, 7]), ["Em"] = new(40, [7, 11, 4, 2]), ["G/B"] = new(47, [11, 2, 7, 4]),
    };

    public static Chord Named(string name) => m_Named[name];

    /// <summary>
    /// The tones in the octaves nearest to the last chord, as a player would choose them. Two tones a minor ninth apart sound
    /// harsh and are avoided.
    /// </summary>
    public int[] Voice(int[] last, int middle = 63)
    {
        int[] best = [];
        var lowestCost = double.MaxValue;
        for (var octaves = 0; octaves < 81; octaves++)
        {
            var hands = new int[4];
            for (int k = 0, rest = octaves; k < 4; k++, rest /= 3) hands[k] = 48 + Tones[k] + 12 * (rest % 3);
            Array.Sort(hands);
            var reach = hands[3] - hands[0];
            if (hands[0] < 52 || hands[3] > 77 || reach is > 16 or < 7 || hands[1] - hands[0] < 2) continue;
            var cost = 0.35 * Math.Abs(hands.Average() - middle) + Clashes(hands);
            if (last.Length == 4) cost += hands.Zip(last, (to, from) => Math.Abs(to - from)).Sum();
            if (cost < lowestCost) (lowestCost, best) = (cost, hands);
        }

        return best;
    }

    private static double Clashes(int[] hands)
    {
        var cost = 0.0;
        for (var i = 0; i < 4; i++)
            for (var j = i + 1; j < 4; j++)
                cost += (hands[j] - hands[i]) switch { 13 => 9, 1 => 2.5, _ => 0 };
        return cost;
    }
}

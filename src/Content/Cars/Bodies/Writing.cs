/*
 * Draws text as flat rectangles, one for each stroke. AddWriting looks up a character's strokes in
 * m_Letters and each stroke's middle and half size in m_Strokes, both for a letter of height 1,
 * then scales them and lays them out along the reading direction. A new character only needs an
 * entry in m_Letters.
 */
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>Letters made of straight strokes, for plates and signs that are only seen in passing.</summary>
internal static class Writing
{
    private const float Spacing = 1.08f;

    /// <summary>Half the distance between the upright strokes of a letter whose height is 1.</summary>
    private const float HalfWidth = 0.31f;

    /// <summary>
    /// Strokes extend this far beyond their center lines, so a letter is really 1.2 heights tall
    /// and up to 0.82 wide, which leaves 0.26 between wide neighbours.
    /// </summary>
    private const float HalfThickness = 0.1f;

    /// <summary>
    /// These three sizes have to stay above m_Strokes: static fields are initialized in the order
    /// of the text, and the table would otherwise copy zeros.
    /// </summary>
    private static readonly Vector2 m_Lying = new(HalfWidth + HalfThickness, HalfThickness);
    private static readonly Vector2 m_Upright = new(HalfThickness, 0.5f + HalfThickness);
    private static readonly Vector2 m_Short = new(HalfThickness, 0.25f + HalfThickness);

    /// <summary>Small letters are the upper and lower halves of the uprights on the left and right.</summary>
    private static readonly Dictionary<char, (Vector2 Middle, Vector2 Half)> m_Strokes = new()
    {
        ['T'] = (new Vector2(0, 0.5f), m_Lying), ['M'] = (Vector2.Zero, m_Lying), ['B'] = (new Vector2(0, -0.5f), m_Lying),
        ['L'] = (new Vector2(-HalfWidth, 0), m_Upright), ['C'] = (Vector2.Zero, m_Upright), ['R'] = (new Vector2(HalfWidth, 0), m_Upright),
        ['a'] = (new Vector2(-HalfWidth, 0.25f), m_Short), ['b'] = (new Vector2(HalfWidth, 0.25f), m_Short),
        ['c'] = (new Vector2(-HalfWidth, -0.25f), m_Short), ['d'] = (new Vector2(HalfWidth, -0.25f), m_Short),
    };

    /// <summary>
    /// Capitals and digits only, and not all capitals: a character without an entry, other than a
    /// space, makes AddWriting throw.
    /// </summary>
    private static readonly Dictionary<char, string> m_Letters = new()
    {
        ['0'] = "TBLR", ['1'] = "C", ['2'] = "TMBbc", ['3'] = "TMBR", ['4'] = "MaR", ['5'] = "TMBad", ['6'] = "TMBLd", ['7'] = "TR",
        ['8'] = "TMBLR", ['9'] = "TMBaR", ['A'] = "TMLR", ['B'] = "TMBLR", ['C'] = "TBL", ['E'] = "TMBL", ['F'] = "TML",
        ['H'] = "MLR", ['I'] = "C", ['L'] = "BL", ['M'] = "TLCR", ['O'] = "TBLR", ['P'] = "TMLb", ['S'] = "TMBad", ['T'] = "TC",
        ['U'] = "BLR", ['V'] = "BLR",
    };

    /// <param name="along">The reading direction.</param>
    public static void AddWriting(this MeshDraft draft, string text, Vector3 middle, Vector3 along, float height, Finish finish)
    {
        // The reading direction has to be level and of length 1, as it also scales the strokes.
        // Reading towards -x faces +z.
        var facing = Vector3.Cross(Vector3.UnitY, along);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == ' ') continue;
            // Centers the text: three characters stand at -1.08, 0 and 1.08 heights. Spaces keep
            // their place in the count.
            var letter = middle + along * ((i - (text.Length - 1) / 2f) * Spacing * height);
            foreach (var stroke in m_Letters[text[i]])
            {
                var (offset, half) = m_Strokes[stroke];
                var place = letter + (along * offset.X + Vector3.UnitY * offset.Y) * height;
                var (side, up) = (along * (half.X * height), Vector3.UnitY * (half.Y * height));
                draft.AddFlat(place - side - up, place - side + up, place + side + up, place + side - up, facing, finish);
            }
        }
    }
}

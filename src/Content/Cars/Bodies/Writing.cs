using Duneshift.Content.Modelling;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>Letters made of straight strokes, for plates and signs that are only seen in passing.</summary>
internal static class Writing
{
    private const float Spacing = 1.15f;
    private const float HalfWidth = 0.31f;
    private const float Thickness = 0.25f;

    /// <summary>The strokes of each letter: top, upper right, lower right, bottom, lower left, upper left, middle, and upright in the middle.</summary>
    private static readonly Dictionary<char, string> m_Letters = new()
    {
        ['0'] = "TRrBlL", ['1'] = "Cc", ['2'] = "TRMlB", ['3'] = "TRMrB", ['4'] = "LMRr", ['5'] = "TLMrB", ['6'] = "TLlBrM", ['7'] = "TRr",
        ['8'] = "TRrBlLM", ['9'] = "TLRMrB", ['A'] = "TRrlLM", ['B'] = "TRrBlLM", ['C'] = "TLlB", ['E'] = "TLMlB", ['F'] = "TLMl",
        ['H'] = "LlMRr", ['I'] = "Cc", ['L'] = "LlB", ['M'] = "TLlCRr", ['O'] = "TRrBlL", ['P'] = "TRMLl", ['S'] = "TLMrB", ['T'] = "TCc",
        ['U'] = "LlBrR", ['V'] = "LlBrR",
    };

    /// <param name="along">The reading direction.</param>
    public static void AddWriting(this MeshDraft draft, string text, Vector3 middle, Vector3 along, float height, Finish finish)
    {
        var facing = Vector3.Cross(Vector3.UnitY, along);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == ' ') continue;
            var letter = middle + along * ((i - (text.Length - 1) / 2f) * Spacing * height);
            foreach (var stroke in m_Letters[text[i]])
            {
                var (x, y, isUpright) = stroke switch
                {
                    'T' => (0, 0.5f, false), 'M' => (0, 0, false), 'B' => (0, -0.5f, false),
                    'L' => (-HalfWidth, 0.25f, true), 'l' => (-HalfWidth, -0.25f, true),
                    'C' => (0, 0.25f, true), 'c' => (0, -0.25f, true),
                    'R' => (HalfWidth, 0.25f, true), _ => (HalfWidth, -0.25f, true),
                };
                var place = letter + (along * x + Vector3.UnitY * y) * height;
                var side = along * ((isUpright ? Thickness / 2 : HalfWidth + Thickness / 2) * height);
                var up = Vector3.UnitY * ((isUpright ? 0.25f : Thickness / 2) * height);
                draft.AddFlat(place - side - up, place - side + up, place + side + up, place + side - up, facing, finish);
            }
        }
    }
}

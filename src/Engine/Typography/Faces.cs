using System.Text;
using SkiaSharp;

namespace Duneshift.Engine.Typography;

/// <summary>Chooses a font for each character: Inter, then the Noto font of its script, then whatever the system has.</summary>
internal static class Faces
{
    /// <summary>The font in the CJK collection with the simplified Chinese forms of shared ideographs.</summary>
    private const int IdeographForms = 2;

    private static readonly (string Regular, string Bold)[] m_Others =
    [
        ("NotoSans-Regular.ttf", "NotoSans-Bold.ttf"),
        ("NotoSansArabic-Regular.ttf", "NotoSansArabic-Bold.ttf"),
        ("NotoSansHebrew-Regular.ttf", "NotoSansHebrew-Bold.ttf"),
        ("NotoSansDevanagari-Regular.ttf", "NotoSansDevanagari-Bold.ttf"),
        ("NotoSansCJK-Regular.ttc", "NotoSansCJK-Bold.ttc"),
        ("NotoSansSymbols-Regular.ttf", "NotoSansSymbols-Bold.ttf"),
        ("NotoSansSymbols2-Regular.ttf", "NotoSansSymbols2-Regular.ttf"),
    ];

    private static readonly Dictionary<FontWeight, Face> m_Main = [];
    private static readonly Dictionary<(string File, int Index), Face?> m_Loaded = [];
    private static readonly Dictionary<(int Character, FontWeight Weight), Face?> m_SystemFaces = [];

    /// <summary>One face per font, so that an emoji of several characters, such as a flag, stays in one run.</summary>
    private static readonly Dictionary<(string Family, int Weight), Face?> m_SystemFonts = [];

    /// <summary>The font for a character. Marks, spaces and punctuation keep the run's current font if it has them.</summary>
    public static Face For(Rune character, FontWeight weight, Face? current)
    {
        if (current != null && Joins(character) && current.Has(character.Value) && !(current.IsColored && Rune.IsWhiteSpace(character))) return current;
        var main = Main(weight);
        if (IsInvisible(character)) return current ?? main;
        if (main.Has(character.Value)) return main;
        foreach (var (regular, bold) in m_Others)
        {
            var index = regular.StartsWith("NotoSansCJK", StringComparison.Ordinal) ? IdeographForms : 0;
            if (Load(weight >= FontWeight.Bold ? bold : regular, index) is { } face && face.Has(character.Value)) return face;
        }

        return SystemFace(character.Value, weight) ?? main;
    }

    private static Face Main(FontWeight weight)
    {
        if (!m_Main.TryGetValue(weight, out var face)) m_Main[weight] = face = InterFont.Face(weight);
        return face;
    }

    private static bool Joins(Rune character) => !Rune.IsLetterOrDigit(character) && !Rune.IsSymbol(character);

    /// <summary>Characters that only control the order or joining of letters. They are never drawn, so any font will do.</summary>
    private static bool IsInvisible(Rune character) =>
        character.Value is >= 0x200B and <= 0x200F or (>= 0x202A and <= 0x202E) or (>= 0x2060 and <= 0x2069) or 0x061C or 0xFEFF;

    private static Face? Load(string file, int index)
    {
        if (m_Loaded.TryGetValue((file, index), out var known)) return known;
        var path = FontFiles.Find(file);
        return m_Loaded[(file, index)] = path == null ? null : Face.FromFile(path, index);
    }

    private static Face? SystemFace(int character, FontWeight weight)
    {
        if (m_SystemFaces.TryGetValue((character, weight), out var known)) return known;
        using var style = new SKFontStyle((int)weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var typeface = SKFontManager.Default.MatchCharacter(null, style, ["en"], character);
        if (typeface == null) Log.Warning($"No font on this device has the character {new Rune(character)} (U+{character:X4}).");
        return m_SystemFaces[(character, weight)] = typeface == null ? null : SystemFont(typeface);
    }

    private static Face? SystemFont(SKTypeface typeface)
    {
        var font = (typeface.FamilyName, typeface.FontWeight);
        if (!m_SystemFonts.TryGetValue(font, out var face)) m_SystemFonts[font] = face = Face.FromTypeface(typeface);
        return face;
    }
}

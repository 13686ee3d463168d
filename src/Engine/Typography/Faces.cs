using System.Text;
using Duneshift.Engine.Hosting;
using SkiaSharp;

namespace Duneshift.Engine.Typography;

/// <summary>
/// The one chain of fonts: Inter, then Noto script by script, then whatever the system offers for a character.
/// </summary>
internal static class Faces
{
    private static readonly (string Regular, string Bold, string Package)[] m_Others =
    [
        ("NotoSans-Regular.ttf", "NotoSans-Bold.ttf", "fonts-noto-core"),
        ("NotoSansArabic-Regular.ttf", "NotoSansArabic-Bold.ttf", "fonts-noto-core"),
        ("NotoSansHebrew-Regular.ttf", "NotoSansHebrew-Bold.ttf", "fonts-noto-core"),
        ("NotoSansDevanagari-Regular.ttf", "NotoSansDevanagari-Bold.ttf", "fonts-noto-core"),
        ("NotoSansCJK-Regular.ttc", "NotoSansCJK-Bold.ttc", "fonts-noto-cjk"),
        ("NotoSansSymbols-Regular.ttf", "NotoSansSymbols-Bold.ttf", "fonts-noto-core"),
        ("NotoSansSymbols2-Regular.ttf", "NotoSansSymbols2-Regular.ttf", "fonts-noto-core"),
    ];

    private static readonly Dictionary<(string File, int Index), Face?> m_Loaded = [];
    private static readonly Dictionary<(int Character, FontWeight Weight), Face?> m_SystemFaces = [];
    private static readonly HashSet<string> m_Reported = [];

    static Faces() => HostReset.Register(() => Language = "en");

    /// <summary>The language whose forms shared ideographs take, such as "ko" or "zh".</summary>
    public static string Language { get; set; } = "en";

    /// <summary>The font for a character; one run keeps its font through marks, spaces and punctuation.</summary>
    /// <returns>Nothing when no font is installed at all; texts then stay out, and the game goes on.</returns>
    public static Face? For(Rune character, FontWeight weight, Face? current)
    {
        if (current != null && Joins(character) && current.Has(character.Value)) return current;
        var main = Main(weight);
        if (IsInvisible(character)) return current ?? main;
        if (main?.Has(character.Value) == true) return main;
        foreach (var (regular, bold, package) in m_Others)
        {
            var index = regular.StartsWith("NotoSansCJK", StringComparison.Ordinal) ? IdeographForms : 0;
            if (Load(weight >= FontWeight.Bold ? bold : regular, index, package) is { } face && face.Has(character.Value)) return face;
        }

        return SystemFace(character.Value, weight) ?? main;
    }

    private static Face? Main(FontWeight weight) =>
        Load($"Inter-{weight}.otf", 0, "fonts-inter")
        ?? Load(weight >= FontWeight.Bold ? "NotoSans-Bold.ttf" : "NotoSans-Regular.ttf", 0, "fonts-noto-core") ?? SystemFace(' ', weight);

    private static int IdeographForms => Language switch
    {
        "ja" => 0,
        "ko" => 1,
        "zh-TW" or "zh-HK" => 3,
        _ => 2,
    };

    private static bool Joins(Rune character) => !Rune.IsLetterOrDigit(character) && !Rune.IsSymbol(character);

    /// <summary>Marks for the order and the joining of letters are never drawn, so any font will do.</summary>
    private static bool IsInvisible(Rune character) =>
        character.Value is >= 0x200B and <= 0x200F or (>= 0x202A and <= 0x202E) or (>= 0x2060 and <= 0x2069) or 0x061C or 0xFEFF;

    private static Face? Load(string file, int index, string package)
    {
        if (m_Loaded.TryGetValue((file, index), out var known)) return known;
        var path = FontFiles.Find(file);
        var face = path == null ? null : Face.FromFile(path, index);
        if (face == null && m_Reported.Add(package))
            Log.Warning($"The font {file} is missing, so some text looks different. On Debian the package {package} brings it.");
        return m_Loaded[(file, index)] = face;
    }

    private static Face? SystemFace(int character, FontWeight weight)
    {
        if (m_SystemFaces.TryGetValue((character, weight), out var known)) return known;
        using var style = new SKFontStyle((int)weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var typeface = SKFontManager.Default.MatchCharacter(null, style, [Language], character);
        return m_SystemFaces[(character, weight)] = typeface == null ? null : Face.FromTypeface(typeface);
    }
}

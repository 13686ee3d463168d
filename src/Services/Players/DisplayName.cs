using System.Globalization;
using System.Text;

namespace Duneshift.Services.Players;

/// <summary>What players may call themselves.</summary>
internal static class DisplayName
{
    private const int Shortest = 3;
    private const int Longest = 15;

    /// <summary>The name in its one written form. It counts what is seen: a flag is one character, however many code it.</summary>
    public static string Check(string? wish)
    {
        var name = (wish ?? "").Trim().Normalize(NormalizationForm.FormC);
        var isInvisible = name.EnumerateRunes().All(rune => Rune.IsWhiteSpace(rune) || Rune.GetUnicodeCategory(rune) is UnicodeCategory.Format);
        if (isInvisible || name.Any(char.IsControl) || new StringInfo(name).LengthInTextElements is < Shortest or > Longest)
            throw Refusal.BadRequest("InvalidName", $"A name has {Shortest} to {Longest} visible characters");
        return name;
    }
}

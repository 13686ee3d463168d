using System.Text.RegularExpressions;

namespace Duneshift.Game.Core.Languages;

/// <summary>Texts write [race|races] where a word depends on a count.</summary>
public static partial class Plurals
{
    public static string Choose(string text, bool isOne) => Forms().Replace(text, isOne ? "$1" : "$2");

    [GeneratedRegex(@"\[([^\]|]*)\|([^\]]*)\]")]
    private static partial Regex Forms();
}

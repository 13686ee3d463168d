using System.Text.RegularExpressions;

namespace Duneshift.Game.Core.Languages;

/// <summary>Chooses between singular and plural: texts hold both, such as [race|races].</summary>
public static partial class Plurals
{
    public static string Choose(string text, bool isOne) => Forms().Replace(text, isOne ? "$1" : "$2");

    [GeneratedRegex(@"\[([^\]|]*)\|([^\]]*)\]")]
    private static partial Regex Forms();
}

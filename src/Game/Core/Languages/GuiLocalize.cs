using System.Globalization;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core;

/// <summary>Keeps a label's text in the player's language.</summary>
public sealed partial class GuiLocalize
{
    public enum CaseType
    {
        None,
        AllLower,
        AllUpper,
        TitleCase,
    }

    /// <summary>Changes the case by the rules of the current language.</summary>
    public static string ProcessCaseType(string value, CaseType caseType)
    {
        if (caseType == CaseType.None || value.Length == 0 || Localization.Instance.CurrentLanguage is not { Length: > 0 } name)
            return value;
        var culture = Enum.TryParse<LanguageSetting>(name, ignoreCase: true, out var language)
            ? LocalizationHelper.GetCultureInfo(language)
            : CultureInfo.InvariantCulture;
        return caseType switch
        {
            CaseType.AllUpper => value.ToUpper(culture),
            CaseType.AllLower => value.ToLower(culture),
            CaseType.TitleCase => string.Join(' ', value.Split(' ').Select(word =>
                word.Length == 0 ? word : char.ToUpper(word[0], culture) + word[1..].ToLower(culture))),
            _ => value,
        };
    }
}

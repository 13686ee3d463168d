/*
 * Static lookups map in both directions between culture names and the game's languages. A device's
 * name is first cut at "-" or "_", so "de-AT" is looked up as "de" and gives German. Only if that
 * part has no entry is the whole name of the current formatting culture, which may differ from the
 * display language, looked up instead, with English as the last resort. The opposite direction
 * gives the culture by which numbers and words are formatted.
 */
using System.Globalization;

namespace Duneshift.Game.Core.Languages;

/// <summary>Finds the game's language for that of a device, and the culture of a language.</summary>
public static class LocalizationHelper
{
    /// <summary>The device's languages by the first part of their culture's name.</summary>
    private static readonly Dictionary<string, LanguageSetting> m_DeviceLanguages = new()
    {
        ["ar"] = LanguageSetting.Arabic,
        ["da"] = LanguageSetting.Danish,
        ["de"] = LanguageSetting.German,
        ["en"] = LanguageSetting.English,
        ["es"] = LanguageSetting.Spanish,
        ["fr"] = LanguageSetting.French,
        ["he"] = LanguageSetting.Hebrew,
        ["hr"] = LanguageSetting.Serbian,
        ["hu"] = LanguageSetting.Hungarian,
        ["id"] = LanguageSetting.Indonesian,
        ["it"] = LanguageSetting.Italian,
        ["ko"] = LanguageSetting.Korean,
        ["nb"] = LanguageSetting.Norwegian,
        ["nl"] = LanguageSetting.Dutch,
        ["nn"] = LanguageSetting.Norwegian,
        ["no"] = LanguageSetting.Norwegian,
        ["pl"] = LanguageSetting.Polish,
        ["pt"] = LanguageSetting.Portuguese,
        ["ro"] = LanguageSetting.Romanian,
        ["ru"] = LanguageSetting.Russian,
        ["sr"] = LanguageSetting.Serbian,
        ["sv"] = LanguageSetting.Swedish,
        ["tr"] = LanguageSetting.Turkish,
        ["uk"] = LanguageSetting.Ukrainian,
        ["vi"] = LanguageSetting.Vietnamese,
        ["zh"] = LanguageSetting.Chinese,
    };

    /// <summary>
    /// Holds one culture per language. It must stay above the next table, which is built from it,
    /// because static fields are initialized in the order of their text.
    /// </summary>
    private static readonly Dictionary<LanguageSetting, string> m_Cultures = new()
    {
        [LanguageSetting.English] = "en-US",
        [LanguageSetting.French] = "fr-FR",
        [LanguageSetting.Spanish] = "es-ES",
        [LanguageSetting.Chinese] = "zh-CN",
        [LanguageSetting.Russian] = "ru-RU",
        [LanguageSetting.German] = "de-DE",
        [LanguageSetting.Arabic] = "ar-SA",
        [LanguageSetting.Hindi] = "hi-IN",
        [LanguageSetting.Indonesian] = "id-ID",
        [LanguageSetting.Italian] = "it-IT",
        [LanguageSetting.Turkish] = "tr-TR",
        [LanguageSetting.Portuguese] = "pt-BR",
        [LanguageSetting.Korean] = "ko-KR",
        [LanguageSetting.Polish] = "pl-PL",
        [LanguageSetting.Ukrainian] = "uk-UA",
        [LanguageSetting.Vietnamese] = "vi-VN",
        [LanguageSetting.Dutch] = "nl-NL",
        [LanguageSetting.Swedish] = "sv-SE",
        [LanguageSetting.Danish] = "da-DK",
        [LanguageSetting.Norwegian] = "nb-NO",
        [LanguageSetting.Hungarian] = "hu-HU",
        [LanguageSetting.Hebrew] = "he-IL",
        [LanguageSetting.Romanian] = "ro-RO",
        [LanguageSetting.Serbian] = "sr-Latn-RS",
    };

    /// <summary>
    /// Reverses the table above, so "fr-FR" leads to French. Apart from the name that is filtered
    /// out, two languages must not share a culture here: the constructor throws on a duplicate key,
    /// and the class could then not be used at all.
    /// </summary>
    private static readonly Dictionary<string, LanguageSetting> m_CultureNames =
        new Dictionary<string, LanguageSetting>(
            m_Cultures.Select(entry => KeyValuePair.Create(entry.Value, entry.Key)).Where(entry => entry.Key != "sr-Latn-RS"))
        {
            // Further names for languages that already have a culture above, which has room for
            // just one each.
            ["sr-Latn-CS"] = LanguageSetting.Serbian,
            ["zh-TW"] = LanguageSetting.Chinese,
            ["zh-HK"] = LanguageSetting.Chinese,
            ["zh-MO"] = LanguageSetting.Chinese,
            ["zh-SG"] = LanguageSetting.Chinese,
            ["zh-CHS"] = LanguageSetting.Chinese,
            ["zh-CHT"] = LanguageSetting.Chinese,
        };

    /// <summary>The device's language as the system names it, such as "de" or "de-AT".</summary>
    public static LanguageSetting SystemLanguageToLanguageSetting(string systemLanguage) =>
        m_DeviceLanguages.TryGetValue(systemLanguage.Split('-', '_')[0], out var language)
            ? language
            : CultureInfoToLanguageSetting(CultureInfo.CurrentCulture.Name);

    /// <summary>
    /// Compares the whole name, with case: "fr-FR" gives French, but "fr-CA" has no entry and gives
    /// English.
    /// </summary>
    public static LanguageSetting CultureInfoToLanguageSetting(string cultureName) =>
        m_CultureNames.GetValueOrDefault(cultureName, LanguageSetting.English);

    /// <summary>
    /// A value without an entry, such as LanguageSettingMax, gets the invariant culture instead of
    /// an exception. German gives "de-DE", whose decimal separator is a comma.
    /// </summary>
    public static CultureInfo GetCultureInfo(LanguageSetting language) =>
        m_Cultures.TryGetValue(language, out var name) ? CultureInfo.GetCultureInfo(name) : CultureInfo.InvariantCulture;
}

namespace Duneshift.Game.Core.Languages;

/// <summary>The game's languages. The last entry is their count.</summary>
public enum LanguageSetting
{
    English,
    French,
    Spanish,
    Chinese,
    Russian,
    German,
    Arabic,
    Hindi,
    Indonesian,
    Italian,
    Turkish,
    Portuguese,
    Korean,
    Polish,
    Ukrainian,
    Vietnamese,
    Dutch,
    Swedish,
    Danish,
    Norwegian,
    Hungarian,
    Hebrew,
    Romanian,
    Serbian,
    LanguageSettingMax,
}

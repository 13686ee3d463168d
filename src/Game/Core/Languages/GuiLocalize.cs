using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Languages;

/// <summary>Shows the text of its object, on the screen or in the world, in the player's language.</summary>
public sealed class GuiLocalize : Component, ILocalized
{
    public enum CaseType
    {
        None,
        AllLower,
        AllUpper,
        TitleCase,
    }

    public CaseType LocaleCase { get; set; }

    public string Key { get; set; } = "";

    /// <summary>What stands in the text's places.</summary>
    public object[] Values { get; set; } = [];

    /// <summary>A format in which "{0}" stands for the text.</summary>
    public string Format { get; set; } = "";

    /// <summary>Changes the case by the rules of the current language.</summary>
    public static string ProcessCaseType(string value, CaseType caseType)
    {
        if (caseType == CaseType.None || value.Length == 0 || string.IsNullOrEmpty(Localization.Instance.CurrentLanguage)) return value;
        var culture = Localization.Instance.Culture;
        return caseType switch
        {
            // The runtime leaves this letter as it is.
            CaseType.AllUpper => value.ToUpper(culture).Replace("ß", "SS", StringComparison.Ordinal),
            CaseType.AllLower => value.ToLower(culture),
            _ => string.Join(' ', value.Split(' ').Select(word =>
                word.Length == 0 ? word : char.ToUpper(word[0], culture) + word[1..].ToLower(culture))),
        };
    }

    public void OnLocalize()
    {
        var text = Key.Length == 0 ? "" : ProcessCaseType(Localization.Localize(Key), LocaleCase);
        if (Values.Length > 0) text = text.Fill(Values);
        if (text.Length > 0 && Format.Length > 0) text = Format.Fill(text);
        if (Get<IHasText>() is { } element) element.Text = text;
        else if (Get<WorldText>() is { } worldText) worldText.Text = text;
    }

    /// <summary>The first frame may be drawn before <see cref="OnStarted"/>.</summary>
    protected override void OnEnabled() => OnLocalize();

    /// <summary>Again, since a scene's first screen chooses the language only after its labels exist.</summary>
    protected override void OnStarted() => OnLocalize();
}

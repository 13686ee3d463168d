using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Languages;

public static class LocalizedTexts
{
    /// <summary>Writes values into a text's places, {0} and so on, by the rules of the current language.</summary>
    public static string Fill(this string text, params ReadOnlySpan<object?> values) =>
        string.Format(Localization.Instance.Culture, text, values);

    /// <summary>Lets an element show the text of a key, now and after each change of the language.</summary>
    /// <param name="element">A label or button; it may have shown another text before.</param>
    /// <param name="key">The text's key.</param>
    /// <param name="caseType">Its case.</param>
    /// <param name="values">What stands in the text's places.</param>
    public static T Localized<T>(
        this T element, string key, GuiLocalize.CaseType caseType = GuiLocalize.CaseType.None, params object[] values) where T : Element, IHasText
    {
        var text = element.Object.GetOrAdd<GuiLocalize>();
        (text.Key, text.LocaleCase, text.Values) = (key, caseType, values);
        text.OnLocalize();
        return element;
    }
}

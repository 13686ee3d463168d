using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Languages;

public static class LocalizedTexts
{
    /// <summary>Lets an element show the text of a key, now and after each change of the language.</summary>
    public static T Localized<T>(
        this T element, string key, GuiLocalize.CaseType caseType = GuiLocalize.CaseType.None, string format = "") where T : Element, IHasText
    {
        element.Object.Add<GuiLocalize>(text => (text.Key, text.LocaleCase, text.Format) = (key, caseType, format));
        return element;
    }
}

using System.Globalization;
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Languages;

/// <summary>Every text that the player reads, by key, in the current language.</summary>
public sealed class Localization : Manager<Localization>
{
    private readonly byte[]?[] m_Languages = new byte[(int)LanguageSetting.LanguageSettingMax][];
    private readonly List<SceneObject> m_Listeners = [];
    private readonly HashSet<string> m_Missing = [];
    private Dictionary<string, string> m_Dictionary = [];
    private string m_Language = "";

    /// <summary>Raised when another language was loaded and all components were updated.</summary>
    public event Action? LocalizeChanged;

    public IReadOnlyDictionary<string, string> CurrentDictionary => m_Dictionary;

    /// <summary>The name of a <see cref="LanguageSetting"/>. Setting one without a readable file has no effect.</summary>
    [NotTemplateData]
    public string CurrentLanguage
    {
        get => m_Language;
        set
        {
            if (value != m_Language) Change(value);
        }
    }

    /// <summary>The culture that formats words and numbers in the current language.</summary>
    public CultureInfo Culture => Enum.TryParse<LanguageSetting>(m_Language, ignoreCase: true, out var language)
        ? LocalizationHelper.GetCultureInfo(language)
        : CultureInfo.InvariantCulture;

    /// <summary>Whether there is a file of texts in the language.</summary>
    public static bool Has(LanguageSetting language) => PackLibrary.Load("texts")?.Has($"{language}.txt") == true;

    /// <summary>The text for the key, or the key itself when there is none.</summary>
    public static string Localize(string key) => Instance.Get(key);

    public static string Localize(string key, GuiLocalize.CaseType caseType) =>
        GuiLocalize.ProcessCaseType(Localize(key), caseType);

    public string Get(string key)
    {
        if (m_Dictionary.GetValueOrDefault(key) is { Length: > 0 } text) return text;
        // Some keys are built at run time, so that no search of the code finds a missing one.
        if (m_Dictionary.Count > 0 && key.StartsWith("ID_", StringComparison.Ordinal) && m_Missing.Add(key)) Log.Error($"There is no text {key}");
        return key;
    }

    /// <summary>From now on, updates every component on the object and below it when the language changes.</summary>
    public void AddListener(SceneObject listener) => m_Listeners.Add(listener);

    public void RemoveListener(SceneObject listener) => m_Listeners.Remove(listener);

    public void RemoveAllListeners() => m_Listeners.Clear();

    /// <summary>The player's own choice, else the language of the device, else English.</summary>
    public void ChooseLanguage()
    {
        var language = Registry.LanguageSetting
            ?? LocalizationHelper.SystemLanguageToLanguageSetting(CultureInfo.CurrentUICulture.Name);
        var supported = ResourceManager.Instance.GameResources.SupportedLanguages;
        CurrentLanguage = (supported.Contains(language) ? language : LanguageSetting.English).ToString();
    }

    protected override void OnCreated() => TextPictures.Register();

    private void Change(string name)
    {
        var slot = Enum.TryParse<LanguageSetting>(name, ignoreCase: true, out var language) ? (int)language : 0;
        if (slot < 0 || slot >= m_Languages.Length || (m_Languages[slot] ??= ReadFile(name)) is not { } file)
        {
            Log.Warning($"Language not found: {name}");
            return;
        }

        try
        {
            m_Dictionary = new ByteReader(file).ReadDictionary();
        }
        catch (FormatException fault)
        {
            Log.Error($"The texts of {name} cannot be read: {fault.Message}");
            return;
        }

        m_Language = ((LanguageSetting)slot).ToString();
        NumberLabel.Point = Culture.NumberFormat.NumberDecimalSeparator;
        m_Listeners.RemoveAll(listener => !listener.Alive);
        foreach (var listener in m_Listeners.ToArray())
        {
            foreach (var localized in listener.GetAllBelow<ILocalized>().ToArray()) localized.OnLocalize();
            // Some look their texts up only when they are drawn.
            foreach (var element in listener.GetAllBelow<Element>()) element.Touch();
        }

        LocalizeChanged?.Invoke();
    }

    private static byte[]? ReadFile(string name) =>
        PackLibrary.Load("texts") is { } texts && texts.Has($"{name}.txt") ? texts.Read($"{name}.txt") : null;
}

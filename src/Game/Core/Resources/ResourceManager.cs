using System.Globalization;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Resources;

/// <summary>Finds and formats shared content: icons, pictures, prices, seasonal materials.</summary>
public sealed class ResourceManager
{
    /// <summary>Former names of the standard shader, used in older packs.</summary>
    private static readonly string[] m_FormerStandardShaders = ["Mobile/Diffuse", "Custom/Corvane Standard"];

    private static readonly OnePerRun<ResourceManager> m_Instance = new(() => new ResourceManager());

    private ResourceManager() { }

    public static ResourceManager Instance => m_Instance.Value;

    public GameResources GameResources
    {
        get => field ??= DataAssets.Load<GameResources>("GameResources") ?? new GameResources();
        set;
    }

    /// <summary>Makes sure that the manager exists.</summary>
    public void Initialize() { }

    /// <summary>The icon of that name, else the default one.</summary>
    public Texture? GetIcon(string? name) =>
        name != null && PackLibrary.Load("icons") is { } icons && icons.Has($"{name}.png")
            ? icons.Texture(name)
            : GameResources.DefaultIcon;

    public Texture? GetWeatherIcon(Weather weather) => GetIcon(GameResources.WheaterIcons, (int)weather);

    public Texture? GetDayTimeIcon(DayStatus dayStatus) => GetIcon(GameResources.DayTimeIcons, (int)dayStatus);

    /// <summary>The picture of a currency pack; the smallest is number 1.</summary>
    public Texture FindGoldOrDiamondSprite(bool isGold, int packNumber) =>
        (isGold ? GameResources.GoldSprites : GameResources.DiamondSprites)[packNumber - 1];

    /// <summary>Passes a player's picture to the callback, or the default one if there is none at that address.</summary>
    public void GetProfilePicture(string? url, Action<Texture?>? callback, bool expire)
    {
        if (string.IsNullOrEmpty(url)) callback?.Invoke(GameResources.DefaultProfilePicture);
        else ImageCache.Instance.FetchFromUrl(url, callback, GameResources.DefaultProfilePicture, expire);
    }

    /// <summary>A price in few letters: 9999, 10K, 1.5M.</summary>
    public string ConvertKString(int price) => price switch
    {
        < 10_000 => price.ToString(CultureInfo.InvariantCulture),
        > 999_999 => string.Create(Localization.Instance.Culture, $"{price / 1_000_000f:#.0}M"),
        _ => string.Create(CultureInfo.InvariantCulture, $"{price / 1000}K"),
    };

    public LanguageSetting GetNextSupportedLanguage() => GetSupportedLanguage(1);

    public LanguageSetting GetPreviousSupportedLanguage() => GetSupportedLanguage(-1);

    /// <summary>Gives a material from an older pack the present standard shader.</summary>
    public void ApplyRuntimeShader(Material? material)
    {
        if (material != null && m_FormerStandardShaders.Contains(material.Shader)) material.Shader = "Standard";
    }

    public void ApplyRuntimeShaders(SceneObject parent)
    {
        foreach (var renderer in parent.GetAllBelow<Renderer>())
            foreach (var material in renderer.Materials) ApplyRuntimeShader(material);
    }

    public Material? GetRuntimeMaterial(string name) => GameResources.RuntimeMaterials.Find(material => material.Name == name);

    public void ApplyRuntimeMaterials(SceneObject parent) => ReplaceMaterials(parent, material => GetRuntimeMaterial(material.Name));

    /// <summary>Replaces all materials below an object with those of the season; those in the list glow.</summary>
    public void ApplyRuntimeSeasonalMaterials(SceneObject parent, Season season, List<string> emissiveList) =>
        ApplySeasonalMaterials(parent, season, emissiveList, GetRuntimeMaterial);

    /// <inheritdoc cref="ApplyRuntimeSeasonalMaterials"/>
    public static void ApplySeasonalMaterials(SceneObject parent, Season season, List<string> emissiveList, Func<string, Material?> find) =>
        ReplaceMaterials(parent, material =>
        {
            var name = Utility.GetMaterialSeasonalName(material.Name, season);
            if (string.IsNullOrEmpty(name) || find(name) is not { } seasonal) return null;
            Utility.SetMaterialEmission(seasonal, emissiveList.Contains(name));
            return seasonal;
        });

    private static void ReplaceMaterials(SceneObject parent, Func<Material, Material?> find)
    {
        foreach (var renderer in parent.GetAllBelow<Renderer>())
            renderer.Materials = [.. renderer.Materials.Select(material => material == null ? null! : find(material) ?? material)];
    }

    private Texture? GetIcon(List<Texture> icons, int index) =>
        index >= 0 && index < icons.Count ? icons[index] : GameResources.DefaultIcon;

    private LanguageSetting GetSupportedLanguage(int step)
    {
        var languages = GameResources.SupportedLanguages;
        var current = Enum.TryParse<LanguageSetting>(Localization.Instance.CurrentLanguage, out var language) ? language : 0;
        var index = languages.IndexOf(current);
        // If the current language isn't offered, begin at the nearer end of the list.
        if (index < 0 && step < 0) index = 0;
        return languages[Utility.Mod(index + step, languages.Count)];
    }
}

using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Core.Resources;

/// <summary>
/// Content that belongs to the whole game. The table names for each entry the pack and what to take from it, such as
/// "sounds/menu/Click"; it is read at its first use, and what the packs lack is absent here.
/// </summary>
public sealed class GameResources
{
    /// <summary>The languages to choose from: all that have a file of texts.</summary>
    public List<LanguageSetting> SupportedLanguages { get; set; } = [.. Enum.GetValues<LanguageSetting>().Where(Localization.Has)];

    /// <summary>The packs of the engines that cars choose from.</summary>
    public List<string> EngineSounds { get; set; } = [];

    /// <summary>Where each of the entries below is found.</summary>
    public Dictionary<string, JsonElement> Places { get; set; } = [];

    public SceneObject? RegistrationPlatePrefab => Model();

    public SceneObject? ArmsPrefab => Model();

    /// <summary>The driver, as seen from outside.</summary>
    public SceneObject? CharacterPrefab => Model();

    /// <summary>Where the driver stands while he is dressed.</summary>
    public SceneObject? CharacterStagePrefab => Model();

    public SceneObject? NitroEffectPrefab => Model();

    public SceneObject? SuperNitroEffectPrefab => Model();

    public SceneObject? FrontFarLightPrefab => Model();

    public SceneObject? BackLightPrefab => Model();

    public SceneObject? RainPrefab => Model();

    public SceneObject? SnowPrefab => Model();

    public SceneObject? CarTrailPrefab => Model();

    /// <summary>What cars mirror beside the sky; may be missing.</summary>
    public SceneObject? CarReflectionProbePrefab => Model();

    public SceneObject? CarSparksPrefab => Model();

    /// <summary>What flies up where the car has crashed into something.</summary>
    public SceneObject? CarImpactPrefab => Model();

    /// <summary>Flies around a car that was upgraded.</summary>
    public SceneObject? UpgradeParticle => Model();

    /// <summary>They take the place of those of the same name in delivered content.</summary>
    [JsonIgnore]
    public List<Material> RuntimeMaterials { get; } = [];

    public string UnlitShader { get; set; } = "Unlit";

    /// <summary>The soft shadows that lie under cars.</summary>
    [JsonIgnore]
    public Material CarShadowsMaterial { get; } = new("CarShadows", "SoftShadow") { Blend = BlendMode.Fade };

    /// <summary>The same under cars that come towards the player.</summary>
    [JsonIgnore]
    public Material CarShadowsFlippedMaterial { get; } = new("CarShadowsFlipped", "SoftShadow") { Blend = BlendMode.Fade };

    /// <summary>The driver as the profile screens show them, drawn anew all the time.</summary>
    [JsonIgnore]
    public RenderTexture CharacterProfileRender { get; } = new(768, 768, samples: 4);

    public Texture? DefaultProfilePicture => Picture();

    public Texture? DefaultIcon => Picture();

    /// <summary>Seen in the mirrors while their camera is off.</summary>
    public Texture? MirrorStaticTexture => Picture();

    public Sound? ClickSound => Sound();

    public Sound? MoneySound => Sound();

    public Sound? GoldSound => Sound();

    public Sound? DiamondSound => Sound();

    public Sound? DriftSound => Sound();

    public List<Texture> GoldSprites => Pictures();

    public List<Texture> DiamondSprites => Pictures();

    public List<Texture> CurrencySprites => Pictures();

    /// <summary>Rewards by their size.</summary>
    public List<Texture> GiftSprites => Pictures();

    /// <summary>By <see cref="Weather"/>.</summary>
    public List<Texture> WheaterIcons => Pictures();

    /// <summary>By <see cref="DayStatus"/>.</summary>
    public List<Texture> DayTimeIcons => Pictures();

    private SceneObject? Model([CallerMemberName] string entry = "") =>
        Find(entry, ".glb") is var (pack, name) ? pack.Model(name) : null;

    private Texture? Picture([CallerMemberName] string entry = "") =>
        Find(entry, ".png") is var (pack, name) ? pack.Texture(name) : null;

    private Sound? Sound([CallerMemberName] string entry = "") =>
        Find(entry, ".wav") is var (pack, name) ? pack.Sound(name) : null;

    private List<Texture> Pictures([CallerMemberName] string entry = "")
    {
        if (!Places.TryGetValue(entry, out var places) || places.ValueKind != JsonValueKind.Array) return [];
        var pictures = new List<Texture>();
        foreach (var place in places.EnumerateArray())
            if (Open(place.GetString(), ".png") is var (pack, name)) pictures.Add(pack.Texture(name));
        return pictures;
    }

    private (Pack Pack, string Name)? Find(string entry, string ending) =>
        Places.TryGetValue(entry, out var place) ? Open(place.GetString(), ending) : null;

    private static (Pack Pack, string Name)? Open(string? place, string ending)
    {
        if (place == null || place.LastIndexOf('/') is not (> 0 and var end)) return null;
        var name = place[(end + 1)..];
        return PackLibrary.Load(place[..end]) is { } pack && pack.Has(name + ending) ? (pack, name) : null;
    }
}

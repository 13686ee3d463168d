using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Core.Resources;

/// <summary>
/// Content that the whole game shares. The table names for each entry the pack and what to take from it, such as
/// "sounds/menu/Click". An entry is read at its first use, and null if its pack doesn't have it.
/// </summary>
public sealed class GameResources
{
    /// <summary>The languages to choose from: all that have a file of texts.</summary>
    public List<LanguageSetting> SupportedLanguages { get; set; } = [.. Enum.GetValues<LanguageSetting>().Where(Localization.Has)];

    /// <summary>The names of the packs with engine sounds, from which cars choose.</summary>
    public List<string> EngineSounds { get; set; } = [];

    /// <summary>The pack and name of each of the entries below.</summary>
    public Dictionary<string, JsonElement> Places { get; set; } = [];

    public SceneObject? RegistrationPlatePrefab => Model();

    public SceneObject? ArmsPrefab => Model();

    /// <summary>The driver, as seen from outside.</summary>
    public SceneObject? CharacterPrefab => Model();

    /// <summary>The stage on which the driver is dressed.</summary>
    public SceneObject? CharacterStagePrefab => Model();

    public SceneObject? NitroEffectPrefab => Model();

    public SceneObject? SuperNitroEffectPrefab => Model();

    public SceneObject? FrontFarLightPrefab => Model();

    public SceneObject? BackLightPrefab => Model();

    public SceneObject? RainPrefab => Model();

    public SceneObject? SnowPrefab => Model();

    public SceneObject? CarTrailPrefab => Model();

    /// <summary>The surroundings that cars reflect apart from the sky; may be missing.</summary>
    public SceneObject? CarReflectionProbePrefab => Model();

    public SceneObject? CarSparksPrefab => Model();

    /// <summary>Particles for the place of a crash.</summary>
    public SceneObject? CarImpactPrefab => Model();

    /// <summary>Particles around a car that was just upgraded.</summary>
    public SceneObject? UpgradeParticle => Model();

    /// <summary>Replace materials of the same name in downloaded content.</summary>
    [JsonIgnore]
    public List<Material> RuntimeMaterials { get; } = [];

    /// <summary>The driver on the profile screens, drawn again in every frame.</summary>
    [JsonIgnore]
    public RenderTexture CharacterProfileRender { get; } = new(768, 768, samples: 4);

    public Texture? DefaultProfilePicture => Picture();

    public Texture? DefaultIcon => Picture();

    public Sound? ClickSound => Sound();

    public Sound? MoneySound => Sound();

    public Sound? GoldSound => Sound();

    public Sound? DiamondSound => Sound();

    public Sound? DriftSound => Sound();

    public List<Texture> GoldSprites => Pictures();

    public List<Texture> DiamondSprites => Pictures();

    public List<Texture> CurrencySprites => Pictures();

    /// <summary>From small to large.</summary>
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

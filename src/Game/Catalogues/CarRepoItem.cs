using System.Text.Json.Serialization;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Catalogues;

/// <summary>A car of the catalogue. Its models are read from their pack when first asked for.</summary>
public sealed class CarRepoItem
{
    /// <summary>The key everywhere: in the inventory, and in lower case as the name of the car's pack.</summary>
    public string CarName { get; set; } = "";

    /// <summary>What players call it.</summary>
    public string Title { get; set; } = "";

    /// <summary>Stands for the car where it travels as a number.</summary>
    public int CarId { get; set; }

    /// <summary>For a variant, the name of its base car.</summary>
    public string Variant { get; set; } = "";

    public int Tier { get; set; }

    public bool StoreVisible { get; set; } = true;

    /// <summary>Offered to newcomers at the dealer.</summary>
    public bool TutorialCar { get; set; }

    /// <summary>The full model with its <see cref="Vehicles.GameCar"/>.</summary>
    [JsonIgnore]
    public SceneObject? Car => Content?.Model("Vehicle");

    /// <summary>The light model of an online opponent.</summary>
    [JsonIgnore]
    public SceneObject? CarNet => Content?.Model("VehicleNet");

    /// <summary>The pack of a car that did not come with the game.</summary>
    [JsonIgnore]
    public Pack? Delivered { get; set; }

    [JsonIgnore]
    public SceneObject? Wiper => PackLibrary.Load(PackName) is { } pack && pack.Has("Wiper.glb") ? pack.Model("Wiper") : null;

    /// <summary>Stands in for the car until its pack has arrived.</summary>
    [JsonIgnore]
    public SceneObject? Branda => PackLibrary.Load("branda")?.Model("Vehicle");

    [JsonIgnore]
    public Texture? CarIcon => PackLibrary.Load("caricons") is { } icons && icons.Has($"{CarName}.png") ? icons.Texture(CarName) : null;

    [JsonIgnore]
    public bool LoadedByRuntimeAsset { get; set; }

    [JsonIgnore]
    public bool Ready => PackLibrary.IsShipped(PackName) || Delivered.Exists();

    /// <summary>How much must come to the device before the car can be shown; nothing once it has.</summary>
    [JsonIgnore]
    public long MissingBytes => Ready || PackLibrary.IsOnDevice(PackName) ? 0 : PackLibrary.SizeOf(PackName);

    /// <summary>How much of it has come, 0 to 1; nothing while it is not on its way.</summary>
    [JsonIgnore]
    public float? Progress => AssetManager.ProgressOf(PackName);

    internal string PackName => CarName.ToLowerInvariant();

    private Pack? Content => PackLibrary.IsShipped(PackName) ? PackLibrary.Load(PackName) : Delivered.OrNone();

    public CarRepoItem Clone() => (CarRepoItem)MemberwiseClone();
}

using System.Text.Json.Serialization;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Catalogues;

/// <summary>A car of the catalogue. Its models are loaded from their pack at their first use.</summary>
public sealed class CarRepoItem
{
    /// <summary>The car's key, also in the inventory. In lower case, it is the name of the car's pack.</summary>
    public string CarName { get; set; } = "";

    /// <summary>The name that players see.</summary>
    public string Title { get; set; } = "";

    /// <summary>Identifies the car in network messages.</summary>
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

    /// <summary>The simpler model for online opponents.</summary>
    [JsonIgnore]
    public SceneObject? CarNet => Content?.Model("VehicleNet");

    /// <summary>The pack of a car that did not come with the game.</summary>
    [JsonIgnore]
    public Pack? Delivered { get; set; }

    [JsonIgnore]
    public SceneObject? Wiper => PackLibrary.Load(PackName) is { } pack && pack.Has("Wiper.glb") ? pack.Model("Wiper") : null;

    /// <summary>A placeholder, shown until the car's pack was downloaded.</summary>
    [JsonIgnore]
    public SceneObject? Branda => PackLibrary.Load("branda")?.Model("Vehicle");

    [JsonIgnore]
    public Texture? CarIcon => PackLibrary.Load("caricons") is { } icons && icons.Has($"{CarName}.png") ? icons.Texture(CarName) : null;

    [JsonIgnore]
    public bool LoadedByRuntimeAsset { get; set; }

    [JsonIgnore]
    public bool Ready => PackLibrary.IsShipped(PackName) || Delivered.Exists();

    /// <summary>The bytes that must be downloaded before the car can be shown; 0 if it is on the device.</summary>
    [JsonIgnore]
    public long MissingBytes => Ready || PackLibrary.IsOnDevice(PackName) ? 0 : PackLibrary.SizeOf(PackName);

    /// <summary>The progress of its download, 0 to 1; null if it isn't being downloaded.</summary>
    [JsonIgnore]
    public float? Progress => AssetManager.ProgressOf(PackName);

    internal string PackName => CarName.ToLowerInvariant();

    private Pack? Content => PackLibrary.IsShipped(PackName) ? PackLibrary.Load(PackName) : Delivered.OrNone();

    public CarRepoItem Clone() => (CarRepoItem)MemberwiseClone();
}

using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>What a model may tell the garage about itself.</summary>
public sealed partial class GameCar
{
    /// <summary>Ask for these where the services name no price.</summary>
    public int Price = -1;
    public int PriceDiamond = -1;
    public int PriceRewardedAd = -1;

    /// <summary>How near and how far the garage's camera goes; 0 leaves it to the garage.</summary>
    public float MinZoom;
    public float MaxZoom;

    /// <summary>Whether the player may choose its paint, and a skin for it.</summary>
    public bool Paintable = true;
    public bool Skinnable = true;

    /// <summary>The eyes of somebody who sits in the standing car.</summary>
    public SceneObject? GarageInsideView;

    /// <summary>Keeps the model's own springs in the garage.</summary>
    public bool UseOwnGarageWheelSettings;
}

using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>Settings of a car's model for the garage.</summary>
public sealed partial class GameCar
{
    /// <summary>Used if the services have no price.</summary>
    public int Price = -1;
    public int PriceDiamond = -1;
    public int PriceRewardedAd = -1;

    /// <summary>The least and greatest distance of the garage's camera; 0 for the garage's defaults.</summary>
    public float MinZoom;
    public float MaxZoom;

    /// <summary>Whether the player may choose its paint, and a skin for it.</summary>
    public bool Paintable = true;
    public bool Skinnable = true;

    /// <summary>The view from the driver's seat in the garage.</summary>
    public SceneObject? GarageInsideView;

    /// <summary>Keeps the model's own springs in the garage.</summary>
    public bool UseOwnGarageWheelSettings;
}

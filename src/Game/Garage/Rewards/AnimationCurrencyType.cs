namespace Duneshift.Game.Garage;

/// <summary>What flies through the garage, and to which counter.</summary>
public enum AnimationCurrencyType
{
    Cash,
    Diamond,
    Fuel,

    /// <summary>Fuel for the fuel screen's own counter.</summary>
    ShopFuel,
}

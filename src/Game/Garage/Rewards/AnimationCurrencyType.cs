namespace Duneshift.Game.Garage;

/// <summary>The kinds of rewards that fly to a counter.</summary>
public enum AnimationCurrencyType
{
    Cash,
    Diamond,
    Fuel,

    /// <summary>Fuel for the fuel screen's own counter.</summary>
    ShopFuel,
}

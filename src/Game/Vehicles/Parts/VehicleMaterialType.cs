namespace Duneshift.Game.Vehicles.Parts;

/// <summary>The part that a material slot of a car model plays.</summary>
public enum VehicleMaterialType
{
    /// <summary>Takes the car's own paint.</summary>
    Body,
    GlassGlossy,
    Standard,
    UnlitTexture,
    UnlitColor,
}

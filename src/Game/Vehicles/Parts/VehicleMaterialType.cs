namespace Duneshift.Game.Vehicles.Parts;

/// <summary>The types of material slots in a car model.</summary>
public enum VehicleMaterialType
{
    /// <summary>Takes the car's own paint.</summary>
    Body,
    GlassGlossy,
    Standard,
    UnlitTexture,
    UnlitColor,
}

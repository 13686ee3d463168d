namespace Duneshift.Game.Vehicles.Parts;

public sealed class MaterialSetting
{
    public VehicleMaterialType MaterialType;

    /// <summary>The slot in the renderer's materials.</summary>
    public int MaterialIndex;
}

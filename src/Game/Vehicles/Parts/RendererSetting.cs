using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Vehicles.Parts;

/// <summary>A renderer of a car model, with the types of its material slots.</summary>
public sealed class RendererSetting
{
    public Renderer? Renderer;
    public List<MaterialSetting> Materials = [];

    public bool Has(VehicleMaterialType type)
    {
        foreach (var setting in Materials)
            if (setting.MaterialType == type) return true;
        return false;
    }
}

using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles.Parts;

namespace Duneshift.Game.Vehicles;

/// <summary>The car's own paint, and the materials of its slots by their type.</summary>
public sealed partial class GameCar
{
    private Material? mInGameCarBodyColorMaterial;
    private Material? mInGarageCarBodyColorMaterial;

    /// <summary>Creates the paint and the plates, which each car has separately.</summary>
    private void PrepareLooks()
    {
        mInGarageCarBodyColorMaterial = new Material("Body", "Paint");
        mInGameCarBodyColorMaterial = new Material("Body", "Paint");
        Headlights = false;
        AssignRoles(InGarageRenderers, mInGarageCarBodyColorMaterial);
        AssignRoles(InGameRenderers, mInGameCarBodyColorMaterial);
        MeasureOutside();
        FindMirrorMaterial();
        mRegistrationPlates = RegistrationPlate.CreateAt(RegistrationPlates);
    }

    private static void AssignRoles(List<RendererSetting> settings, Material body)
    {
        foreach (var setting in settings)
        {
            if (!setting.Renderer.Exists()) continue;
            foreach (var slot in setting.Materials)
                if (slot.MaterialType == VehicleMaterialType.Body && slot.MaterialIndex < setting.Renderer.Materials.Length)
                    setting.Renderer.SetMaterial(slot.MaterialIndex, body);
        }
    }

    private void MeasureOutside()
    {
        foreach (var setting in InGarageRenderers)
        {
            if (!setting.Renderer.Exists() || !setting.Has(VehicleMaterialType.Body)) continue;
            if (setting.Renderer is not MeshRenderer { Mesh: { } mesh }) continue;
            var bounds = mesh.Bounds.Transform(setting.Renderer.Object.World);
            FrontOffset = MathF.Max(FrontOffset, bounds.Max.Z - Position.Z);
            RightOffset = MathF.Max(RightOffset, bounds.Max.X - Position.X);
            LeftOffset = MathF.Min(LeftOffset, bounds.Min.X - Position.X);
        }
    }
}

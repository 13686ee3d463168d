using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles.Parts;

namespace Duneshift.Game.Vehicles;

/// <summary>The light model that shows a car driven elsewhere.</summary>
public sealed class RemoteCar : Component
{
    public SceneObject? Body;
    public SceneObject? WheelFrontLeft;
    public SceneObject? WheelFrontRight;
    public SceneObject? WheelRearLeft;
    public SceneObject? WheelRearRight;
    public List<SceneObject> RegistrationPlates = [];
    public Renderer? Renderer;

    /// <summary>The slots of the main renderer that hold the brake lights and the paint.</summary>
    public int TargetBrakeMaterialIndexOnRenderer;
    public int TargetBodyColorMaterialIndexOnRenderer;

    /// <summary>Further renderers whose body slots wear the same paint.</summary>
    public List<RendererSetting> InGameExtensionParts = [];

    private List<RegistrationPlate> mRegistrationPlates = [];
    private Material? mBodyColorMaterial;

    /// <summary>The paint by which radars show the car, once it is known.</summary>
    public Color? Color { get; private set; }

    public void SetBodyColorInfo(ColorInfo color)
    {
        if (mBodyColorMaterial == null) return;
        GameCar.Paint(mBodyColorMaterial, color);
        Color = color.DefineIconColor ? color.IconColor : color.MainColor;
    }

    public void SetBodySkin(SkinInfo? skin)
    {
        if (mBodyColorMaterial == null) return;
        GameCar.Cover(mBodyColorMaterial, skin?.Texture ?? SkinManager.Instance.AlphaTexture, skin?.Tile ?? Vector2.One, skin?.Offset ?? default);
    }

    public void SetLicensePlate(string text)
    {
        foreach (var plate in mRegistrationPlates) plate.SetText(text);
    }

    protected override void OnCreated()
    {
        mRegistrationPlates = RegistrationPlate.CreateAt(RegistrationPlates);
        if (!Renderer.Exists() || TargetBodyColorMaterialIndexOnRenderer >= Renderer.Materials.Length) return;
        mBodyColorMaterial = Renderer.OwnMaterial(TargetBodyColorMaterialIndexOnRenderer);
        foreach (var setting in InGameExtensionParts)
            if (setting.Renderer.Exists())
                foreach (var slot in setting.Materials)
                    if (slot.MaterialType == VehicleMaterialType.Body) setting.Renderer.SetMaterial(slot.MaterialIndex, mBodyColorMaterial);
    }
}

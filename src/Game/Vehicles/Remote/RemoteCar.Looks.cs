using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles.Parts;

namespace Duneshift.Game.Vehicles.Remote;

/// <summary>The opponent's paint, skin and plates, and the visible effects of their driving.</summary>
public sealed partial class RemoteCar
{
    private const float HornRange = 140;

    /// <summary>Horns are made for this: drivers hear each other over their engines, though they are rarely side by side.</summary>
    private const float FullHornRange = 40;

    /// <summary>Below this opacity the plates are hidden, since they would seem to float.</summary>
    private const float LeastOpacityOfPlates = 0.5f;

    public List<SceneObject> RegistrationPlates = [];
    public Renderer? Renderer;

    /// <summary>The slots of the main renderer that hold the brake lights and the paint.</summary>
    public int TargetBrakeMaterialIndexOnRenderer;
    public int TargetBodyColorMaterialIndexOnRenderer;

    /// <summary>Further renderers whose body slots have the same paint.</summary>
    public List<RendererSetting> InGameExtensionParts = [];

    private List<RegistrationPlate> mRegistrationPlates = [];
    private Material? mBodyColorMaterial;
    private GhostLooks? m_Ghost;
    private NitroFlames? m_Nitro;
    private Impact? m_Impact;
    private SoundSource? m_HornSound;
    private bool mHornOld;

    /// <summary>The car's color on radars; null until it is known.</summary>
    public Color? Color { get; private set; }

    /// <summary>Whether the opponent has chosen this power-up, whose flames look different.</summary>
    [NotTemplateData]
    public bool SuperNitroActive { get; set; }

    /// <summary>Below 1, the car is transparent.</summary>
    [NotTemplateData]
    public float Opacity
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            m_Ghost?.Show(value);
            SetRegistrationVisibility(value > LeastOpacityOfPlates);
        }
    } = 1;

    public void SetBodyColorInfo(ColorInfo color)
    {
        m_NiceCar?.SetBodyColorInfo(color);
        if (mBodyColorMaterial == null) return;
        GameCar.Paint(mBodyColorMaterial, color);
        Color = color.DefineIconColor ? color.IconColor : color.MainColor;
    }

    public void SetBodySkin(SkinInfo? skin)
    {
        m_NiceCar?.SetBodySkin(skin);
        if (mBodyColorMaterial == null) return;
        GameCar.Cover(mBodyColorMaterial, skin?.Texture ?? SkinManager.Instance.AlphaTexture, skin?.Tile ?? Vector2.One, skin?.Offset ?? default);
    }

    public void SetLicensePlate(string text)
    {
        m_NiceCar?.SetLicensePlate(text);
        foreach (var plate in mRegistrationPlates) plate.SetText(text);
    }

    public void SetHorn(Sound? horn) =>
        m_HornSound = Object.Add<SoundSource>(source => (source.Sound, source.Range, source.FullRange) = (horn, HornRange, FullHornRange));

    /// <summary>Shows the effect of a crash.</summary>
    public void TakeBlow()
    {
        m_Impact ??= new Impact(Object, Layers.NetworkCar, size: 2.5f);
        m_Impact.Fly(new Vector3(0, 0.95f, FrontOffset));
    }

    /// <summary>Prepares the car for being transparent. Must be called after it got its paint.</summary>
    public void PrepareGhost()
    {
        m_Ghost = new GhostLooks(Body.OrNone() ?? Object);
        m_GhostBrakeMaterial = m_Ghost.CopyOf(mBrakeMaterial);
    }

    private void PrepareLooks()
    {
        mRegistrationPlates = RegistrationPlate.CreateAt(RegistrationPlates);
        if (!Renderer.Exists()) return;
        mBrakeMaterial = OwnMaterial(Renderer, TargetBrakeMaterialIndexOnRenderer);
        mBodyColorMaterial = OwnMaterial(Renderer, TargetBodyColorMaterialIndexOnRenderer);
        if (mBodyColorMaterial == null) return;
        foreach (var setting in InGameExtensionParts)
            if (setting.Renderer.Exists())
                foreach (var slot in setting.Materials)
                    if (slot.MaterialType == VehicleMaterialType.Body) setting.Renderer.SetMaterial(slot.MaterialIndex, mBodyColorMaterial);
    }

    private static Material? OwnMaterial(Renderer renderer, int slot) =>
        slot >= 0 && slot < renderer.Materials.Length ? renderer.OwnMaterial(slot) : null;

    private void SetRegistrationVisibility(bool visible)
    {
        foreach (var plate in mRegistrationPlates)
            if (plate.Exists()) plate.Object.Active = visible;
    }

    private void FollowStates(VehicleSync state)
    {
        ShowBrakeLights(state.IsStateActive(VehicleSync.EnStates.StopLights));
        m_Nitro?.Show(state.IsStateActive(VehicleSync.EnStates.Nitro), SuperNitroActive);
        var horn = state.IsStateActive(VehicleSync.EnStates.Horn);
        if (horn && !mHornOld && SettingsManager.Instance.SfxOn) m_HornSound?.Play();
        mHornOld = horn;
    }
}

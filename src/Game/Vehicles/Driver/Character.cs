using Duneshift.Engine;
using Duneshift.Engine.Animation;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Vehicles.Driver;

/// <summary>The driver from head to foot, in the gear that was chosen.</summary>
public sealed class Character : Component
{
    /// <summary>The layer of drivers, for cameras that only show them.</summary>
    public const int Layer = 23;

    /// <summary>The eyes of the seated driver, relative to the figure's feet.</summary>
    private static readonly Vector3 m_SeatedEyes = new(0, 1.69f, -0.09f);

    private const int SuitSlot = 0;
    private const int GloveSlot = 1;

    private SceneObject? m_Helmet;
    private int m_HelmetId;
    private int m_SuitId;
    private int m_GloveId;

    public enum Animation
    {
        Idle,
        StartRace,
        StartRaceLeft,
        StartRaceRight,
        ShowGloves,
        Drive,
    }

    public Renderer? Renderer;
    public Animator? Animator;

    /// <summary>The parent of the helmet.</summary>
    public SceneObject? HelmetParent;

    [NotTemplateData]
    public int Helmet
    {
        get => m_HelmetId;
        set
        {
            m_Helmet.OrNone()?.Destroy();
            m_Helmet = null;
            var info = Find(CustomizationType.Helmet, value, gear => gear.HelmetPrefab.Exists());
            if (info == null) return;
            m_HelmetId = info.Id;
            if (!info.HelmetPrefab.Exists() || !HelmetParent.Exists()) return;
            m_Helmet = info.HelmetPrefab.Copy(HelmetParent);
            (m_Helmet.LocalPosition, m_Helmet.LocalRotation) = (default, Quaternion.Identity);
            m_Helmet.SetLayerBelow(Layer);
            ResourceManager.Instance.ApplyRuntimeShaders(m_Helmet);
        }
    }

    [NotTemplateData]
    public int Suit
    {
        get => m_SuitId;
        set
        {
            var info = Find(CustomizationType.Skins, value, gear => gear.ContentMaterial != null);
            if (info == null) return;
            SetMaterial(SuitSlot, info.ContentMaterial);
            m_SuitId = info.Id;
        }
    }

    /// <summary>Returns the chosen gloves, even if others are shown in their place.</summary>
    [NotTemplateData]
    public int Glove
    {
        get => m_GloveId;
        set
        {
            SetMaterial(GloveSlot, Find(CustomizationType.Gloves, value, gear => gear.ContentMaterial != null)?.ContentMaterial);
            m_GloveId = value;
        }
    }

    /// <summary>The id of the worn piece of each kind.</summary>
    public int this[CustomizationType type]
    {
        get => type switch
        {
            CustomizationType.Helmet => Helmet,
            CustomizationType.Gloves => Glove,
            _ => Suit,
        };
        set
        {
            switch (type)
            {
                case CustomizationType.Helmet: Helmet = value; break;
                case CustomizationType.Gloves: Glove = value; break;
                case CustomizationType.Skins: Suit = value; break;
            }
        }
    }

    /// <summary>Puts on what the player chose to wear.</summary>
    public void SuitUp()
    {
        var worn = UnsentChoices.Worn;
        Helmet = worn.EquippedHelmet;
        Suit = worn.EquippedSuit;
        Glove = worn.EquippedGlove;
    }

    /// <summary>Puts the driver behind the wheel, visible through the car's windows.</summary>
    public void Sit(GameCar car)
    {
        if (car.GarageInsideView.OrNone() is not { } view) return;
        Object.SetParent(view.Parent);
        (Object.LocalPosition, Object.LocalRotation) = (view.LocalPosition - m_SeatedEyes, Quaternion.Identity);
        Object.SetLayerBelow(car.Object.Layer);
        Animate(Animation.Drive);
    }

    public void SetMaterial(int index, Material? material)
    {
        if (material == null || !Renderer.Exists() || index < 0 || index >= Renderer.Materials.Length) return;
        ResourceManager.Instance.ApplyRuntimeShader(material);
        Renderer.SetMaterial(index, material);
    }

    /// <summary>Starts a pose at a random point of its cycle, so that two drivers don't move in step.</summary>
    /// <param name="animation">The pose.</param>
    /// <param name="fade">Seconds of the transition to it.</param>
    public void Animate(Animation animation, float fade = 0)
    {
        var state = animation switch
        {
            Animation.Idle => "Idle",
            Animation.StartRace => "StartRace",
            Animation.StartRaceLeft => "StartPose01_L",
            Animation.StartRaceRight => "StartPose01_R",
            Animation.ShowGloves => "ShowGloves",
            Animation.Drive => "Drive",
            _ => null,
        };
        if (state != null) Animator.OrNone()?.Play(state, fade, Chance.Value);
    }

    /// <summary>The gear with that id, or the default one.</summary>
    internal static CustomizationInfo? Find(CustomizationType type, int id, Predicate<CustomizationInfo> isUsable)
    {
        var gear = CustomizationRepository.Instance;
        return gear.GetCustomizationInfo(type, id) is { } info && isUsable(info) ? info : gear.GetDefault(type);
    }
}

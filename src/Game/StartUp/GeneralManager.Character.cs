/*
 * Keeps a copy of the driver with its own camera, which draws into a texture instead of the
 * screen. Changing the angle moves the camera around the figure, which itself stays still. The
 * view is static and may be chosen before the manager exists; creating the figure then applies it.
 * The figure starts inactive until SetProfileCharacterActive shows it.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.StartUp;

/// <summary>The driver's figure, whose picture the profile screens show.</summary>
public sealed partial class GeneralManager
{
    private const float Distance = 1.8f;

    private static ProfileCharacterRenderMode m_ProfileCharacterRenderMode;

    private float m_CharacterProfileAngle;

    public static ProfileCharacterRenderMode ProfileCharacterRenderMode
    {
        get => m_ProfileCharacterRenderMode;
        set
        {
            m_ProfileCharacterRenderMode = value;
            // Even setting 0 again is useful: the angle's setter reads the view just stored and
            // frames the figure anew.
            if (Instance.OrNone() is { } manager) manager.CharacterProfileAngle = 0;
        }
    }

    public Character? ProfileCharacter { get; private set; }

    public Camera? CharacterProfileCam { get; private set; }

    /// <summary>The angle in degrees at which the figure is shown.</summary>
    [NotTemplateData]
    public float CharacterProfileAngle
    {
        get => m_CharacterProfileAngle;
        set
        {
            // Kept even when there is no figure or camera to apply it to.
            m_CharacterProfileAngle = value;
            if (ProfileCharacter.OrNone() is not { } figure || CharacterProfileCam.OrNone() is not { } camera) return;
            var isWhole = m_ProfileCharacterRenderMode == ProfileCharacterRenderMode.Tutorial;
            // The whole view spans heights 0 to 2 above the figure's origin (1 ± 1), the near one
            // about 0.48 to 2.02 (1.25 ± 0.77).
            var height = isWhole ? 1 : 1.25f;
            // The added 90 degrees put angle 0 on the Z axis: the camera stands at (0, height,
            // 1.8). An angle of 90 gives (-1.8, height, 0).
            var (sin, cos) = MathF.SinCos((value + 90) * Maths.ToRadians);
            camera.FlatHalfHeight = isWhole ? 1 : 0.77f;
            camera.Object.LocalPosition = new Vector3(Distance * cos, height, Distance * sin);
            camera.Object.Rotation = Maths.LookRotation(
                figure.Object.Position + new Vector3(0, height, 0) - camera.Object.Position, Vector3.UnitY);
        }
    }

    public static void SetProfileCharacterActive(bool active)
    {
        if (Instance.OrNone()?.ProfileCharacter.OrNone() is { } figure) figure.Object.Active = active;
    }

    private void CreateProfileCharacter()
    {
        var resources = ResourceManager.Instance.GameResources;
        if (resources.CharacterPrefab is not { } template) return;
        var place = template.Copy(name: "ProfileCharacter");
        place.Position = new Vector3(0, 50, 0);
        place.SetLayerBelow(Character.Layer);
        place.KeepAcrossLoads();
        ProfileCharacter = place.Get<Character>();
        ProfileCharacter?.SuitUp();
        // The camera is a child of the figure, so it survives scene loads and is switched off with
        // it. The clear colour has zero alpha, and the mask admits only the character's layer.
        CharacterProfileCam = new SceneObject("CharacterProfileCam", place).Add<Camera>(camera =>
        {
            (camera.Clear, camera.ClearColor, camera.Layers) = (ClearMode.Color, Vector4.Zero, 1u << Character.Layer);
            camera.Target = resources.CharacterProfileRender;
        });
        // Has to follow both assignments above, because the setter leaves the camera unplaced
        // while either is missing.
        CharacterProfileAngle = 0;
        // Not drawn until it is shown.
        place.Active = false;
    }
}

using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles.Parts;

namespace Duneshift.Game.Vehicles;

/// <summary>
/// The model's two bodies: the detailed one that is seen from outside (<see cref="InGarageCar"/>), and the one around the
/// driver (<see cref="InGameCar"/> with the drivetrain's body).
/// </summary>
public sealed partial class GameCar
{
    public List<RendererSetting> InGameRenderers = [];
    public List<RendererSetting> InGarageRenderers = [];
    public SceneObject? InGameCar;
    public SceneObject? InGarageCar;

    /// <summary>The bonnet as the driver sees it. The wipers follow its movement.</summary>
    public SceneObject? InGameCarHood;

    public SceneObject? LeftDoor;
    public SceneObject? RightDoor;
    public Vector3 LeftDoorOpenAngle;
    public Vector3 RightDoorOpenAngle;
    public Camera? MirrorCam;
    public List<SceneObject?> Mirrors = [];

    /// <summary>The fixed design of special cars, which can't have skins.</summary>
    public Texture? CustomTexture;

    public SceneObject? HeadlightsLowest;
    public SceneObject? HeadlightsLow;
    public SceneObject? HeadlightsHigh;
    public bool DontCreateWipers;

    /// <summary>Sets up the parts that are only seen from the driver's seat.</summary>
    private void SurroundDriver()
    {
        foreach (var part in (SceneObject?[])[InGameCar, HandsParent, VehicleControl?.Body])
        {
            if (!part.Exists()) continue;
            foreach (var renderer in part.GetAllBelow<Renderer>())
            {
                renderer.IsAroundEye = true;
                // The sun's shadows are too coarse for a cabin: its own would flicker on dashboard and sleeves while the car moves.
                renderer.CastsShadow = false;
            }
        }
    }
}

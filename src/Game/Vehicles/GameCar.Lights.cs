using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles.Parts;

namespace Duneshift.Game.Vehicles;

/// <summary>Headlights and mirrors.</summary>
public sealed partial class GameCar
{
    private const string MirrorMaterialName = "Side_Mirror";

    /// <summary>What a mirror shows: the road, its edges, traffic, the opponent and the finish line.</summary>
    private static readonly uint m_MirrorLayers = CollisionLayers.Mask(
        0, Layers.NetworkCar, Layers.Ground, Layers.SideBarrier, Layers.CarAI, Layers.FinishLine, Layers.Alphas);

    private Material? m_MirrorMaterial;

    public bool Headlights
    {
        get;
        set
        {
            field = value;
            if (HeadlightsLowest.Exists()) HeadlightsLowest.Active = false;
            if (HeadlightsLow.Exists()) HeadlightsLow.Active = false;
            if (HeadlightsHigh.Exists()) HeadlightsHigh.Active = false;
            if (!value) return;
            var shown = (Quality)PictureQuality.Level switch
            {
                // By day only the horn flashes them, and shaders for that would hold up a weak device.
                Quality.Lowest => RaceContext.DayStatus == DayStatus.Night ? HeadlightsLowest : null,
                Quality.High => HeadlightsHigh,
                _ => HeadlightsLow,
            };
            if (shown.Exists()) shown.Active = true;
        }
    }

    /// <summary>
    /// Lets the headlights lead a view that coasts on without the car. Otherwise it would dive into the bright patch of road that the
    /// bonnet hides from the driver.
    /// </summary>
    /// <param name="ahead">Metres between the car and the view.</param>
    public void CarryHeadlights(float ahead)
    {
        if (HeadlightsLowest.Exists()) HeadlightsLowest.LocalPosition = new Vector3(0, 0, ahead);
        if (HeadlightsLow.Exists()) HeadlightsLow.LocalPosition = new Vector3(0, 0, ahead);
        if (HeadlightsHigh.Exists()) HeadlightsHigh.LocalPosition = new Vector3(0, 0, ahead);
    }

    public void SetMirrorCamActive(bool active)
    {
        if (MirrorCam.Exists())
        {
            MirrorCam.Clear = active ? ClearMode.Sky : ClearMode.Color;
            MirrorCam.Layers = active ? m_MirrorLayers : 0;
            MirrorCam.Far = 80;
            MirrorCam.Order = -10;
            MirrorCam.Target = MirrorPicture.Live;
            m_MirrorMaterial?.Set("ColorMap", active ? MirrorPicture.Live : MirrorPicture.Still);
            MirrorCam.Object.Active = active;
        }

        foreach (var mirror in Mirrors)
            if (mirror.Exists()) mirror.Active = active;
            else Engine.Log.Error("Empty mirror!");
    }

    private void FindMirrorMaterial()
    {
        foreach (var renderer in Object.GetAllBelow<Renderer>())
        foreach (var material in renderer.Materials)
            if (material.Name == MirrorMaterialName)
            {
                m_MirrorMaterial = material.Set("ColorMap", MirrorPicture.Still);
                return;
            }
    }
}

using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Vehicles;

/// <summary>Photographs cars for lists and cards.</summary>
public static class CarPictures
{
    /// <summary>The layers of the player's car and of the driver.</summary>
    private const uint CarLayers = 1 << 11 | 1 << 16;

    /// <summary>High above everything else, and far from the next picture that is taken.</summary>
    private const float StudioHeight = 50;

    private const float StudioWidth = 40;
    private const int Studios = 8;

    private static int m_LastStudio;

    /// <summary>
    /// Photographs a car in its paint and skin before nothing. The picture can be shown at once; the car is on it from the
    /// next drawn frame on.
    /// </summary>
    public static Texture? TakePictureOfCar(
        string carName, string? color, string? skin, Vector3 camRod, Vector3 camLookTargetOffset)
    {
        if (VehicleRepository.Instance.CreateCar(VehicleRepository.Instance.GetCreatableCarName(carName)) is not { } car) return null;
        m_LastStudio = (m_LastStudio + 1) % Studios;
        var studio = new Vector3(m_LastStudio * StudioWidth, StudioHeight, 0);
        Scene.Current.Add(car.Object);
        car.Object.Position = studio;
        if (SkinManager.Instance.GetSkinInfo(skin) is { } skinInfo) car.SetBodySkin(skinInfo);
        if (ColorManager.Instance.GetColorInfo(color) is { } colorInfo) car.SetBodyColorInfo(colorInfo);
        car.EnterGarageMode();
        car.SetGaragePhysicsActive(false);

        var picture = new RenderTexture(1024, 512, samples: 4);
        var eye = new SceneObject("cam");
        eye.SetPlace(studio + camRod, Engine.Maths.LookRotation(camLookTargetOffset - camRod, Vector3.UnitY));
        eye.Add<Camera>(camera =>
        {
            (camera.Layers, camera.Clear, camera.ClearColor) = (CarLayers, ClearMode.Color, Vector4.Zero);
            (camera.FieldOfView, camera.Target) = (30, picture);
            camera.Drawn += () => Timers.AfterReal(0, () =>
            {
                car.Object.Destroy();
                eye.Destroy();
            });
        });
        Scene.Current.Add(eye);
        return picture;
    }
}

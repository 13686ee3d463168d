using Duneshift.Engine.Drawing;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Vehicles;

/// <summary>Photographs cars for lists and cards.</summary>
public static class CarPictures
{
    /// <summary>
    /// Photographs a car in its paint and skin before nothing. The picture can be shown at once; the car is on it from the
    /// next drawn frame on.
    /// </summary>
    public static Texture? TakePictureOfCar(
        string carName, string? color, string? skin, Vector3 camRod, Vector3 camLookTargetOffset)
    {
        if (CarStudio.Open(carName, camRod, camLookTargetOffset) is not { } studio) return null;
        if (SkinManager.Instance.GetSkinInfo(skin) is { } skinInfo) studio.Car.SetBodySkin(skinInfo);
        if (ColorManager.Instance.GetColorInfo(color) is { } colorInfo) studio.Car.SetBodyColorInfo(colorInfo);
        var picture = new RenderTexture(1024, 512, samples: 4);
        studio.Photograph(picture, studio.Close);
        return picture;
    }
}

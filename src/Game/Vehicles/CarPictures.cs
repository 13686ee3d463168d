using Duneshift.Engine.Drawing;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Vehicles;

/// <summary>Takes pictures of cars for lists and cards.</summary>
public static class CarPictures
{
    /// <summary>
    /// Takes a picture of a car in its paint and skin on a transparent background. The returned picture can be shown at once; the
    /// car appears on it with the next drawn frame.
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

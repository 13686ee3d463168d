using Duneshift.Engine.Scenes;
using Duneshift.Game.Core;

namespace Duneshift.Game.Vehicles;

public sealed partial class GameCar
{
    private readonly List<RegistrationPlate> mRegistrationPlates = [];

    public void SetLicensePlate(string text)
    {
        foreach (var plate in mRegistrationPlates) plate.SetText(text);
    }

    public void SetLicensePlateVisible(bool visible)
    {
        foreach (var plate in mRegistrationPlates)
            if (plate.Exists()) plate.Object.Active = visible;
    }

    private void CreatePlates()
    {
        if (ResourceManager.Instance.GameResources.RegistrationPlatePrefab is not { } template) return;
        foreach (var anchor in RegistrationPlates)
        {
            if (!anchor.Exists()) continue;
            var plate = template.Copy(anchor);
            plate.SetLayerBelow(anchor.Layer);
            if (plate.Get<RegistrationPlate>() is { } component) mRegistrationPlates.Add(component);
        }
    }
}

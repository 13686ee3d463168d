using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles.Parts;

namespace Duneshift.Game.Vehicles;

public sealed partial class GameCar
{
    private List<RegistrationPlate> mRegistrationPlates = [];

    public void SetLicensePlate(string text)
    {
        foreach (var plate in mRegistrationPlates) plate.SetText(text);
    }

    public void SetLicensePlateVisible(bool visible)
    {
        foreach (var plate in mRegistrationPlates)
            if (plate.Exists()) plate.Object.Active = visible;
    }
}

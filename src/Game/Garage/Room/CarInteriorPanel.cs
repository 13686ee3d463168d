using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>The screen over the view from the driver's seat.</summary>
public sealed class CarInteriorPanel : Element
{
    public CarInteriorPanel() => (Anchor, Shown) = (Anchor.Fill, false);

    public void OpenPanel()
    {
        Shown = true;
        // The way back from elsewhere leads into the car again.
        if (GarageManager.Instance is { } garage && !garage.IsInsideCar()) garage.SitDown();
    }

    public void ClosePanel()
    {
        GarageManager.Instance?.ExitInsideCar();
        Shown = false;
    }
}

using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>Lies over the view from the driver's seat.</summary>
public sealed class CarInteriorPanel : Element
{
    public CarInteriorPanel() => (Anchor, Shown) = (Anchor.Fill, false);

    public void OpenPanel() => Shown = true;

    public void ClosePanel()
    {
        GarageManager.Instance?.ExitInsideCar();
        Shown = false;
    }
}

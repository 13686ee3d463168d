using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>The strip of cars: the player's own, or those that the dealer sells.</summary>
public sealed class CarsPanel : Element
{
    public CarsPanel() => (Anchor, Shown) = (Anchor.Fill, true);

    /// <summary>Shows the cars of the present screen, and the room in which they stand.</summary>
    public void UpdatePanel()
    {
        switch (IngarageUI.Instance?.GarageScreen)
        {
            case GarageScreen.Main: GarageManager.Instance?.OpenPlayerGarage(); break;
            case GarageScreen.Shop: GarageManager.Instance?.OpenCarDealer(); break;
        }
    }
}

using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>The roads, of which one is chosen, one is locked and one still on its way.</summary>
public sealed class Maps : MenuPicture
{
    protected override GarageScreen Goal => GarageScreen.MapSelection;

    protected override void Prepare() => Registry.LastSelectedMap = 2;
}

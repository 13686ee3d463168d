using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>The game modes that there are.</summary>
public sealed class Modes : MenuPicture
{
    protected override GarageScreen Goal => GarageScreen.ModeSelection;
}

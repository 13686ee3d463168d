namespace Duneshift.Game.Garage;

/// <summary>A screen and how it was opened.</summary>
public readonly record struct ScreenEntry(GarageScreen Screen, ScreenTransition Transition);

namespace Duneshift.Game.Progression;

/// <summary>The values of a mission's progress bar.</summary>
public readonly record struct UIMissionBarData(int Max, int Current);

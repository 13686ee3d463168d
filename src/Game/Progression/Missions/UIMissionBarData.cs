namespace Duneshift.Game.Progression;

/// <summary>How full a mission's bar is.</summary>
public readonly record struct UIMissionBarData(int Max, int Current);

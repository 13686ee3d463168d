namespace Duneshift.Game.Core.Devices;

/// <summary>Levels of graphics quality.</summary>
public enum Quality
{
    Lowest,
    Low,
    Medium,
    High,
}

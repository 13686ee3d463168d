namespace Duneshift.Game.Core.Devices;

/// <summary>How much the picture may cost.</summary>
public enum Quality
{
    Lowest,
    Low,
    Medium,
    High,
}

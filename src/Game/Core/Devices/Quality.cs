namespace Duneshift.Game.Core;

/// <summary>How much the picture may cost.</summary>
public enum Quality
{
    Lowest,
    Low,
    Medium,
    High,
}

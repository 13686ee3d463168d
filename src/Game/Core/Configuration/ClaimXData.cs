namespace Duneshift.Game.Core.Configuration;

/// <summary>The offer to multiply a race's reward.</summary>
public sealed class ClaimXData
{
    public int MinReward { get; set; }

    public int MaxReward { get; set; }

    public float Probability { get; set; }

    public int MinLevel { get; set; } = 3;
}

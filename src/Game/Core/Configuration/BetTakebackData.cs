namespace Duneshift.Game.Core.Configuration;

/// <summary>How likely a player is offered a lost stake back.</summary>
public sealed class BetTakebackData
{
    public int MaxEntryFee { get; set; } = 500;

    public float Probability { get; set; } = 0.6f;
}

namespace Duneshift.Game.Progression;

/// <summary>What can be done about a free reward now, and how much it brings then.</summary>
public interface IMultiStageRewardStatus
{
    int Amount { get; }

    /// <summary>It is there to be taken.</summary>
    public sealed record Free(int Amount) : IMultiStageRewardStatus;

    /// <summary>It is to be had for a video.</summary>
    public sealed record Rewarded(int Amount) : IMultiStageRewardStatus;

    public sealed record OnCooldown(int Amount, long SecondsLeft) : IMultiStageRewardStatus;
}

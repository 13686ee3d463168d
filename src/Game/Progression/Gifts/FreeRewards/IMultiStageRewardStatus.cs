namespace Duneshift.Game.Progression;

/// <summary>How a free reward can be claimed now, and its amount.</summary>
public interface IMultiStageRewardStatus
{
    int Amount { get; }

    /// <summary>It can be claimed now.</summary>
    public sealed record Free(int Amount) : IMultiStageRewardStatus;

    /// <summary>It can be claimed after a video.</summary>
    public sealed record Rewarded(int Amount) : IMultiStageRewardStatus;

    public sealed record OnCooldown(int Amount, long SecondsLeft) : IMultiStageRewardStatus;
}

namespace Duneshift.Engine.Tweens;

/// <summary>How a tween spreads its way over its time.</summary>
public enum Ease
{
    /// <summary>Starts fast and settles: what a tween does unless told otherwise.</summary>
    OutQuad,
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, InOutQuad,
    InCubic, OutCubic,
    OutQuint, InOutQuint,
    OutCirc,
    InBack, OutBack, InOutBack,
}

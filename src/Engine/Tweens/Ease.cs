namespace Duneshift.Engine.Tweens;

/// <summary>The curve by which a tween changes its value over time.</summary>
public enum Ease
{
    /// <summary>Starts fast and slows down. The default.</summary>
    OutQuad,
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, InOutQuad,
    InCubic, OutCubic,
    OutQuint, InOutQuint,
    OutCirc,
    InBack, OutBack, InOutBack,
}

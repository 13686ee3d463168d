namespace Duneshift.Engine.Tweens;

public static class Easing
{
    /// <summary>How far a "back" ease swings beyond its end: this value gives about a tenth of the way.</summary>
    private const float Overshoot = 1.70158f;

    /// <summary>The progress of the value after the share t of the time.</summary>
    public static float At(Ease ease, float t)
    {
        var left = 1 - t;
        return ease switch
        {
            Ease.Linear => t,
            Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
            Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
            Ease.InQuad => t * t,
            Ease.OutQuad => 1 - left * left,
            Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * left * left,
            Ease.InCubic => t * t * t,
            Ease.OutCubic => 1 - left * left * left,
            Ease.OutQuint => 1 - left * left * left * left * left,
            Ease.InOutQuint => t < 0.5f ? 16 * t * t * t * t * t : 1 - 16 * left * left * left * left * left,
            Ease.OutCirc => MathF.Sqrt(1 - left * left),
            Ease.InBack => InBack(t, Overshoot),
            Ease.OutBack => 1 - InBack(left, Overshoot),
            Ease.InOutBack => t < 0.5f
                ? InBack(2 * t, Overshoot * 1.525f) / 2
                : 1 - InBack(2 * left, Overshoot * 1.525f) / 2,
            _ => throw new ArgumentOutOfRangeException(nameof(ease)),
        };
    }

    private static float InBack(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);
}

/*
 * Starts tweens on elements by handing Tweening a getter, a setter, a goal and a duration in
 * seconds. Apart from those in FlyTo, the lambdas are static and receive their target as an
 * argument, so they capture nothing. The color setters mark the target to be redrawn through
 * Change, whereas position, size, scale, rotation and alpha are plain properties that don't call
 * Touch.
 */
using Duneshift.Engine.Tweens;

namespace Duneshift.Engine.Interface;

/// <summary>Tweens for elements. They run in real time, because menus also move while the game is paused.</summary>
public static class InterfaceTweens
{
    public static ValueTween<Element, Vector2> MoveTo(this Element element, Vector2 position, float seconds) =>
        Tweening.To(element, static e => e.Position, static (e, v) => e.Position = v, position, seconds, realTime: true);

    public static ValueTween<Element, Vector2> MoveBy(this Element element, Vector2 way, float seconds) =>
        Tweening.By(element, static e => e.Position, static (e, v) => e.Position = v, way, seconds, realTime: true);

    /// <summary>
    /// Writes one coordinate and keeps the other, so a tween of Y can run at the same time.
    /// </summary>
    public static ValueTween<Element, float> MoveXTo(this Element element, float x, float seconds) =>
        Tweening.To(element, static e => e.X, static (e, v) => e.X = v, x, seconds, realTime: true);

    public static ValueTween<Element, float> MoveYTo(this Element element, float y, float seconds) =>
        Tweening.To(element, static e => e.Y, static (e, v) => e.Y = v, y, seconds, realTime: true);

    /// <summary>Moves the element onto another one, which may itself move meanwhile.</summary>
    public static ValueTween<Element, float> FlyTo(this Element element, Element goal, float seconds)
    {
        // The tween itself only runs a share from 0 to 1. The start is read in the first step
        // rather than here, so moves made before then still count.
        Vector2? start = null;
        return Tweening.To(element, static _ => 0, (e, share) =>
        {
            // The goal is read again in each step: from x 100 to a goal at 300, a share of 0.25
            // gives 150. Canvas positions let the two have different parents, but without a parent
            // the element stays where it is.
            start ??= e.CanvasPosition;
            e.CanvasPosition = Vector2.Lerp(start.Value, goal.CanvasPosition, share);
        }, 1, seconds, realTime: true);
    }

    /// <summary>
    /// Along a stretched side, a size of 0 means exactly the distance between the anchors.
    /// </summary>
    public static ValueTween<Element, Vector2> SizeTo(this Element element, Vector2 size, float seconds) =>
        Tweening.To(element, static e => e.Size, static (e, v) => e.Size = v, size, seconds, realTime: true);

    public static ValueTween<Element, Vector2> ScaleTo(this Element element, float scale, float seconds) =>
        element.ScaleTo(new Vector2(scale), seconds);

    public static ValueTween<Element, Vector2> ScaleTo(this Element element, Vector2 scale, float seconds) =>
        Tweening.To(element, static e => e.Scale, static (e, v) => e.Scale = v, scale, seconds, realTime: true);

    /// <summary>Rotates through all degrees in between, so that 360 is a full turn.</summary>
    public static ValueTween<Element, Vector3> TurnTo(this Element element, Vector3 degrees, float seconds) =>
        Tweening.To(element, static e => e.Rotation, static (e, v) => e.Rotation = v, degrees, seconds, realTime: true);

    public static ValueTween<Element, float> FadeTo(this Element element, float alpha, float seconds) =>
        Tweening.To(element, static e => e.Alpha, static (e, v) => e.Alpha = v, alpha, seconds, realTime: true);

    public static ValueTween<Label, Color> ColorTo(this Label label, Color color, float seconds) =>
        Tweening.To(label, static l => l.Color, static (l, v) => l.Color = v, color, seconds, realTime: true);

    public static ValueTween<Image, Color> ColorTo(this Image image, Color color, float seconds) =>
        Tweening.To(image, static i => i.Color, static (i, v) => i.Color = v, color, seconds, realTime: true);
}

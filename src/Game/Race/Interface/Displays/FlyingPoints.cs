/*
 * Moves a number from one place to another in half a second while it grows to 1.8 times its size,
 * then hides it.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Race.Interface;

/// <summary>Points that fly to the score and disappear there.</summary>
public sealed class FlyingPoints : NumberLabel
{
    private Tween? m_Flight;

    public FlyingPoints() => (KeepsPicture, Shown) = (true, false);

    public void Fly(int points, Vector2 from, Vector2 to)
    {
        m_Flight?.Kill();
        (Value, Position, Scale, Shown) = (points, from, Vector2.One, true);
        m_Flight = new Sequence()
            .Append(this.MoveTo(to, 0.5f))
            .Join(this.ScaleTo(1.8f, 0.5f))
            .OnCompleted(() => Shown = false);
    }

    public void Stop()
    {
        m_Flight?.Kill();
        // A killed flight doesn't reach its OnCompleted, so the label must be hidden here.
        Shown = false;
    }
}

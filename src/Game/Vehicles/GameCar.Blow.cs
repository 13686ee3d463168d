using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Vehicles;

/// <summary>A crash that stops the car: it throws the driver's head forward, and sparks and dust up over the bonnet.</summary>
public sealed partial class GameCar
{
    private const float SecondsOfThrow = 0.12f;

    private Impact? m_Impact;
    private Tween? m_HeadThrow;
    private (Vector3 Position, Quaternion Rotation) m_HeadRest;

    /// <param name="side">The side of the hit: -1 for the left corner, 1 for the right one.</param>
    public void TakeBlow(float side)
    {
        RaiseHead();
        if (InterriorCamera.Exists())
        {
            m_HeadRest = (InterriorCamera.LocalPosition, InterriorCamera.LocalRotation);
            var aside = MathF.CopySign(1, side);
            m_HeadThrow = new Sequence()
                .Append(InterriorCamera.MoveLocalTo(m_HeadRest.Position + new Vector3(0.05f * aside, -0.02f, 0.14f), SecondsOfThrow))
                .Join(InterriorCamera.TurnLocalTo(m_HeadRest.Rotation * Maths.Euler(2.5f, 0, -5 * aside), SecondsOfThrow));
        }

        m_Impact?.Fly(new Vector3(side * 0.6f, 0.95f, FrontOffset - 0.5f));
    }

    /// <summary>Returns the driver's view to its normal position.</summary>
    public void RaiseHead()
    {
        if (m_HeadThrow == null) return;
        m_HeadThrow.Kill();
        m_HeadThrow = null;
        (InterriorCamera!.LocalPosition, InterriorCamera.LocalRotation) = m_HeadRest;
    }
}

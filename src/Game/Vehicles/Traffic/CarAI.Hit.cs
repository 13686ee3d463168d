using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Traffic;

/// <summary>The reaction of a traffic car to a hit.</summary>
public sealed partial class CarAI
{
    private const float WobbleRate = 15;

    private Quaternion m_BodyRest = Quaternion.Identity;
    private Routine? m_HitRoutine;

    /// <summary>The car wobbles, sounds its horn and shows its hazard lights.</summary>
    public void Hit(bool horizontal)
    {
        if (m_HitRoutine == null && Running) m_HitRoutine = StartRoutine(React(horizontal));
    }

    private IEnumerator<Wait?> React(bool horizontal)
    {
        mSignalAll = true;
        IRace.Current?.HornIndependent(m_BodyTransform.Position, 0);
        for (var swing = 1; swing <= 2; swing++)
        {
            for (var angle = 0f; angle < MathF.Tau; angle += WobbleRate * Clock.Delta)
            {
                var wobble = MathF.Sin(angle) * HitVibrationFactor / swing;
                m_BodyTransform.LocalRotation = m_BodyRest * (horizontal ? Maths.Euler(0, wobble, 0) : Maths.Euler(wobble, 0, 0));
                yield return null;
            }
        }

        m_BodyTransform.LocalRotation = m_BodyRest;
        yield return Wait.Seconds(0.5f);
        mSignalAll = false;
        m_HitRoutine = null;
    }

    /// <summary>Resets the wobble, for a car that was removed from the road during it.</summary>
    private void CalmDown()
    {
        m_HitRoutine = null;
        m_BodyTransform.LocalRotation = m_BodyRest;
    }
}

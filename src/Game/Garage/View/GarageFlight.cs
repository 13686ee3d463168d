using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Garage;

/// <summary>Flies the camera out through one door and in through the other, into another of the player's garages.</summary>
public sealed class GarageFlight(GarageCameras cameras, OrbitCamera orbit)
{
    private const float TurnSeconds = 0.25f;
    private const float MoveSeconds = 0.5f;

    /// <summary>The part of the way to the car at which the other garage appears.</summary>
    private const float FirstSeen = 0.3f;

    private readonly List<Tween> m_GoTweens = [];

    /// <summary>True until the other garage appears; the flight can still be cancelled.</summary>
    public bool IsUnderWay => m_GoTweens.Exists(tween => tween.IsPlaying);

    /// <param name="arrive">Shows the other garage and turns to its car.</param>
    public void Start(SceneObject exit, SceneObject entry, Action arrive)
    {
        Cancel();
        orbit.Leave();
        var eye = cameras.CarOrbitCam.Object;
        m_GoTweens.Add(eye.TurnTo(Maths.LookRotation(exit.Position - eye.Position, Vector3.UnitY), TurnSeconds));
        m_GoTweens.Add(eye.MoveTo(exit.Position, MoveSeconds).OnCompleted(() =>
        {
            arrive();
            orbit.ComeFrom(entry.Position, FirstSeen, MoveSeconds);
        }));
    }

    /// <summary>Cancels the flight.</summary>
    public void Cancel()
    {
        foreach (var tween in m_GoTweens) tween.Kill();
        m_GoTweens.Clear();
        orbit.Return();
    }
}

/*
 * Moves its object forward by Speed times the frame's length, so the pace doesn't depend on the
 * frame rate.
 */
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Pictures;

/// <summary>Moves an object straight ahead.</summary>
public sealed class Cruise : Component
{
    public float Speed { get; set; }

    protected override void OnFrame() => Object.Position += Object.Forward * (Speed * Clock.Delta);
}

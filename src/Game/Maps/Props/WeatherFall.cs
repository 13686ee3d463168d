using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Maps.Props;

/// <summary>
/// Rain or snow around a moving camera; it falls at a flatter angle with increasing speed. The first source below this object
/// sets the strength, and the others follow it.
/// </summary>
public sealed class WeatherFall : Component
{
    /// <summary>In m/s. Whatever seems faster was moved to another place, such as the car that is filmed behind the finish line.</summary>
    private const float FastestDrive = 200;

    private ParticleSource[] m_Sources = [];
    private float[] m_FullRates = [];
    private float m_LastZ;
    private float m_DriveSpeed;

    /// <summary>The speed of the fall in m/s.</summary>
    public float FallSpeed { get; set; } = 9;

    /// <summary>The rate of the first source at which the others have the rates of their template.</summary>
    public float FullRate { get; set; } = 250;

    protected override void OnCreated()
    {
        m_Sources = [.. Object.GetAllBelow<ParticleSource>()];
        m_FullRates = [.. m_Sources.Select(source => source.Rate)];
    }

    protected override void OnEnabled() => m_LastZ = Object.Position.Z;

    protected override void OnFrame()
    {
        if (Clock.Delta <= 0 || m_Sources.Length == 0) return;
        var z = Object.Position.Z;
        var speed = (z - m_LastZ) / Clock.Delta;
        if (MathF.Abs(speed) < FastestDrive) m_DriveSpeed = Maths.Lerp(m_DriveSpeed, speed, 0.1f);
        m_LastZ = z;

        var way = new Vector3(0, -FallSpeed, -m_DriveSpeed);
        Object.Rotation = Maths.LookRotation(way, Vector3.UnitZ);
        var strength = m_Sources[0].Rate / FullRate;
        for (var i = 0; i < m_Sources.Length; i++)
        {
            // Drops start far enough ahead to pass the camera in the middle of their life.
            m_Sources[i].Speed = way.Length();
            m_Sources[i].Object.LocalPosition = new Vector3(0, 0, -way.Length() * m_Sources[i].Life / 2);
            if (i > 0) m_Sources[i].Rate = m_FullRates[i] * strength;
        }
    }

    protected override void OnShifted(Vector3 offset) => m_LastZ += offset.Z;
}

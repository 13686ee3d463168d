using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Parts;

/// <summary>Removes the drops that it sweeps over. The blade is along its own x axis and turns about z.</summary>
public sealed class WiperBlade : Component
{
    private static readonly Vector3 m_Reach = new(0, 0.04f, 0.2f);

    public float Length;
    public ParticleSource? Drops;

    protected override void OnLateFrame()
    {
        if (Drops.Exists()) Drops.Clear(Object, -m_Reach, m_Reach with { X = Length });
    }
}

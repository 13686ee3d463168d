using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Core.Helpers;

/// <summary>Destroys its object after a while. The time during which it is disabled does not count.</summary>
public sealed class destroyAfter : Component
{
    private float m_Timer;

    public float destroyTime { get; set; } = 5;

    protected override void OnFrame()
    {
        m_Timer += Clock.Delta;
        if (m_Timer >= destroyTime) Object.Destroy();
    }
}

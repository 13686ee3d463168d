using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Physics;

/// <summary>A wheel of a <see cref="SpringCar"/>.</summary>
public sealed class SpringWheel
{
    /// <summary>The wheel itself: its middle is the hub of a car that stands at rest.</summary>
    public SceneObject? Place { get; set; }

    public float Radius { get; set; } = 0.33f;

    public bool Steers { get; set; }

    /// <summary>Held by the handbrake: it slides and doesn't roll.</summary>
    public bool HasHandbrake { get; set; }

    /// <summary>How fast the ground passes across the wheel: it slips.</summary>
    [NotTemplateData]
    public float SideVelocity { get; internal set; }

    internal Vector3 Hub { get; set; }

    internal float Spin { get; set; }
}

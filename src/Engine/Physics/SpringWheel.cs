using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Physics;

public sealed class SpringWheel
{
    /// <summary>The wheel's object. It is modelled in the position that it has when the car stands still.</summary>
    public SceneObject? Place { get; set; }

    /// <summary>The brake, which steers with the wheel but doesn't roll. It has the same origin.</summary>
    public SceneObject? Brake { get; set; }

    public float Radius { get; set; } = 0.33f;

    public bool Steers { get; set; }

    /// <summary>Whether the handbrake locks this wheel, so that it slides.</summary>
    public bool HasHandbrake { get; set; }

    /// <summary>Sideways speed of the wheel over the ground: how much it slips.</summary>
    [NotTemplateData]
    public float SideVelocity { get; internal set; }

    internal Vector3 Hub { get; set; }

    internal float Spin { get; set; }

    /// <summary>How far the wheel has rolled, in radians.</summary>
    internal float Roll { get; set; }
}

using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;

namespace Duneshift.Content.Cars;

/// <summary>One drivable car as its designer describes it. A new car is a new class of this kind.</summary>
internal abstract class CarDesign
{
    private readonly Lazy<Exterior> m_Exterior;

    protected CarDesign() => m_Exterior = new Lazy<Exterior>(() => new Exterior(this));

    /// <summary>The body as seen from outside; made once for all packs that need it.</summary>
    public Exterior Exterior => m_Exterior.Value;

    /// <summary>The name under which the game sells it.</summary>
    public abstract string Name { get; }

    public abstract BodyShape Shape { get; }

    public abstract WheelDesign Wheels { get; }

    public abstract EngineKind Engine { get; }

    public abstract CockpitDesign Cockpit { get; }

    /// <summary>How the left door stands when it is open, in degrees; the right one mirrors it.</summary>
    public virtual Vector3 DoorAngle => new(0, 62, 0);

    /// <summary>What belongs to this car alone.</summary>
    public virtual void Fit(Fittings fittings) { }
}

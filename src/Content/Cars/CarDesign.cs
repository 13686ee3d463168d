using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;

namespace Duneshift.Content.Cars;

/// <summary>The description of one drivable car. To add a car, add a class of this kind.</summary>
internal abstract class CarDesign
{
    private readonly Lazy<Exterior> m_Exterior;

    protected CarDesign() => m_Exterior = new Lazy<Exterior>(() => new Exterior(this));

    /// <summary>The body seen from outside, made once for all packs that need it.</summary>
    public Exterior Exterior => m_Exterior.Value;

    /// <summary>The name in the game's shop.</summary>
    public abstract string Name { get; }

    public abstract BodyShape Shape { get; }

    public abstract WheelDesign Wheels { get; }

    public abstract EngineKind Engine { get; }

    public abstract CockpitDesign Cockpit { get; }

    /// <summary>The rotation of the open left door in degrees; the right one mirrors it.</summary>
    public virtual Vector3 DoorAngle => new(0, 62, 0);

    /// <summary>Adds fittings that only this car has.</summary>
    public virtual void Fit(Fittings fittings) { }
}

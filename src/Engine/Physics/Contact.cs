namespace Duneshift.Engine.Physics;

/// <summary>A contact of two boxes, as reported to one of them.</summary>
/// <param name="Own">The box whose components are called.</param>
/// <param name="Other">The box that it touches.</param>
/// <param name="Impulse">The impulse on the own body in this step, in newton seconds.</param>
/// <param name="Point">The middle of the overlapping region.</param>
public readonly record struct Contact(BoxCollider Own, BoxCollider Other, Vector3 Impulse, Vector3 Point);

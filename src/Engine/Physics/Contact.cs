namespace Duneshift.Engine.Physics;

/// <summary>Two boxes touching, seen from one of them.</summary>
/// <param name="Own">The box of whoever is told.</param>
/// <param name="Other">The box it touches.</param>
/// <param name="Impulse">What this step's contact gave to the own body, in newton seconds.</param>
/// <param name="Point">Middle of the touching region.</param>
public readonly record struct Contact(BoxCollider Own, BoxCollider Other, Vector3 Impulse, Vector3 Point);

namespace Duneshift.Engine.Physics;

/// <summary>The first thing that a ray or a moving box meets, and the distance to it.</summary>
public readonly record struct Hit(BoxCollider Collider, float Distance);

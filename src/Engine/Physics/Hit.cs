namespace Duneshift.Engine.Physics;

/// <summary>What a cast met, and how far along its way.</summary>
public readonly record struct Hit(BoxCollider Collider, float Distance);

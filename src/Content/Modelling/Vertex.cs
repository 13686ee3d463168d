namespace Duneshift.Content.Modelling;

/// <summary>A corner of a finished mesh, before the light that reaches it is known.</summary>
internal readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 Texture = default);

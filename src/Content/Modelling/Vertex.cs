namespace Duneshift.Content.Modelling;

/// <summary>A vertex of a finished mesh, without the light that reaches it.</summary>
internal readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 Texture = default);

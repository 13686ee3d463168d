namespace Duneshift.Content.Modelling;

/// <summary>A body as a function of space: negative inside, about the distance to its surface outside.</summary>
internal delegate float Solid(Vector3 point);

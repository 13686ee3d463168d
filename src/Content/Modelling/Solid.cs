namespace Duneshift.Content.Modelling;

/// <summary>A solid as a function: negative inside, about the distance to its surface outside.</summary>
internal delegate float Solid(Vector3 point);

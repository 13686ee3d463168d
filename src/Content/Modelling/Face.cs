namespace Duneshift.Content.Modelling;

/// <summary>A triangle of a <see cref="Shell"/>, by the indices of its vertices.</summary>
internal readonly record struct Face(int A, int B, int C, Finish Finish);

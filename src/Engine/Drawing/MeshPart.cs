/*
 * Marks one slice of a mesh's indices; a Count of 12 means four triangles.
 */
namespace Duneshift.Engine.Drawing;

public readonly record struct MeshPart(int Start, int Count);

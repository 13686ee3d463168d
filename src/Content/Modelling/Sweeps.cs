/*
 * Adds surfaces to a MeshDraft as corners with normals. Lathe and Tube lay a grid of quads through
 * a local Corner function, with a row for each step and a column for each segment; Disc is a fan
 * and Box six flat sides. The Add for a solid goes through a Shell, which is cast, relaxed, cut
 * and simplified before it joins the draft.
 */
using static System.MathF;

namespace Duneshift.Content.Modelling;

/// <summary>Shapes made by turning a profile or moving it along a path.</summary>
internal static class Sweeps
{
    /// <summary>
    /// Turns a profile about the x axis. Each step has its finish; one without a finish ends the surface, and the next step
    /// begins a new one with a hard edge.
    /// </summary>
    public static void Lathe(this MeshDraft draft, int segments, params (float Radius, float X, Finish? Finish)[] profile)
    {
        // Sums of the normals of adjoining steps, as (radius, x), so that shading runs smoothly
        // across a point. Steps without a finish add nothing, which keeps the edge there hard.
        var normals = new Vector2[profile.Length];
        for (var i = 0; i < profile.Length - 1; i++)
        {
            if (profile[i].Finish == null) continue;
            var way = new Vector2(profile[i + 1].Radius - profile[i].Radius, profile[i + 1].X - profile[i].X);
            if (way.LengthSquared() < 1e-10f) continue;
            // At a constant radius with growing x, way is (0, 1) and the normal (1, 0), away from
            // the axis; with falling x it points inwards.
            var normal = Vector2.Normalize(new Vector2(way.Y, -way.X));
            normals[i] += normal;
            normals[i + 1] += normal;
        }

        for (var i = 0; i < profile.Length - 1; i++)
        {
            if (profile[i].Finish is not { } finish) continue;
            for (var j = 0; j < segments; j++)
                draft.Add(Corner(i, j), Corner(i, j + 1), Corner(i + 1, j + 1), Corner(i + 1, j), finish);
        }

        Vertex Corner(int step, int segment)
        {
            // The remainder brings the last column back to angle 0, so it meets the first without
            // a rounding gap.
            var (sin, cos) = SinCos(segment % segments * Tau / segments);
            var normal = Vector2.Normalize(normals[step]);
            return new Vertex(
                new Vector3(profile[step].X, profile[step].Radius * sin, profile[step].Radius * cos),
                new Vector3(normal.Y, normal.X * sin, normal.X * cos));
        }
    }

    /// <summary>A tube along a path, open at its ends.</summary>
    public static void Tube(this MeshDraft draft, float radius, int segments, Finish finish, params Vector3[] path)
    {
        for (var i = 0; i < path.Length - 1; i++)
        for (var j = 0; j < segments; j++)
            draft.Add(Corner(i, j), Corner(i, j + 1), Corner(i + 1, j + 1), Corner(i + 1, j), finish);

        Vertex Corner(int step, int segment)
        {
            // An inner ring faces along the line between both neighbours, halfway through the
            // bend; at the ends the clamped indices leave the one adjoining step.
            var along = Vector3.Normalize(path[Math.Min(step + 1, path.Length - 1)] - path[Math.Max(step - 1, 0)]);
            // Y is nearly parallel to a steep path and would give a poor cross product, so X
            // replaces it within about 26 degrees of the vertical.
            var across = Vector3.Normalize(Vector3.Cross(along, Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
            var up = Vector3.Cross(across, along);
            var (sin, cos) = SinCos(segment % segments * Tau / segments);
            var outwards = across * cos + up * sin;
            return new Vertex(path[step] + outwards * radius, outwards);
        }
    }

    /// <summary>A flat round face.</summary>
    public static void Disc(this MeshDraft draft, Vector3 center, Vector3 normal, float radius, int segments, Finish finish)
    {
        var across = Vector3.Normalize(Vector3.Cross(normal, Abs(normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY)) * radius;
        // This arm is as long as the radius only if normal has length 1.
        var up = Vector3.Cross(across, normal);
        for (var i = 0; i < segments; i++)
            draft.Add(new Vertex(center, normal), new Vertex(At(i), normal), new Vertex(At(i + 1), normal), finish);

        Vector3 At(int segment)
        {
            var (sin, cos) = SinCos(segment % segments * Tau / segments);
            return center + across * cos + up * sin;
        }
    }

    /// <summary>A box with sharp edges.</summary>
    public static void Box(this MeshDraft draft, Vector3 from, Vector3 to, Finish finish)
    {
        var (center, half) = ((from + to) / 2, (to - from) / 2);
        for (var axis = 0; axis < 3; axis++)
        foreach (var sign in (ReadOnlySpan<int>)[-1, 1])
        {
            var (normal, u, v) = (Vector3.Zero, Vector3.Zero, Vector3.Zero);
            normal[axis] = sign;
            u[(axis + 1) % 3] = half[(axis + 1) % 3];
            v[(axis + 2) % 3] = half[(axis + 2) % 3];
            // The product goes by component: a box from 0 to (2, 4, 6) has the half (1, 2, 3), and
            // its upper y side lies around (1, 4, 3).
            var middle = center + normal * half;
            draft.AddFlat(middle - u - v, middle + u - v, middle + u + v, middle - u + v, normal, finish);
        }
    }

    /// <summary>Makes a mesh of a solid, simplifies it and adds it.</summary>
    public static void Add(
        this MeshDraft draft, Solid solid, Vector3 from, Vector3 to, float cell, Finish finish, int triangles, Action<Shell>? cut = null,
        bool isHalf = false)
    {
        var shell = Shell.Cast(solid, from, to, new Vector3(cell), finish, isHalf);
        shell.Relax(1);
        // The cut comes before Reduce, while the mesh still has its fine triangles.
        cut?.Invoke(shell);
        Simplifier.Reduce(shell, isHalf ? triangles / 2 : triangles);
        draft.Add(shell);
    }
}

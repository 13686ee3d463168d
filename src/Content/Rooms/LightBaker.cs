/*
 * Fills scene.Light with one value for each texel of the room's faces. Bake first measures lamps
 * and sun for each texel, then lets FromWalls collect reflected light in several rounds, and
 * finally repairs texels that lie inside other objects. Texels are measured in parallel, where
 * each call writes only to its own index, and random numbers are seeded by texel, so the result
 * doesn't depend on the threads. Soften and FillHidden both rest on Neighbours, which stays within
 * one face.
 */
using static System.MathF;

namespace Duneshift.Content.Rooms;

/// <summary>
/// Calculates the light in a room: first directly from sun, windows and lamps, then as reflected between the walls.
/// </summary>
internal sealed class LightBaker(RoomDraft room, RoomScene scene)
{
    private const int Bounces = 2;
    private const int Rays = 56;
    /// <summary>
    /// FromSun spreads these over a grid of 4 by 4, so the number and the grid have to change
    /// together.
    /// </summary>
    private const int SunRays = 16;

    /// <summary>Rays begin this far in front of their face, so that they don't hit it.</summary>
    private const float Lift = 0.004f;

    /// <summary>Below the first value, one sample of a lamp is enough; below the second, it is ignored.</summary>
    private const float Weak = 0.05f;

    /// <summary>
    /// Compared, like Weak, with the estimate in FromLamps. A lamp of light 10, area 1 and reach 1
    /// gives 0.13 at distance 5 and gets all its samples, 0.03 at distance 10 and gets one, and
    /// 0.0013 at distance 50, where it is skipped.
    /// </summary>
    private const float Unseen = 0.0015f;

    public void Bake()
    {
        var light = scene.Light;
        var sun = new Vector3[light.Length];
        ForAll(i =>
        {
            var jitter = new Jitter((uint)i);
            light[i] = FromLamps(i, ref jitter);
            sun[i] = FromSun(i, ref jitter);
        });
        // Only lamplight is smoothed. The sun is added afterwards, so that its patches keep their
        // sharp edges.
        Soften(light, 1);
        var direct = new Vector3[light.Length];
        for (var i = 0; i < light.Length; i++) direct[i] = light[i] += sun[i];

        var isInside = new bool[light.Length];
        for (var bounce = 0; bounce < Bounces; bounce++)
        {
            // Collected apart, so that the light doesn't change while rays are still being traced.
            var thrown = new Vector3[light.Length];
            ForAll(i => thrown[i] = FromWalls(i, bounce, ref isInside[i]));
            Soften(thrown, 2);
            // Starts from the direct light again, so a later bounce replaces the earlier one
            // instead of being added to it.
            for (var i = 0; i < light.Length; i++) light[i] = direct[i] + thrown[i];
        }

        foreach (var face in room.Parts.SelectMany(part => part.Faces)) FillHidden(face, isInside);
    }

    /// <summary>
    /// Works in blocks of 256 to keep the cost of scheduling low. The count is rounded up: 600
    /// texels make three blocks, the last with 88.
    /// </summary>
    private void ForAll(Action<int> measure) => Parallel.For(0, (scene.Light.Length + 255) / 256, block =>
    {
        for (var i = block * 256; i < Math.Min(scene.Light.Length, block * 256 + 256); i++) measure(i);
    });

    private Vector3 FromLamps(int point, ref Jitter jitter)
    {
        var normal = scene.Normals[point];
        var place = scene.Places[point] + normal * Lift;
        var sum = Vector3.Zero;
        foreach (var lamp in room.Lamps)
        {
            var way = lamp.Center - place;
            // Reach is at least the distance from the lamp's center to its corners, so a lamp
            // skipped here lies wholly behind the surface.
            if (Vector3.Dot(way, normal) < -lamp.Reach) continue;
            if (!lamp.IsRound && Vector3.Dot(way, lamp.Facing) > 0) continue;
            var most = lamp.Light.X * lamp.Area / (PI * MathF.Max(way.LengthSquared() - lamp.Reach * lamp.Reach, 0.02f));
            if (most < Unseen) continue;
            var looks = most < Weak ? 1 : lamp.Looks;
            var share = 0f;
            // Each sample has its own strip across the lamp but a free height, which spreads few
            // samples better than pure chance.
            for (var look = 0; look < looks; look++) share += Look(lamp, place, normal, (look + jitter.Next()) / looks, jitter.Next());
            sum += lamp.Light * (share / looks);
        }

        return sum / PI;
    }

    /// <summary>How much light arrives from one sampled point of a lamp.</summary>
    private float Look(Lamp lamp, Vector3 place, Vector3 normal, float across, float up)
    {
        var way = lamp.Corner + lamp.Right * across + lamp.Up * up - place;
        var square = way.LengthSquared();
        var distance = Sqrt(square);
        way /= distance;
        var arriving = Vector3.Dot(normal, way);
        var leaving = -Vector3.Dot(lamp.Facing, way);
        // A round lamp still shines with 0.2 of its strength to the side, and fully to the front
        // and back.
        if (lamp.IsRound) leaving = Abs(leaving) * 0.8f + 0.2f;
        // The test ends 0.03 before the lamp, so that a surface right at the lamp doesn't block
        // it.
        if (arriving <= 0 || leaving <= 0 || scene.IsBlocked(place, way, distance - 0.03f)) return 0;
        // The lower limit of the square keeps points very close to a lamp from becoming extremely
        // bright.
        return arriving * leaving * lamp.Area / MathF.Max(square, 0.02f);
    }

    private Vector3 FromSun(int point, ref Jitter jitter)
    {
        var normal = scene.Normals[point];
        var facing = Vector3.Dot(normal, room.SunDirection);
        if (facing <= 0 || room.SunLight == Vector3.Zero) return Vector3.Zero;
        // Sampled across the whole texel, since sunlit patches would have jagged edges otherwise.
        var (right, up) = Across(normal);
        var free = 0;
        for (var ray = 0; ray < SunRays; ray++)
        {
            // One random point in each cell of the grid: ray 6 is in column 2 and row 1, so x is
            // from 0 to 0.25 and y from -0.25 to 0.
            var (x, y) = ((ray % 4 + jitter.Next()) / 4 - 0.5f, (ray / 4 + jitter.Next()) / 4 - 0.5f);
            var from = scene.Places[point] + normal * Lift + (right * x + up * y) * 0.055f;
            if (!scene.IsBlocked(from, room.SunDirection, 60)) free++;
        }

        return room.SunLight * (facing * free / SunRays);
    }

    private Vector3 FromWalls(int point, int bounce, ref bool isInside)
    {
        var jitter = new Jitter((uint)(point * 7 + bounce * 13 + 5));
        var normal = scene.Normals[point];
        var (right, up) = Across(normal);
        var place = scene.Places[point] + normal * Lift;
        var sum = Vector3.Zero;
        var backs = 0;
        for (var ray = 0; ray < Rays; ray++)
        {
            var height = (ray + jitter.Next()) / Rays;
            var (sin, cos) = SinCos(Tau * (ray * 0.61803f + jitter.Next() * 0.1f));
            // Directions are denser around the normal, in proportion to their cosine, so the plain
            // mean below needs no further weights. A height of 0.25 goes 0.5 sideways and 0.87
            // along the normal.
            var way = (right * cos + up * sin) * Sqrt(height) + normal * Sqrt(1 - height);
            sum += scene.Reflected(place, way, out var fromBehind);
            if (fromBehind < 1.5f) backs++;
        }

        // Takes at least 15 of the 56 rays. The mark is only set here, so one bounce is enough to
        // keep it.
        if (backs > Rays / 4) isInside = true;
        return sum / Rays;
    }

    private static (Vector3 Right, Vector3 Up) Across(Vector3 normal)
    {
        // The helper axis changes for nearly vertical normals, since the cross product of parallel
        // vectors is zero and can't be normalized.
        var right = Vector3.Normalize(Vector3.Cross(normal, Abs(normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        return (right, Vector3.Cross(normal, right));
    }

    /// <summary>Smooths the noise of light that was measured with few rays.</summary>
    private void Soften(Vector3[] light, int times) => Parallel.ForEach(room.Parts.SelectMany(part => part.Faces), face =>
    {
        if (face.Columns < 4 && face.Rows < 4) return;
        for (var time = 0; time < times; time++)
        {
            // Each pass reads from a copy, or texels already smoothed would flow into the next
            // ones.
            var before = light.AsSpan(face.First, face.Texels).ToArray();
            for (var i = 0; i < face.Texels; i++) light[face.First + i] = Neighbours(face, i, at => before[at], _ => true) ?? before[i];
        }
    });

    /// <summary>
    /// Texels inside other objects take the light of their neighbours, since they would cause dark edges otherwise.
    /// </summary>
    private void FillHidden(RoomFace face, bool[] isInside)
    {
        for (var round = 0; round < 6; round++)
        {
            // Found texels are applied after the search, so each round moves the light inwards by
            // one texel. A face without any visible texel keeps its light.
            var found = new List<(int Texel, Vector3 Light)>();
            for (var i = 0; i < face.Texels; i++)
                if (isInside[face.First + i]
                    && Neighbours(face, i, at => scene.Light[face.First + at], at => !isInside[face.First + at]) is { } light)
                    found.Add((face.First + i, light));
            if (found.Count == 0) return;
            foreach (var (texel, light) in found) (scene.Light[texel], isInside[texel]) = (light, false);
        }
    }

    /// <summary>The mean of the accepted texels around one, weighted by their nearness.</summary>
    private static Vector3? Neighbours(RoomFace face, int texel, Func<int, Vector3> light, Predicate<int> isWanted)
    {
        var (sum, weight) = (Vector3.Zero, 0f);
        for (var dy = -1; dy <= 1; dy++)
        for (var dx = -1; dx <= 1; dx++)
        {
            var (x, y) = (texel % face.Columns + dx, texel / face.Columns + dy);
            if (x < 0 || y < 0 || x >= face.Columns || y >= face.Rows || !isWanted(y * face.Columns + x)) continue;
            // Weights are 4 for the texel itself, 2 beside it and 1 diagonally. Dividing by their
            // sum keeps the brightness at borders, where a corner has only 9 of 16.
            var share = (2 - Math.Abs(dx)) * (2 - Math.Abs(dy));
            sum += light(y * face.Columns + x) * share;
            weight += share;
        }

        return weight > 0 ? sum / weight : null;
    }

    /// <summary>Fast random numbers that are the same in every build.</summary>
    private struct Jitter(uint seed)
    {
        private uint m_State = seed * 747796405 + 2891336453;

        /// <summary>
        /// Changes the state, so the struct is passed by reference; a copy would repeat its
        /// numbers. The upper 24 bits fit a float exactly, which keeps the result below 1.
        /// </summary>
        public float Next()
        {
            m_State ^= m_State << 13;
            m_State ^= m_State >> 17;
            m_State ^= m_State << 5;
            return (m_State >> 8) / 16777216f;
        }
    }
}

using System.Runtime.InteropServices;
using Duneshift.Engine.Animation;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Detects whether anything that the window shows has moved or changed since the last picture. It compares everything each time, so
/// that no other code has to report its changes.
/// </summary>
internal sealed class Stillness
{
    /// <summary>Movements up to this size are ignored: the physics moves parked cars by tiny amounts in every frame.</summary>
    private const float LeastWay = 1e-4f;

    /// <summary>Up to this size in one frame, a movement counts as slight, such as that of a breathing person's chest.</summary>
    private const float SlightWay = 2e-3f;

    /// <summary>Limbs can leave the mesh's box by about this much, in metres.</summary>
    private const float Reach = 0.1f;

    private readonly List<Matrix4x4> m_Places = [];
    private int m_Count;
    private int m_Frame;
    private long m_Looks;

    /// <summary>The number of pictures since the last movement that counts.</summary>
    public int Pictures { get; private set; }

    /// <summary>The bounds of everything that has moved slightly since <see cref="TakeStirring"/>.</summary>
    public Bounds Stirring { get; private set; } = Bounds.Empty;

    /// <summary>True if one of them has done more than breathe.</summary>
    public bool HasGestures { get; private set; }

    public Bounds TakeStirring()
    {
        var taken = Stirring;
        (Stirring, HasGestures) = (Bounds.Empty, false);
        return taken;
    }

    /// <param name="backdrop">How the interface darkens the scene.</param>
    /// <param name="within">Things outside of these bounds aren't visible in the window, for example people who pose for a
    /// portrait.</param>
    /// <param name="allowsGestures">Whether people may move their heads or limbs without ending the rest.</param>
    public void Look(Vector4 backdrop, Bounds within, bool allowsGestures)
    {
        m_Count = 0;
        var (hasMoved, hasGestures) = (false, false);
        // On a slow device, people breathe for several frames between two pictures.
        var slightGesture = SlightWay * Math.Max(1, Clock.Frame - m_Frame);
        m_Frame = Clock.Frame;
        var looks = new HashCode();
        looks.Add(backdrop);
        looks.Add(PictureQuality.Level);
        looks.Add((Screen.Width, Screen.Height));
        Frustum sight = default;
        foreach (var camera in DrawList.Cameras)
        {
            if (camera.Target != null) continue;
            sight = new Frustum(camera.View * camera.Projection((float)Screen.Width / Screen.Height), camera.Object.Forward);
            looks.Add(camera);
            looks.Add(camera.FieldOfView);
            looks.Add(camera.Layers);
            hasMoved |= WayOf(camera.Object.World) > 0;
        }

        foreach (var renderer in DrawList.Renderers)
        {
            if (!within.Holds(renderer.Object.Position)) continue;
            looks.Add(renderer);
            foreach (var material in renderer.Materials) looks.Add(material.Stamp);
            var (way, limbs, mesh) = (WayOf(renderer.Object.World), 0f, (renderer as MeshRenderer)?.Mesh);
            if (renderer is SkinRenderer skin)
            {
                mesh = skin.Mesh;
                foreach (var joint in skin.Joints) limbs = MathF.Max(limbs, WayOf(joint.World));
            }
            else if (way > SlightWay && renderer.Object.GetAbove<Animator>() != null)
            {
                // Clothes and other things that a person wears move with the limbs.
                (way, limbs) = (0, way);
            }

            looks.Add(mesh);
            hasMoved |= way > SlightWay;
            if (mesh == null || MathF.Max(way, limbs) <= 0) continue;
            var around = mesh.Bounds.Transform(renderer.Object.World).Grow(Reach);
            if (!sight.Sees(around)) continue;
            Stirring = Stirring.With(around);
            hasGestures |= limbs > slightGesture;
        }

        foreach (var source in DrawList.Particles) hasMoved |= source.Particles.Length > 0;
        foreach (var light in DrawList.Lights)
        {
            looks.Add(light.Color);
            hasMoved |= WayOf(light.Object.World) > SlightWay;
        }

        hasMoved |= m_Looks != (m_Looks = looks.ToHashCode()) || (hasGestures && !allowsGestures);
        HasGestures |= hasGestures;
        Pictures = hasMoved ? 0 : Pictures + 1;
        if (hasMoved) TakeStirring();
    }

    /// <summary>
    /// How far the next object has moved since its last movement that counted. Includes rotation, measured one metre from its
    /// center. Tiny movements count as 0.
    /// </summary>
    private float WayOf(in Matrix4x4 place)
    {
        var number = m_Count++;
        if (number == m_Places.Count)
        {
            m_Places.Add(place);
            return float.MaxValue;
        }

        ref var before = ref CollectionsMarshal.AsSpan(m_Places)[number];
        var change = place - before;
        var way = MathF.Max(
            MathF.Max(Largest(change.M11, change.M12, change.M13), Largest(change.M21, change.M22, change.M23)),
            MathF.Max(Largest(change.M31, change.M32, change.M33), Largest(change.M41, change.M42, change.M43)));
        if (way <= LeastWay) return 0;
        before = place;
        return way;
    }

    private static float Largest(float x, float y, float z) => MathF.Max(MathF.Abs(x), MathF.Max(MathF.Abs(y), MathF.Abs(z)));
}

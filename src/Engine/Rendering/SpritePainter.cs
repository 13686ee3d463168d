/*
 * Turns the flares and particles that one camera sees into a list of sprites and draws them as
 * instanced four-corner strips. Draw first stores the eye and the range of distances, which the
 * Add methods and IsWanted read. It then collects flares, followed by particles, and calls Flush
 * when a source brings another texture and once at the end. Flush uploads the shared list, draws
 * it and empties it, so each batch starts from nothing.
 */
using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Silk.NET.OpenGL;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>Draws lens flares and particles. Those with the same texture are drawn together.</summary>
internal sealed unsafe class SpritePainter
{
    /// <summary>
    /// The form of a sprite, passed to the shader in the last number of its third vector, hence a
    /// float.
    /// </summary>
    private const float Glow = 0;
    private const float Disc = 1;
    private const float Picture = 2;
    private const float Streak = 3;

    private readonly GL m_Gl;
    private readonly ShaderLibrary m_Shaders;
    private readonly TextureStore m_Textures;

    /// <summary>Large enough for heavy rain, so that the list doesn't have to grow.</summary>
    private readonly List<Sprite> m_Sprites = new(4096);

    private readonly uint m_Array;
    private readonly uint m_Buffer;

    private Vector3 m_Eye;
    private float m_Nearest;
    private float m_Farthest;

    public SpritePainter(GL gl, ShaderLibrary shaders, TextureStore textures)
    {
        (m_Gl, m_Shaders, m_Textures) = (gl, shaders, textures);
        m_Array = gl.GenVertexArray();
        m_Buffer = gl.GenBuffer();
        gl.BindVertexArray(m_Array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_Buffer);
        for (uint i = 0; i < 3; i++)
        {
            gl.VertexAttribPointer(i, 4, VertexAttribPointerType.Float, false, (uint)sizeof(Sprite), (void*)(i * 16));
            gl.EnableVertexAttribArray(i);
            // Moves on once per sprite instead of once per corner, so all four corners read the
            // same 48 bytes.
            gl.VertexAttribDivisor(i, 1);
        }
    }

    /// <param name="daylight">The light on particles that don't glow themselves.</param>
    /// <param name="nearest">The distance from which on sprites are drawn.</param>
    /// <param name="farthest">The distance up to which sprites are drawn.</param>
    public void Draw(Camera camera, Vector3 daylight, float nearest, float farthest)
    {
        var layers = camera.Layers;
        (m_Eye, m_Nearest, m_Farthest) = (camera.Object.Position, nearest, farthest);
        m_Sprites.Clear();
        foreach (var flare in DrawList.Flares)
            if ((layers & (1u << flare.Object.Layer)) != 0 && IsWanted(flare.Object.Position)) Add(flare);

        Texture? texture = null;
        foreach (var source in DrawList.Particles)
        {
            if (source.Particles.Length == 0 || (layers & (1u << source.Object.Layer)) == 0) continue;
            // Sources without a texture don't end a batch but join the open one. The flares wait
            // in the list too, and go out with the first batch.
            if (source.Texture != null && source.Texture != texture)
            {
                Flush(texture);
                texture = source.Texture;
            }

            Add(source, daylight);
        }

        Flush(texture);
    }

    /// <summary>
    /// Draws invisible sprites, so that the shader is built before the first real one. Some drivers build it anew for a texture with
    /// mipmaps, such as that of smoke.
    /// </summary>
    public void Rehearse()
    {
        var sources = Scene.Current.Roots.SelectMany(root => root.GetAllBelow<ParticleSource>());
        foreach (var texture in sources.Select(source => source.Texture).Append(null).Distinct())
        {
            // Flush does nothing with an empty list, so it needs one sprite. All its numbers are
            // 0, including the size.
            m_Sprites.Add(default);
            Flush(texture);
        }
    }

    private bool IsWanted(Vector3 place)
    {
        var distance = Vector3.DistanceSquared(place, m_Eye);
        // The near limit is included and the far one isn't, so calls with adjoining ranges draw no
        // sprite twice.
        return distance >= m_Nearest * m_Nearest && distance < m_Farthest * m_Farthest;
    }

    private void Add(LensFlare flare)
    {
        var place = flare.Object.Position;
        var light = flare.LightTowards(m_Eye);
        if (light == Vector3.Zero) return;
        m_Sprites.Add(new Sprite(new Vector4(place, flare.Size), new Vector4(light, 0), new Vector4(0, 0, 0, Glow)));
        // Right beside a lamp, the halo would color the whole picture.
        var halo = flare.Size * 6;
        // For a flare of size 0.5, the halo is 3 and reaches its full 4% of the light from a
        // distance of 12. At a distance of 3, it gets a quarter of that, 1%.
        var share = Maths.Clamp01(Vector3.Distance(place, m_Eye) / (halo * 4));
        m_Sprites.Add(new Sprite(new Vector4(place, halo), new Vector4(light * (0.04f * share), 0), new Vector4(0, 0, 0, Glow)));
    }

    private void Add(ParticleSource source, Vector3 daylight)
    {
        var color = source.Color;
        var light = new Vector3(color.X, color.Y, color.Z) * (source.IsAdditive ? Vector3.One : daylight);
        var form = source.Streak > 0 ? Streak : source.Texture != null ? Picture : Disc;
        var turn = source.Object.Rotation;
        foreach (ref readonly var particle in source.Particles)
        {
            // This comes before the change to world space, because a source that follows its
            // object keeps positions and velocities relative to it.
            var place = particle.Position - particle.Velocity * Motion.Behind;
            if (source.FollowsObject) place = source.Object.ToWorldPoint(place);
            if (!IsWanted(place)) continue;
            // Fade in at the start and fade out over the last quarter.
            var alpha = color.W * Math.Min(1, Math.Min((1 - particle.Age) * 4, particle.Age * 20));
            var size = source.StartSize + (source.EndSize - source.StartSize) * particle.Age;
            var way = (source.FollowsObject ? Vector3.Transform(particle.Velocity, turn) : particle.Velocity) * source.Streak;
            // A picture has no use for the velocity, so the same vector carries its rotation as
            // cosine and sine.
            if (form == Picture) way = new Vector3(MathF.Cos(particle.Turn), MathF.Sin(particle.Turn), 0);
            m_Sprites.Add(new Sprite(
                new Vector4(place, size / 2), new Vector4(light * alpha, source.IsAdditive ? 0 : alpha), new Vector4(way, form)));
        }
    }

    private void Flush(Texture? texture)
    {
        if (m_Sprites.Count == 0) return;
        m_Shaders.Sprites.Use();
        m_Textures.Bind(FrameTextures.Picture, texture);
        m_Gl.BindVertexArray(m_Array);
        m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_Buffer);
        m_Gl.BufferData<Sprite>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(m_Sprites), BufferUsageARB.StreamDraw);
        m_Gl.Disable(EnableCap.CullFace);
        m_Gl.Enable(EnableCap.Blend);
        // Colors arrive already multiplied by alpha. With alpha 0.5, half of the background
        // remains under the sprite; with 0, as for flares and additive sources, light is only
        // added.
        m_Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        // Sprites don't write depth, so they can't hide each other or what is drawn later.
        m_Gl.DepthMask(false);
        m_Gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, 4, (uint)m_Sprites.Count);
        m_Gl.DepthMask(true);
        m_Gl.Disable(EnableCap.Blend);
        m_Sprites.Clear();
    }

    /// <summary>
    /// The order of the vectors must match the three attributes set up in the constructor, each 16
    /// bytes after the last.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Sprite(Vector4 PlaceAndSize, Vector4 ColorAndAlpha, Vector4 WayAndForm);
}

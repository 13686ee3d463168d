/*
 * Renders models in software into a grid of light samples and turns that grid into a texture. Each
 * model triangle is projected by the private Draw, filled by Fill sample by sample against a depth
 * buffer, and lit by Studio. All drawing methods write to the same light buffer, so the order of
 * calls matters: DrawShadow overwrites what it covers and has to come before the models, and
 * Develop comes last. Develop averages blocks of samples into the pixels of the finished picture.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Modelling.Portraits;

/// <summary>Draws a model on a transparent background, without a graphics card.</summary>
internal sealed class Portrait
{
    /// <summary>
    /// Samples per pixel in each direction, so a 200 by 100 picture is drawn as 600 by 300 and nine
    /// samples make up each pixel.
    /// </summary>
    private const int Finer = 3;

    /// <summary>The part of the picture's height over which it fades out.</summary>
    private const float Fading = 0.16f;

    private readonly int m_Width;
    private readonly int m_Height;
    /// <summary>
    /// Row by row, linear light in X, Y and Z and cover from 0 to 1 in W. The initial zeros mean a
    /// transparent background.
    /// </summary>
    private readonly Vector4[] m_Light;
    /// <summary>
    /// The distance along the camera's view axis of the nearest opaque surface at each sample.
    /// Clear surfaces are tested against it but never stored in it.
    /// </summary>
    private readonly float[] m_Depth;
    private readonly Matrix4x4 m_View;
    /// <summary>
    /// Samples per unit of view.X / view.Z. Corner multiplies by it and Ray divides by it, so both
    /// must keep using the same value.
    /// </summary>
    private readonly float m_Zoom;
    private readonly Vector3 m_Eye;

    /// <param name="fieldOfView">Vertical, in degrees.</param>
    public Portrait(int width, int height, Vector3 eye, Vector3 target, float fieldOfView)
    {
        (m_Width, m_Height, m_Eye) = (width * Finer, height * Finer, eye);
        m_Light = new Vector4[m_Width * m_Height];
        m_Depth = new float[m_Light.Length];
        Array.Fill(m_Depth, float.MaxValue);
        // The eye and the target must differ, and the view must not be straight up or down, since
        // the direction would then have no length or be parallel to the up vector.
        m_View = Matrix4x4.CreateLookToLeftHanded(eye, Vector3.Normalize(target - eye), Vector3.UnitY);
        m_Zoom = m_Height / 2f / MathF.Tan(fieldOfView / 2 * Maths.ToRadians);
    }

    /// <summary>Whether the picture fades out at the lower edge, for things that continue below it.</summary>
    public bool FadesBelow { get; init; }

    /// <summary>A soft shadow on the floor below a thing of this size.</summary>
    public void DrawShadow(Vector2 half, float middleZ)
    {
        for (var row = 0; row < m_Height; row++)
        for (var column = 0; column < m_Width; column++)
        {
            var ray = Ray(column, row);
            // Level and rising rays never reach the floor at y = 0, and the division by ray.Y
            // below needs a value away from zero.
            if (ray.Y > -0.001f) continue;
            // Follows the ray to height 0: with the eye at height 1 and ray.Y = -0.5, the factor
            // is -2 and the place lies two ray lengths ahead.
            var place = m_Eye - ray * (m_Eye.Y / ray.Y);
            // The distance to a rectangle with corners rounded by 0.35. Inside, it stops at -0.35
            // because negative parts are cut to zero.
            var beyond = Vector2.Abs(new Vector2(place.X, place.Z - middleZ)) - half + new Vector2(0.35f);
            var away = Vector2.Max(beyond, Vector2.Zero).Length() - 0.35f;
            var dark = Blend.Step(0.5f, -0.3f, away);
            m_Light[row * m_Width + column] = new Vector4(0, 0, 0, dark * 0.6f);
        }
    }

    /// <param name="look">Returns the look of a material's shade.</param>
    public void Draw(SceneObject model, Func<Material, byte, SurfaceLook> look)
    {
        var renderers = model.GetAllBelow<MeshRenderer>().ToArray();
        // Opaque parts go first in the whole model. Clear parts leave no depth behind, so an
        // opaque part drawn later would replace a pane in front of it.
        foreach (var isClear in (ReadOnlySpan<bool>)[false, true])
        foreach (var renderer in renderers)
            for (var slot = 0; slot < renderer.Materials.Length; slot++)
                if (renderer.Materials[slot].Blend != BlendMode.Opaque == isClear) Draw(renderer, slot, look, isClear);
    }

    public Texture Develop(string name)
    {
        var (width, height) = (m_Width / Finer, m_Height / Finer);
        var pixels = new byte[width * height * 4];
        for (var row = 0; row < height; row++)
        for (var column = 0; column < width; column++)
        {
            var (color, cover) = (Vector3.Zero, 0f);
            for (var i = 0; i < Finer * Finer; i++)
            {
                // i counts through the block row by row: i = 5 is the second row and third column
                // of the block.
                var light = m_Light[(row * Finer + i / Finer) * m_Width + column * Finer + i % Finer];
                // Each sample is converted to screen color before averaging, so one very bright
                // sample can't outweigh its neighbours at an edge. The weight keeps empty samples
                // from darkening the color.
                color += Studio.Develop(light.AsVector3()) * light.W;
                cover += light.W;
            }

            // Cover is a sum of up to nine here. With three full samples and six empty ones, the
            // color is the mean of the three and alpha becomes 3 / 9 * 255 = 85.
            if (cover > 0) color /= cover;
            // For a height of 100, the fade takes the lowest 16 rows: row 84 keeps its full cover
            // and row 92 has half. The color stays as it is, since it was divided before.
            if (FadesBelow) cover *= MathF.Min(1, (height - row) / (height * Fading));
            var at = (row * width + column) * 4;
            pixels[at] = (byte)(color.X * 255);
            pixels[at + 1] = (byte)(color.Y * 255);
            pixels[at + 2] = (byte)(color.Z * 255);
            pixels[at + 3] = (byte)(cover / (Finer * Finer) * 255);
        }

        return Texture.FromPixels(name, width, height, pixels);
    }

    private void Draw(MeshRenderer renderer, int slot, Func<Material, byte, SurfaceLook> look, bool isClear)
    {
        var (mesh, world) = (renderer.Mesh!, renderer.Object.World);
        var part = mesh.Parts[slot];
        // The indices come in threes. The mesh must have vertex colors: their low byte is the
        // openness, and the next byte of a triangle's first corner picks the shade.
        for (var i = part.Start; i < part.Start + part.Count; i += 3)
        {
            var a = Corner(mesh.Indices[i]);
            var b = Corner(mesh.Indices[i + 1]);
            var c = Corner(mesh.Indices[i + 2]);
            // Drops the whole triangle instead of clipping it, because the projection divides by
            // view.Z, which must stay well above zero.
            if (a.View.Z < 0.1f || b.View.Z < 0.1f || c.View.Z < 0.1f) continue;
            Fill(a, b, c, look(renderer.Materials[slot], (byte)(mesh.Colors![mesh.Indices[i]] >> 8)), isClear);
        }

        Point Corner(uint number)
        {
            var place = Vector3.Transform(mesh.Positions[number], world);
            var view = Vector3.Transform(place, m_View);
            return new Point(
                new Vector2(m_Width / 2f + view.X / view.Z * m_Zoom, m_Height / 2f - view.Y / view.Z * m_Zoom), view, place,
                Vector3.TransformNormal(mesh.Normals[number], world), mesh.TextureCoordinates?[number] ?? default,
                (mesh.Colors![number] & 255) / 255f);
        }
    }

    private void Fill(Point a, Point b, Point c, SurfaceLook look, bool isClear)
    {
        // Twice the signed area on the screen. As rows count downwards, a positive value means
        // clockwise corners, which is the front.
        var area = Cross(b.Screen - a.Screen, c.Screen - a.Screen);
        if (area == 0 || (area < 0 && look.Inside == null)) return;
        // Swapping two corners turns a back face into a front face, so the shares below come out
        // positive for both.
        if (area < 0) (b, c, area, look) = (c, b, -area, look.Inside!);
        // The bounds are cut to the picture. For a triangle wholly outside it, the start lies
        // beyond the end and the loops don't run.
        var from = Vector2.Max(Vector2.Min(a.Screen, Vector2.Min(b.Screen, c.Screen)), Vector2.Zero);
        var to = Vector2.Min(Vector2.Max(a.Screen, Vector2.Max(b.Screen, c.Screen)), new Vector2(m_Width - 1, m_Height - 1));
        for (var row = (int)from.Y; row <= to.Y; row++)
        for (var column = (int)from.X; column <= to.X; column++)
        {
            var pixel = new Vector2(column + 0.5f, row + 0.5f);
            // The weight of a corner is the area of the triangle between the sample and the other
            // two corners, as a part of the whole: 1 at the corner itself, 0 on the opposite edge.
            var shareA = Cross(b.Screen - pixel, c.Screen - pixel) / area;
            var shareB = Cross(c.Screen - pixel, a.Screen - pixel) / area;
            var shareC = 1 - shareA - shareB;
            if (shareA < 0 || shareB < 0 || shareC < 0) continue;
            var at = row * m_Width + column;
            var depth = a.View.Z * shareA + b.View.Z * shareB + c.View.Z * shareC;
            if (depth >= m_Depth[at]) continue;

            var place = a.Place * shareA + b.Place * shareB + c.Place * shareC;
            var normal = Vector3.Normalize(a.Normal * shareA + b.Normal * shareB + c.Normal * shareC);
            var openness = a.Openness * shareA + b.Openness * shareB + c.Openness * shareC;
            var texture = a.Texture * shareA + b.Texture * shareB + c.Texture * shareC;
            var light = Studio.Shade(look.At(texture), normal, Vector3.Normalize(m_Eye - place), openness);
            if (isClear)
            {
                var behind = m_Light[at];
                // Lets 40 % of the light behind through and adds the pane's own. Over an empty
                // background the cover becomes 0.9, over an opaque surface it stays 1.
                m_Light[at] = new Vector4(behind.AsVector3() * 0.4f + light, MathF.Max(behind.W, 0.9f));
                continue;
            }

            m_Depth[at] = depth;
            m_Light[at] = new Vector4(light, 1);
        }
    }

    /// <summary>
    /// The reverse of the projection in Corner, in world directions. The transposed view matrix
    /// undoes its rotation, and TransformNormal ignores the translation. The result isn't of unit
    /// length.
    /// </summary>
    private Vector3 Ray(int column, int row)
    {
        var view = new Vector3((column - m_Width / 2f) / m_Zoom, (m_Height / 2f - row) / m_Zoom, 1);
        return Vector3.TransformNormal(view, Matrix4x4.Transpose(m_View));
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private readonly record struct Point(Vector2 Screen, Vector3 View, Vector3 Place, Vector3 Normal, Vector2 Texture, float Openness);
}

/*
 * Builds the glass and housings of three mirrors that all show the picture of a single backward
 * camera. The constructor makes the rear mirror and that camera, and AddSides adds the door
 * mirrors to a parent of its own. All glass goes through AddGlass, which uses the one m_Glass
 * material and differs only in size, place and the horizontal part of the picture.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>The rear mirror with its camera, and the mirrors on the doors, which show the outer parts of its picture.</summary>
internal sealed class Mirrors
{
    private static readonly Vector2 m_Half = new(0.117f, 0.0275f);

    /// <summary>The game looks for this name to find the glass.</summary>
    private readonly Material m_Glass = new Material("Side_Mirror", "Unlit").Switch("NOFOG");

    public Mirrors(CabinSpace space, SceneObject parent)
    {
        var place = space.Mirror;
        // The glass faces the negative z side, so the rotation looks along the negated sum of two
        // unit vectors, one towards the eyes and one straight back. Both have to be of length 1,
        // or the sum wouldn't lie half-way between them.
        var rear = new SceneObject("RearMirror", parent)
        {
            LocalPosition = place,
            // A mirror faces half-way between the driver's eyes and straight back.
            LocalRotation = Maths.LookRotation(-Vector3.Normalize(Vector3.Normalize(space.Eye - place) - Vector3.UnitZ), Vector3.UnitY),
        };
        var housing = new MeshDraft();
        housing.Add(
            p => Blend.Min(
                Shapes.Box(new Vector3(p.X, p.Y, p.Z - 0.016f), new Vector3(0.126f, 0.037f - 0.1f * p.X * p.X, 0.016f), 0.013f),
                Shapes.Rod(p, new Vector3(0, 0, 0.02f), new Vector3(0, 0.05f, 0.09f), 0.011f, 0.014f), 0.01f),
            new Vector3(-0.15f, -0.06f, -0.02f), new Vector3(0.15f, 0.09f, 0.12f), 0.011f, CarFinishes.Gloss, 260);
        housing.Place("Housing", rear);
        var glass = new MeshDraft();
        // The housing's front is at z = 0, so the glass sits 0.003 before it and isn't hidden. It
        // shows the full width of the picture, from 0 to 1.
        AddGlass(glass, m_Half, 0, 1, Matrix4x4.CreateTranslation(0, 0, -0.003f));
        glass.Place("Glass", rear);

        // Stands half a unit ahead of the car's rear end, below the roof, and is turned by 180
        // degrees to look back. It starts inactive, and the Camera property hands it out for
        // switching on.
        var eye = new SceneObject("MirrorCamera", parent)
        {
            Active = false,
            LocalPosition = new Vector3(0, space.Shape.Height - 0.25f, space.Body.Rear + 0.5f),
            LocalRotation = Maths.Euler(3, 180, 0),
        };
        eye.Add<Camera>(camera =>
        {
            camera.FieldOfView = 15;
            camera.Order = -10;
            camera.Far = 80;
        });
        // A camera that looks back has left and right the other way round than a mirror, so its
        // picture is flipped.
        eye.Describe("InvertCamera", new { FlipHorizontal = true });
        Camera = eye;
    }

    public SceneObject Camera { get; }

    /// <summary>The mirrors on the doors, as the driver sees them.</summary>
    public void AddSides(SceneObject parent, CabinSpace space)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var mirror = new Bodies.DoorMirror(space.Shape, space.Body);
            var place = new SceneObject(side < 0 ? "LeftMirror" : "RightMirror", parent);
            var housing = new MeshDraft { Unwrap = new Bodies.SkinLayout(space.Shape, space.Body).At };
            mirror.AddTo(housing, side < 0 ? Sides.Left : Sides.Right, 220, CarFinishes.Gloss);
            housing.Place("Housing", place);
            var glass = new MeshDraft();
            // The door mirror's glass is given for the right side. A side of -1 negates x in both
            // its normal and its position, while 1 leaves them as they are.
            var flip = new Vector3(side, 1, 1);
            var frame = Matrix4x4.CreateFromQuaternion(Maths.LookRotation(-Bodies.DoorMirror.GlassNormal * flip, Vector3.UnitY))
                * Matrix4x4.CreateTranslation(mirror.Glass * flip);
            // The left glass shows 0 to 0.45 and the right one 0.55 to 1, so the middle tenth
            // appears only in the rear mirror.
            AddGlass(glass, new Vector2(0.088f, 0.049f), side < 0 ? 0 : 0.55f, side < 0 ? 0.45f : 1, frame);
            glass.Place("Glass", place);
        }
    }

    private void AddGlass(MeshDraft draft, Vector2 half, float from, float to, Matrix4x4 place)
    {
        var finish = new Finish("mirror picture", m_Glass);
        draft.Add(Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1), finish);

        Vertex Corner(int x, int y) => new(
            Vector3.Transform(new Vector3(x * half.X, y * half.Y, 0), place), Vector3.TransformNormal(-Vector3.UnitZ, place),
            // Never exactly zero, which stands for a vertex without texture coordinates.
            new Vector2(x < 0 ? from + 0.001f : to, y < 0 ? 0.999f : 0.001f));
    }
}

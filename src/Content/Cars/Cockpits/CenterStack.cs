/*
 * Models the equipment in the middle of the dashboard and hangs it into the scene as one object.
 * Build picks the parts by the design's CenterStyle, gathers them in a single draft with the help
 * of the small methods below, then moves and turns the whole. Parts are modelled around the origin
 * with their fronts towards negative z, so a smaller z lies nearer to the driver.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>The equipment in the middle of the dashboard.</summary>
internal sealed class CenterStack(CockpitDesign design, CabinSpace space)
{
    /// <param name="screen">The finish of displays and dials.</param>
    /// <param name="picture">The part of the screen's picture with the road map, or with the face of the small dials.</param>
    public void Build(SceneObject parent, Finish screen, (float From, float To) picture)
    {
        var isTablet = design.Center == CenterStyle.Tablet;
        // The dashboard's form comes towards the driver by up to DriverTurn here, so the equipment
        // has to come along or it would sink into the pad.
        var edge = space.Edge - design.DriverTurn;
        var draft = new MeshDraft();
        switch (design.Center)
        {
            case CenterStyle.Tablet:
                AddBlock(draft, new Vector3(0.15f, 0.09f, 0.009f), 0.007f, CarFinishes.Gloss);
                AddScreen(draft, new Vector2(0.14f, 0.08f), default, screen, picture);
                break;
            case CenterStyle.Radio:
                AddBlock(draft, new Vector3(0.105f, 0.042f, 0.012f), 0.006f, CarFinishes.Gloss);
                AddScreen(draft, new Vector2(0.05f, 0.022f), new Vector2(0, 0.008f), screen, picture);
                foreach (var x in (ReadOnlySpan<float>)[-0.08f, 0.08f]) AddKnob(draft, x, 0.004f, 0.015f);
                for (var i = -2; i <= 2; i++)
                    draft.Box(new Vector3(i * 0.021f - 0.008f, -0.034f, -0.015f), new Vector3(i * 0.021f + 0.008f, -0.024f, -0.01f),
                        design.Metal);
                break;
            case CenterStyle.Pods:
                for (var i = -1; i <= 1; i++)
                {
                    var middle = new Vector3(i * 0.075f, 0, -0.004f);
                    draft.Tube(0.0345f, 16, CarFinishes.Trim, middle, middle + new Vector3(0, 0, 0.054f));
                    draft.Tube(0.035f, 16, design.Metal, middle - new Vector3(0, 0, 0.004f), middle + new Vector3(0, 0, 0.002f));
                    GaugeCluster.AddFace(draft, middle, 0.034f, screen, picture);
                    // Turned first and moved afterwards, so that each needle turns about its own
                    // dial, by -0.2, 0.5 and 1.2 radians. In the other order the outer two would
                    // swing around the middle dial.
                    var needle = Matrix4x4.CreateRotationZ(0.5f + i * 0.7f) * Matrix4x4.CreateTranslation(i * 0.075f, 0, 0);
                    var pointer = new MeshDraft();
                    pointer.Box(new Vector3(-0.0012f, -0.004f, -0.007f), new Vector3(0.0012f, 0.026f, -0.005f), CarFinishes.LitOrange);
                    draft.Add(pointer, needle);
                }

                break;
            // Switches need neither screen nor picture. Their levers start 0.002 inside the
            // block's front, so that no gap shows.
            default:
                AddBlock(draft, new Vector3(0.12f, 0.03f, 0.01f), 0.005f, design.Metal);
                for (var i = -3; i <= 3; i++)
                    draft.Tube(0.0045f, 6, CarFinishes.Chrome, new Vector3(i * 0.03f, -0.004f, -0.008f), new Vector3(i * 0.03f, 0.008f, -0.03f));
                break;
        }

        // Measured from the dashboard's top. The tablet's middle is 0.03 below it and its half
        // height 0.09, so about 0.06 stands above.
        var height = design.Center switch { CenterStyle.Tablet => -0.03f, CenterStyle.Pods => 0.022f, _ => -0.145f };
        var place = draft.Dim(0.6f).Place("Center", parent);
        place.LocalPosition = new Vector3(0, space.Top + height, edge - (isTablet ? 0.045f : 0.002f));
        place.LocalRotation = Maths.Euler(isTablet ? 12 : 6,
            design.Center == CenterStyle.Radio || design.Center == CenterStyle.Switches ? 0 : 8, 0);
    }

    private static void AddBlock(MeshDraft draft, Vector3 half, float rounding, Finish finish) =>
        draft.Add(p => Shapes.Box(p, half, rounding), -half - new Vector3(0.02f), half + new Vector3(0.02f), 0.012f, finish, 120);

    private static void AddScreen(MeshDraft draft, Vector2 half, Vector2 middle, Finish screen, (float From, float To) map)
    {
        // The picture is square: a wide display shows its middle.
        var share = half.Y / half.X / 2;
        draft.Add(Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1), screen);

        // For the tablet, share is 0.08 / 0.14 / 2, about 0.286, so the picture is used from 0.214
        // at the top to 0.786 at the bottom. The inset of 0.004 keeps the sides off neighbouring
        // parts of the picture.
        Vertex Corner(int x, int y) => new(
            new Vector3(middle.X + x * half.X, middle.Y + y * half.Y, -0.0135f), -Vector3.UnitZ,
            new Vector2(x < 0 ? map.From + 0.004f : map.To - 0.004f, 0.5f - y * share));
    }

    private void AddKnob(MeshDraft draft, float x, float y, float radius)
    {
        // The knob ends at -0.01, just behind the radio's front at -0.012, so it seems to grow out
        // of it.
        draft.Tube(radius, 12, design.Metal, new Vector3(x, y, -0.028f), new Vector3(x, y, -0.01f));
        draft.Disc(new Vector3(x, y, -0.028f), -Vector3.UnitZ, radius, 12, CarFinishes.Gloss);
    }
}

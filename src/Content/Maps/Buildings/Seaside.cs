/*
 * Builds the scenery of a coast: a lighthouse, a pier with booths and a Ferris wheel, a harbour,
 * boats and a rock gallery. Fixed parts are modelled anew on each call and handed to the site,
 * while the beam, the wheel, the cabins and the boats are meshes built once per instance and shown
 * by scene objects through Show. Motion is not computed here: Describe attaches a named behaviour
 * with its values to an object, and the children of that object move along with it. A mesh's Slot
 * is an index into the material names given to Build or Show, so the order of those names must
 * match the slots used while modelling.
 */
using Duneshift.Content.Maps.Animals;
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Maps.Landscapes;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>Buildings and boats along a coast; many of them move.</summary>
internal sealed class Seaside(MaterialShelf materials)
{
    /// <summary>
    /// Distance from the hub to the rim and to the point where a cabin hangs. The hub's height and
    /// the feet of the legs are both derived from it, so a new radius keeps the wheel above the
    /// deck.
    /// </summary>
    private const float WheelRadius = 15;
    /// <summary>
    /// Wheel makes twice as many corners as this, so that each cabin meets a spoke at an even
    /// corner. Fourteen cabins in three colours also leave no two neighbours alike, even where the
    /// circle closes: the last has colour 13 % 3 = 1, the first colour 0.
    /// </summary>
    private const int Cabins = 14;

    /// <summary>
    /// Indexed modulo its length on the pier, the booths and the wheel, so colours may be added or
    /// removed as long as one remains.
    /// </summary>
    private static readonly int[] m_Lights = [0xFFD060, 0xFF5A4A, 0x5AD0FF];

    private readonly Mesh m_Beam = Beam().Build("LighthouseBeam");
    private readonly Mesh m_Wheel = Wheel().Build("FerrisWheel");
    private readonly Mesh[] m_Cabins =
        [.. Enumerable.Range(0, 3).Select(i => Cabin(new[] { 0xE0483C, 0xF0B93A, 0x3C9FC4 }[i]).Build($"Cabin{i}"))];
    /// <summary>
    /// All boats share these three meshes; differences in size come from the scale of their
    /// moorings.
    /// </summary>
    private readonly Mesh[] m_Boats = [.. Enumerable.Range(0, 3).Select(i =>
        SailBoat(new[] { 0xF4F1E8, 0x2F5F8A, 0xB5473A }[i]).Build($"SailBoat{i}"))];

    public void RaiseLighthouse(Site site, float x, float z)
    {
        var builder = new Builder(site.Dice);
        const int rings = 6;
        const float height = 21;
        for (var ring = 0; ring < rings; ring++)
        {
            builder.Paint(ring % 2 == 0 ? 0xF5F2EA : 0xC2382C);
            // The top radius of one ring is the bottom radius of the next, so the tower tapers
            // without steps: 3.1 at the foot, 2.5 at ring 3, 1.9 at the top. The multiplication by
            // a float comes first, which keeps the division from being one of integers.
            float Radius(int at) => 3.1f - 1.2f * at / rings;
            // Each ring is 21 / 6 = 3.5 high and the whole tower is lowered by 1, so it runs from
            // -1 to 20. The foot is thus sunk into the ground, and the platform below has to start
            // at height - 1.
            builder.Mesh.Tube(new Vector3(0, ring * height / rings - 1, 0), new Vector3(0, (ring + 1) * height / rings - 1, 0),
                Radius(ring), Radius(ring + 1), 18);
        }

        builder.Paint(0x2E3338);
        builder.Mesh.Tube(new Vector3(0, height - 1, 0), new Vector3(0, height - 0.6f, 0), 2.7f, 2.7f, 18, withEnd: true);
        builder.Mesh.Tube(new Vector3(0, height + 1.8f, 0), new Vector3(0, height + 3.4f, 0), 1.8f, 0.1f, 12);
        for (var i = 0; i < 8; i++)
        {
            // Eight bars, 45 degrees apart, fill the gap between the platform's top at 20.4 and
            // the roof's edge at 22.8. They stand at radius 1.5, outside the lamp with its 0.9.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            builder.Mesh.Tube(new Vector3(cos * 1.5f, height - 0.6f, sin * 1.5f),
                new Vector3(cos * 1.5f, height + 1.8f, sin * 1.5f), 0.05f, 0.05f, 4);
        }

        builder.Block(new Vector3(-9, -1, -4), new Vector3(-3.4f, 3.2f, 4), 1, Wall.Shutters, 0xF5F2EA, 2.4f);
        builder.Gable(new Vector3(-9, 0, -4), new Vector3(-3.4f, 3.2f, 4), 2, 0.4f, 0xA8452F, 0xF5F2EA);
        site.Raise(builder.Mesh, x, z, 0, 9);

        // The lamp is a mesh of its own because it needs another material than the tower. It is
        // therefore set on the ground height by hand, to end up inside the bars.
        var lamp = new MeshBuilder();
        lamp.Use(0xFFF2C8);
        lamp.Tube(new Vector3(0, height - 0.5f, 0), new Vector3(0, height + 1.7f, 0), 0.9f, 0.9f, 10);
        site.Stage.Build("Neon", lamp, new Vector3(x, site.Height(x, z), z));

        // The head sits halfway up the lamp, which reaches from height - 0.5 to height + 1.7. The
        // beam is modelled around its own origin, so as a child of the head it swings about the
        // lamp's axis.
        var head = new SceneObject("LighthouseLamp",
            site.Stage.NightObjects) { LocalPosition = new Vector3(x, site.Height(x, z) + height + 0.6f, z) };
        head.Describe("ChildrenRotator", new { Eulers = new[] { 0, 40, 0 } });
        Show(new SceneObject("Beam", head), m_Beam, "Beam").CastsShadow = false;
    }

    public void RaiseFunfair(Site site, float z)
    {
        var pier = new MeshBuilder();
        // Height of the walking surface. Railings, booths and the wheel's hub are all counted from
        // it, so the pier can be raised or lowered here alone.
        const float deck = -1.2f;
        pier.Use(0x9C7C58);
        pier.Box(new Vector3(9.5f, deck - 0.5f, -9), new Vector3(96, deck, 9), withBottom: true);
        pier.Use(0x6F583F);
        for (var x = 14f; x < 96; x += 9) foreach (var side in (ReadOnlySpan<float>)[-8, 8])
            pier.Tube(new Vector3(x, -12, side), new Vector3(x, deck, side), 0.35f, 0.35f, 6);
        pier.Use(0xF2EEE4);
        foreach (var side in (ReadOnlySpan<float>)[-8.8f, 8.8f])
        {
            pier.Box(new Vector3(9.5f, deck + 1, side - 0.05f), new Vector3(96, deck + 1.1f, side + 0.05f), withBottom: true);
            for (var x = 10f; x < 96; x += 4)
                pier.Box(new Vector3(x - 0.05f, deck, side - 0.05f), new Vector3(x + 0.05f, deck + 1, side + 0.05f));
        }

        // What follows goes to the second material of the Build call below, "Neon"; everything
        // before it stays in slot 0, "Furniture".
        pier.Slot = 1;
        var count = 0;
        for (var x = 11f; x < 96; x += 2.5f)
        {
            // The counter advances once per pair, so the two lights facing each other across the
            // pier share a colour.
            pier.Use(m_Lights[count++ % m_Lights.Length]);
            foreach (var side in (ReadOnlySpan<float>)[-8.8f, 8.8f])
                pier.Box(new Vector3(x - 0.12f, deck + 1.15f, side - 0.12f), new Vector3(x + 0.12f, deck + 1.4f, side + 0.12f));
        }

        site.Stage.Build("Furniture", "Neon", pier, new Vector3(0, 0, z));
        // Booths alternate between the sides of the pier from x = 16 to 48.5. With awnings 2.4 to
        // either side the last one ends at 50.9, and the wheel begins at about 66 - 15 = 51. A
        // booth's front is at -z, so those on the -z side are turned by 180 degrees to face the
        // middle.
        for (var i = 0; i < 6; i++)
            site.Stage.Build("Furniture", "Neon", Booth(site.Dice),
                new Vector3(16 + i * 6.5f, deck, z + (i % 2 == 0 ? -5.5f : 5.5f)), i % 2 == 0 ? 180 : 0);
        RaiseWheel(site, new Vector3(66, deck + WheelRadius + 2.6f, z));
    }

    /// <summary>Small boats at a quay below the road; their masts reach up to it.</summary>
    public void FillHarbour(Site site, Birds gulls)
    {
        var quay = new MeshBuilder();
        quay.Use(0xA79E8E);
        quay.Box(new Vector3(16, -12, -150), new Vector3(22, Coast.SeaLevel + 1.6f, 150));
        quay.Box(new Vector3(22, -12, -152), new Vector3(64, Coast.SeaLevel + 1.6f, -147));
        quay.Box(new Vector3(22, -12, 147), new Vector3(64, Coast.SeaLevel + 1.6f, 152));
        site.Stage.Build("Furniture", quay, Vector3.Zero);
        var count = 0;
        // The step is drawn anew after each boat, so their number varies between 25 and 40.
        for (var z = -135f; z < 140; z += site.Dice.Range(7, 11))
        {
            // A yaw near 90 lays the hull across the quay's edge. The bow reaches 3.6 * 0.8 = 2.9
            // from the mooring, so a boat at x = 26 still ends at about 23.1, clear of the edge at
            // 22.
            var boat = AddBoat(site, site.Dice.Range(26, 30), z, site.Dice.Range(75, 105), 0.8f);
            // Some boats are followed by gulls.
            if (++count % 8 == 3) gulls.Accompany(site, boat, 10, 5, 4);
        }
    }

    public void SailBoats(Site site, int count)
    {
        for (var i = 0; i < count; i++)
            AddBoat(site, site.Dice.Range(70, 190), site.Dice.Range(-480, 480), site.Dice.Range(0, 360), 1.3f);
    }

    /// <summary>A roof against falling rocks, open to the sea between its pillars.</summary>
    public static MeshBuilder Gallery(float length)
    {
        // The road runs along z from 0 to length, with the closed wall at negative x and the
        // pillars at positive x. The caller must supply two materials, since the lamps use slot 1.
        var mesh = new MeshBuilder();
        const float top = 5.6f;
        mesh.Use(0xB4AB9B, 0.5f);
        mesh.Box(new Vector3(-7.6f, top, 0), new Vector3(8.2f, top + 0.9f, length), withBottom: true);
        mesh.Use(0xA0978A, 0.4f);
        mesh.Box(new Vector3(-9.5f, -0.5f, 0), new Vector3(-7.2f, top, length));
        // The end of the wall stands in daylight.
        mesh.Use(0xB4AB9B, 0.9f);
        // Slightly wider than the wall and ending where it begins, so it hides the darker face at
        // z = 0. The other end gets no such cover.
        mesh.Box(new Vector3(-9.6f, -0.5f, -0.3f), new Vector3(-7.1f, top, 0));
        mesh.Use(0xA0978A, 0.4f);
        // Covers the corner below the roof, where the shadow begins a little too late.
        mesh.Quad(
            new Vector3(-7.2f, top - 0.12f, 0), new Vector3(-6.85f, top, 0), new Vector3(-6.85f, top, length),
            new Vector3(-7.2f, top - 0.12f, length));
        for (var z = 0.5f; z < length; z += 6)
        {
            mesh.Use(0xC4BBAA);
            mesh.Box(new Vector3(7, -1, z - 0.4f), new Vector3(7.8f, top, z + 0.4f));
            mesh.Use(0xA89F90, 0.5f);
            mesh.Box(new Vector3(-7.2f, top - 0.5f, z - 0.3f), new Vector3(7, top, z + 0.3f), withBottom: true);
        }

        mesh.Slot = 1;
        mesh.Use(0xFFC88A);
        // The first lamp hangs midway between the beams at 0.5 and 6.5. As 12 is twice the
        // distance between beams, the later ones stay midway too.
        for (var z = 3.5f; z < length; z += 12)
            mesh.Box(new Vector3(-7.2f, 3.8f, z - 0.5f), new Vector3(-6.9f, 4.1f, z + 0.5f), withBottom: true);
        return mesh;
    }

    private static MeshRenderer Show(SceneObject place, Mesh mesh, MaterialShelf shelf, params ReadOnlySpan<string> names)
    {
        // A lambda cannot capture a span, so the materials are looked up before the renderer is
        // added. Their order is the order of the mesh's slots.
        var looks = new List<Material>();
        foreach (var name in names) looks.Add(shelf[name]);
        return place.Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Materials) = (mesh, [.. looks]));
    }

    private MeshRenderer Show(SceneObject place, Mesh mesh, params ReadOnlySpan<string> names) =>
        Show(place, mesh, materials, names);

    private void RaiseWheel(Site site, Vector3 hub)
    {
        var legs = new MeshBuilder();
        legs.Use(0xE8E4DA);
        // The feet end 2.6 below the lowest point of the rim, exactly at the deck from which
        // RaiseFunfair measured the hub. At 2.2 to either side, the legs clear the rims at 1.1 and
        // the bulbs outside them.
        foreach (var side in (ReadOnlySpan<float>)[-2.2f, 2.2f])
            foreach (var foot in (ReadOnlySpan<float>)[-7, 7])
                legs.Tube(hub + new Vector3(foot, -WheelRadius - 2.6f, side), hub + new Vector3(0, 0, side), 0.4f, 0.3f, 6);
        site.Stage.Build("Furniture", legs, Vector3.Zero);

        // The wheel turns about its own x axis, which is along the road, so that the driver sees it from the front.
        var wheel = new SceneObject("FerrisWheel",
            new SceneObject("FerrisWheelAxle", site.Stage.Stage) { LocalPosition = hub, LocalEuler = new Vector3(0, 90, 0) });
        // The axle above holds the position and the quarter turn, which leaves the wheel's own
        // rotation free for the spin.
        wheel.Describe("FerrisWheel", new { Speed = 9f });
        Show(wheel, m_Wheel, "Furniture", "Neon");
        for (var i = 0; i < Cabins; i++)
        {
            // Same angles as in Wheel, where corner 2 * i lies at the same place on the rim. Cabin
            // 0 starts at +z, cabin 7 opposite at -z.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Cabins);
            Show(new SceneObject($"Cabin{i}", wheel) { LocalPosition = new Vector3(0, sin, cos) * WheelRadius },
                m_Cabins[i % m_Cabins.Length], "Furniture");
        }
    }

    private SceneObject AddBoat(Site site, float x, float z, float yaw, float scale)
    {
        // The mooring carries place, yaw, scale and drift, the boat below it only the rocking, so
        // the two movements don't overwrite each other.
        var anchor = site.Place("Mooring", new Vector3(x, Coast.SeaLevel, z), yaw);
        anchor.LocalScale = new Vector3(scale);
        // The name is part of the target path given to BetweenRotator below and has to change
        // together with it.
        var boat = new SceneObject("Boat", anchor);
        Show(boat, site.Dice.Pick<Mesh>(m_Boats), "Furniture").MaxDistance = 230;
        anchor.Describe("MoveRandomOnStart", new { RangeMin = new[] { -1f, 0, -1 }, RangeMax = new[] { 1f, 0, 1 } });
        // Both angles and the duration are drawn per boat, so a roll may be uneven, say from -4.5
        // to 2.3 degrees, and neighbours don't sway in step.
        anchor.Describe("BetweenRotator", new
        {
            Target = $"{anchor.Name}/Boat",
            FirstEuler = new[] { -1.5f, 0, -site.Dice.Range(2, 5) },
            SecondEuler = new[] { 1.5f, 0, site.Dice.Range(2, 5) },
            Duration = site.Dice.Range(1.6f, 2.8f),
        });
        return anchor;
    }

    private static MeshBuilder Booth(Dice dice)
    {
        var mesh = new MeshBuilder();
        var color = dice.Pick<int>([0xE0483C, 0x3C9FC4, 0xF0B93A, 0x6BAF5A]);
        mesh.Use(color);
        mesh.Box(new Vector3(-2, 0, -1.4f), new Vector3(2, 1, 1.4f));
        mesh.Use(0xF2EEE4);
        mesh.Box(new Vector3(-2, 1, -1.4f), new Vector3(2, 2.4f, 1.4f));
        for (var i = 0; i < 8; i++)
        {
            // Eight stripes of 0.6 cover -2.4 to 2.4, an overhang of 0.4 beyond each end of the
            // body.
            var x = -2.4f + i * 0.6f;
            mesh.Slot = 1;
            mesh.Use(m_Lights[i % m_Lights.Length]);
            // Half of the booths turn their backs to the road, so the lights hang on both sides.
            foreach (var z in (ReadOnlySpan<float>)[-2.3f, 2.3f])
                mesh.Box(new Vector3(x + 0.2f, 2.1f, z - 0.1f), new Vector3(x + 0.4f, 2.3f, z + 0.1f), withBottom: true);
            // The lights have just switched to slot 1, so the awning must switch back.
            mesh.Slot = 0;
            mesh.Use(i % 2 == 0 ? color : 0xF7F4EC);
            mesh.Quad(new Vector3(x, 2.3f, -2.3f), new Vector3(x, 3.3f, 0), new Vector3(x + 0.6f, 3.3f, 0),
                new Vector3(x + 0.6f, 2.3f, -2.3f));
            // The order in x is reversed against the other half, so that both slopes face up and
            // outwards.
            mesh.Quad(new Vector3(x + 0.6f, 2.3f, 2.3f), new Vector3(x + 0.6f, 3.3f, 0), new Vector3(x, 3.3f, 0),
                new Vector3(x, 2.3f, 2.3f));
        }

        mesh.Slot = 1;
        mesh.Use(0xFFD890);
        mesh.Box(new Vector3(-1.7f, 1.1f, -1.44f), new Vector3(1.7f, 2.1f, -1.4f));
        return mesh;
    }

    /// <summary>Its tubes are thick, since it is only seen from afar, where thin ones would break into flickering dashes.</summary>
    private static MeshBuilder Wheel()
    {
        var mesh = new MeshBuilder();
        const int sides = Cabins * 2;
        for (var i = 0; i < sides; i++)
        {
            // Corner 0 and corner "sides" fall on the same point, so the last segment closes the
            // ring without wrapping the index. The wheel lies in the plane of y and z, with x as
            // its axle.
            Vector3 At(int corner, float side, float radius)
            {
                var (sin, cos) = MathF.SinCos(corner * MathF.Tau / sides);
                return new Vector3(side, sin * radius, cos * radius);
            }

            foreach (var side in (ReadOnlySpan<float>)[-1.1f, 1.1f])
            {
                mesh.Slot = 0;
                mesh.Use(0xF2EEE4);
                mesh.Tube(At(i, side, WheelRadius), At(i + 1, side, WheelRadius), 0.25f, 0.25f, 4);
                mesh.Tube(At(i, side, WheelRadius - 1.8f), At(i + 1, side, WheelRadius - 1.8f), 0.2f, 0.2f, 4);
                mesh.Slot = 1;
                if (i % 2 == 0)
                {
                    // Only even corners get here, so i / 2 is the number of the cabin at this
                    // spoke.
                    mesh.Use(m_Lights[i / 2 % m_Lights.Length]);
                    mesh.Tube(new Vector3(side * 0.4f, 0, 0), At(i, side, WheelRadius), 0.2f, 0.2f, 4);
                }

                mesh.Use(m_Lights[i % m_Lights.Length]);
                var bulb = At(i, side * 1.2f, WheelRadius);
                mesh.Box(bulb - new Vector3(0.25f), bulb + new Vector3(0.25f), withBottom: true);
            }
        }

        return mesh;
    }

    private static MeshBuilder Cabin(int color)
    {
        // Modelled entirely below the origin, which is the point on the rim where the cabin hangs.
        var mesh = new MeshBuilder();
        mesh.Use(color);
        mesh.Box(new Vector3(-0.85f, -2.3f, -0.9f), new Vector3(0.85f, -1.4f, 0.9f), withBottom: true);
        mesh.Box(new Vector3(-0.95f, -0.4f, -1), new Vector3(0.95f, -0.15f, 1), withBottom: true);
        mesh.Use(0xF2EEE4);
        foreach (var x in (ReadOnlySpan<float>)[-0.8f, 0.8f]) foreach (var z in (ReadOnlySpan<float>)[-0.85f, 0.85f])
            mesh.Box(new Vector3(x - 0.04f, -1.4f, z - 0.04f), new Vector3(x + 0.04f, -0.4f, z + 0.04f));
        return mesh;
    }

    private static MeshBuilder SailBoat(int color)
    {
        var mesh = new MeshBuilder();
        // Cross-sections from stern to bow. Width is measured from the middle to one side, so the
        // hull is at most 2.5 wide; each pair of neighbours spans one segment.
        ReadOnlySpan<(float Z, float Width)> hull = [(-3.2f, 0.9f), (-1, 1.25f), (1.2f, 1.1f), (3.6f, 0.05f)];
        for (var i = 0; i < hull.Length - 1; i++)
        {
            var ((z0, w0), (z1, w1)) = (hull[i], hull[i + 1]);
            mesh.Use(color);
            mesh.Quad(new Vector3(w0 * 0.6f, -0.3f, z0), new Vector3(w0, 0.7f, z0), new Vector3(w1, 0.7f, z1),
                new Vector3(w1 * 0.6f, -0.3f, z1));
            mesh.Quad(new Vector3(-w1 * 0.6f, -0.3f, z1), new Vector3(-w1, 0.7f, z1), new Vector3(-w0, 0.7f, z0),
                new Vector3(-w0 * 0.6f, -0.3f, z0));
            mesh.Use(0xC9A36A);
            mesh.Quad(new Vector3(-w0, 0.68f, z0), new Vector3(-w1, 0.68f, z1), new Vector3(w1, 0.68f, z1),
                new Vector3(w0, 0.68f, z0));
        }

        mesh.Use(color);
        // Closes the stern. Its numbers repeat the first cross-section, 0.9 at the edge and 0.9 *
        // 0.6 = 0.54 below, and must follow any change there.
        mesh.Quad(new Vector3(-0.54f, -0.3f, -3.2f), new Vector3(-0.9f, 0.7f, -3.2f), new Vector3(0.9f, 0.7f, -3.2f),
            new Vector3(0.54f, -0.3f, -3.2f));
        mesh.Use(0xF4F1E8);
        mesh.Box(new Vector3(-0.6f, 0.68f, -1.4f), new Vector3(0.6f, 1.2f, 1));
        mesh.Use(0xD9D4C8);
        mesh.Tube(new Vector3(0, 0.6f, 0.6f), new Vector3(0, 8.8f, 0.6f), 0.07f, 0.04f, 5);
        mesh.Use(0xF7F4EC);
        foreach (var (a, b, c) in (ReadOnlySpan<(Vector3, Vector3, Vector3)>)[(new(0.02f, 1.5f, 0.45f), new(0.25f, 8.4f, 0.5f),
            new(0.3f, 1.5f, -2.9f)), (new(0.02f, 1.2f, 3.4f), new(0.1f, 7.6f, 0.75f), new(0.4f, 1.3f, 0.8f))])
        {
            // Each sail is drawn in both windings, so that it shows from either side.
            mesh.Triangle(a, b, c);
            mesh.Triangle(a, c, b);
        }

        return mesh;
    }

    /// <summary>Two cones of light, growing fainter along the texture coordinate.</summary>
    private static MeshBuilder Beam()
    {
        // The cones point in opposite directions, start one unit from the lamp's middle and sink
        // by 1.5 on their way out to 95.
        var mesh = new MeshBuilder();
        foreach (var way in (ReadOnlySpan<float>)[-1, 1])
            mesh.Tube(new Vector3(0, 0, way), new Vector3(0, -1.5f, way * 95), 0.5f, 7, 10);
        return mesh;
    }
}

/*
 * Models the people on a pavement from a table of looks, in a detailed and a far version. Person
 * and FarPerson take an index into that table and build the body from the feet up, with tubes for
 * the limbs and, in the detailed version, Turn for shapes through rings. Both end with
 * AddUmbrella, so the umbrella is part of each mesh. Setting a colour with Use comes before the
 * shapes it is meant for, so the order of calls matters.
 */
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.People;

/// <summary>People on a pavement, who look at their telephones, talk, wait or walk. They face +z.</summary>
internal static class Passers
{
    /// <summary>How far those who walk go against +z before they turn round, in metres, as the surface "Person" moves them.</summary>
    public const float Way = 16;

    private const int Shoes = 0x2B2623;

    /// <summary>
    /// The index in this table is the number of a person. The table must stay above Walkers,
    /// because static initialisers run from top to bottom and Walkers reads it; the hands on the
    /// hips at 2 and 5 leave 0, 1, 3, 4, 6 and 7 there.
    /// </summary>
    private static readonly Look[] m_Looks =
    [
        new(Hands.Telephone, 0xE3A47F, 0x3A2418, 0xC4493A, 0x2E3A52),
        new(Hands.Bag, 0x8C5A3C, 0x1D1714, 0xE8C04C, 0x39404A) { HasLongHair = true },
        new(Hands.OnHips, 0xF0BE9B, 0xB07A3C, 0x3F7F8C, 0x6B5A48),
        new(Hands.Telephone, 0xC98A62, 0x231A16, 0xE9E4D8, 0x7C3B52) { HasLongHair = true, WearsDress = true },
        new(Hands.Bag, 0xEDB592, 0xC9C4BC, 0x5B6B4A, 0x8A7B62),
        new(Hands.OnHips, 0x6E4630, 0x17120F, 0xDD7F3B, 0x2B3038),
        new(Hands.Bag, 0xF2C4A4, 0x7A3B1E, 0x5868A8, 0x5868A8) { HasLongHair = true, WearsDress = true },
        new(Hands.Telephone, 0xD99C74, 0x2E2622, 0x3C4148, 0x23272D),
    ];

    private enum Hands
    {
        Telephone,
        Bag,
        OnHips,
    }

    public static int Count => m_Looks.Length;

    /// <summary>Nobody walks with the hands on the hips.</summary>
    public static int[] Walkers { get; } = [.. Enumerable.Range(0, m_Looks.Length).Where(i => m_Looks[i].Hands != Hands.OnHips)];

    /// <summary>
    /// The number must lie from 0 to Count - 1. Neighbouring parts overlap in height, which hides
    /// their open ends: the legs reach 0.88 while trousers end in a hem at 0.8, and the head starts
    /// at 1.45, below the collar at 1.49.
    /// </summary>
    public static MeshBuilder Person(int number)
    {
        var look = m_Looks[number];
        var mesh = new MeshBuilder();
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            mesh.Use(Shoes, 0.7f);
            mesh.Box(new Vector3(side * 0.1f - 0.05f, 0, -0.09f), new Vector3(side * 0.1f + 0.05f, 0.08f, 0.17f));
            mesh.Use(look.WearsDress ? look.Skin : look.Trousers, 0.8f);
            mesh.Tube(new Vector3(side * 0.1f, 0.05f, 0), new Vector3(side * 0.09f, 0.88f, 0), 0.055f, 0.09f, 6);
            AddArm(mesh, look, side);
        }

        mesh.Use(look.Clothes);
        var hem = look.WearsDress ? new Vector3(0.24f, 0.52f, 0.2f) : new Vector3(0.175f, 0.8f, 0.125f);
        Turn(mesh, 0, 9, hem, new(0.17f, 0.95f, 0.13f), new(0.145f, 1.12f, 0.105f), new(0.19f, 1.32f, 0.125f),
            new(0.165f, 1.43f, 0.1f), new(0.05f, 1.49f, 0.06f));
        mesh.Use(look.Skin);
        Turn(mesh, 0.02f, 8, new(0.05f, 1.45f, 0.05f), new(0.055f, 1.54f, 0.07f), new(0.083f, 1.62f, 0.1f), new(0.08f, 1.72f, 0.1f),
            new(0.02f, 1.77f, 0.03f));
        mesh.Use(look.Hair);
        // Set back by 0.015 while the head is set forward by 0.02, so the face stays free: at
        // their deepest rings the head reaches 0.12 in front and the hair only 0.085, but behind
        // the hair covers it.
        Turn(mesh, -0.015f, 8, new(0.08f, look.HasLongHair ? 1.44f : 1.6f, 0.06f), new(0.1f, 1.68f, 0.1f), new(0.085f, 1.77f, 0.1f),
            new(0.01f, 1.82f, 0.02f));
        AddUmbrella(mesh, look, 8);
        return mesh;
    }

    /// <summary>A person of a few faces, for a distance.</summary>
    public static MeshBuilder FarPerson(int number)
    {
        var look = m_Looks[number];
        var mesh = new MeshBuilder();
        mesh.Use(look.Trousers, 0.8f);
        mesh.Tube(Vector3.Zero, new Vector3(0, 0.85f, 0), 0.12f, 0.16f, 4);
        mesh.Use(look.Clothes);
        // Uses the same hem heights as Person, so that the outline hardly changes between the two
        // versions.
        mesh.Tube(new Vector3(0, look.WearsDress ? 0.52f : 0.8f, 0), new Vector3(0, 1.47f, 0), 0.2f, 0.2f, 5, withEnd: true);
        mesh.Use(look.Skin);
        mesh.Tube(new Vector3(0, 1.47f, 0.02f), new Vector3(0, 1.72f, 0.02f), 0.08f, 0.09f, 5);
        mesh.Use(look.Hair);
        mesh.Tube(new Vector3(0, 1.62f, -0.02f), new Vector3(0, 1.81f, -0.02f), 0.1f, 0.07f, 5, withEnd: true);
        AddUmbrella(mesh, look, 5);
        return mesh;
    }

    /// <summary>Leans on the shoulder. All above the head is shown only in rain.</summary>
    private static void AddUmbrella(MeshBuilder mesh, Look look, int sides)
    {
        mesh.Use(0x2B2D30);
        mesh.Tube(new Vector3(0.12f, 1.4f, 0), new Vector3(0.06f, 1.98f, 0), 0.012f, 0.012f, 3);
        // Flipping a few bits gives a colour that differs from the clothes but is fixed for each
        // person: 0xC4493A becomes 0xEC5122.
        mesh.Use(look.Clothes ^ 0x281818);
        // The lowest ring, at 1.9, must stay above the hair, which ends at 1.82, since height
        // decides what is shown only in rain.
        Turn(mesh, 0, sides, new(0.05f, 1.9f, 0.05f), new(0.56f, 1.95f, 0.56f), new(0.38f, 2.09f, 0.38f), new(0.02f, 2.18f, 0.02f));
    }

    private static void AddArm(MeshBuilder mesh, Look look, float side)
    {
        // Only one hand holds something.
        var isBusy = side > 0 || look.Hands == Hands.OnHips;
        // The arm at side -1 takes the hanging pose of the bag, unless both hands are on the hips.
        var (elbow, hand) = (isBusy ? look.Hands : Hands.Bag) switch
        {
            Hands.Telephone => (new Vector3(0.25f, 1.13f, 0.04f), new Vector3(0.1f, 1.24f, 0.29f)),
            Hands.OnHips => (new Vector3(0.37f, 1.17f, -0.07f), new Vector3(0.19f, 1, 0.04f)),
            _ => (new Vector3(0.25f, 1.13f, -0.03f), new Vector3(0.25f, 0.87f, 0.05f)),
        };
        // The pose is given for side 1 and mirrored through the end points, so the tubes
        // themselves are built the same way on both sides.
        var across = new Vector3(side, 1, 1);
        mesh.Use(look.Clothes, 0.9f);
        mesh.Tube(new Vector3(0.18f, 1.4f, 0) * across, elbow * across, 0.055f, 0.045f, 6);
        mesh.Tube(elbow * across, hand * across, 0.047f, 0.035f, 6);
        mesh.Use(look.Skin);
        // Carries the hand on for 0.1 in the direction of the forearm.
        var reach = Vector3.Normalize(hand - elbow) * 0.1f;
        mesh.Tube(hand * across, (hand + reach) * across, 0.035f, 0.03f, 5, withEnd: true);
        // Objects belong to side 1 only, so held needs no mirroring below.
        if (side < 0) return;
        var held = hand + reach;
        if (look.Hands == Hands.Telephone)
        {
            mesh.Use(0x15181C);
            mesh.Box(held - new Vector3(0.04f, 0.03f, 0.01f), held + new Vector3(0.04f, 0.12f, 0.01f), withBottom: true);
        }
        else if (look.Hands == Hands.Bag)
        {
            mesh.Use(look.Trousers ^ 0x603018);
            mesh.Box(held - new Vector3(0.05f, 0.4f, 0.16f), held + new Vector3(0.05f, -0.06f, 0.16f), withBottom: true);
        }
    }

    /// <summary>A closed shape through flat rings, each given by its half width, its height and its half depth.</summary>
    private static void Turn(MeshBuilder mesh, float z, int sides, params ReadOnlySpan<Vector3> rings)
    {
        var first = (uint)mesh.CornerCount;
        for (var i = 0; i < rings.Length; i++)
        {
            var ring = rings[i];
            // The difference between the neighbouring rings, or from the ring itself at either
            // end. Heights must rise from ring to ring, because the slope is divided by growth.Y.
            var growth = rings[Math.Min(i + 1, rings.Length - 1)] - rings[Math.Max(i - 1, 0)];
            for (var side = 0; side <= sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                // Tilts the normal by the slope of the outline: where the rings shrink upwards,
                // growth is negative, rise becomes positive and the normal points up.
                var rise = -(sin * sin * growth.X / ring.X + cos * cos * growth.Z / ring.Z) / growth.Y;
                mesh.Corner(new Vector3(ring.X * sin, ring.Y, ring.Z * cos + z), Vector3.Normalize(new Vector3(sin / ring.X, rise, cos / ring.Z)));
            }
        }

        var row = (uint)sides + 1;
        for (var corner = first; corner < first + row * (rings.Length - 1); corner++)
        {
            // Each row has one corner more than sides, the last at the place of the first. With 9
            // sides, corner 9 starts no face, as it would join the end of one row to the start of
            // the next.
            if ((corner - first) % row == sides) continue;
            mesh.Triangle(corner, corner + 1, corner + row);
            mesh.Triangle(corner + row, corner + 1, corner + row + 1);
        }
    }

    private sealed record Look(Hands Hands, int Skin, int Hair, int Clothes, int Trousers)
    {
        public bool HasLongHair { get; init; }

        public bool WearsDress { get; init; }
    }
}

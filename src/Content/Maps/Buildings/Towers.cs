/*
 * Models a city building as a single mesh, with the middle of its front at the origin. Raise draws
 * a style, sets a shop on the ground and stacks one or more parts on it, each set back from the
 * one below. The bounds of the topmost part then tell AddRoofThings where to put its boxes, tanks
 * and masts. Last, the mesh is reduced to what can be seen from the street, so it must be placed
 * with its front towards the road.
 */
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>City buildings with shops on the ground floor. Their fronts face -x, their width runs along z.</summary>
internal static class Towers
{
    private const float ShopHeight = 4.4f;
    private const float Storey = 3.3f;

    /// <summary>Wherever the street may be for a building of the first or second row. Nobody sees roofs and backs from there.</summary>
    private static readonly (Vector3 Min, Vector3 Max) m_Street = (new(-55, 0, -2000), new(-5, 8, 2000));

    /// <summary>
    /// Window width and colours belong to the kind of wall, so they are drawn together as one
    /// entry.
    /// </summary>
    private static readonly (Wall Wall, float Window, int[] Colors)[] m_Styles =
    [
        (Wall.House, 2.5f, [0x9C5A44, 0x8A4C3B, 0xA86B4F, 0x7E4A40]),
        (Wall.Office, 3.2f, [0xB9BBB8, 0x8F979C, 0xD2CCBF, 0x6F7880]),
        (Wall.Glass, 1.7f, [0x3E5866, 0x46616E, 0x2F4750, 0x536B73]),
        (Wall.Piers, 2, [0xC9BCA4, 0xB5A78F, 0xD8CFBE, 0x9F9382]),
        (Wall.Balcony, 3.6f, [0xD9D4C8, 0xC9B9A0, 0xB9C0BE, 0xE1DACB]),
    ];

    /// <summary>A building on a plot of this depth and width.</summary>
    public static MeshBuilder Raise(Dice dice, float depth, float width, int storeys)
    {
        var builder = new Builder(dice);
        var (wall, window, colors) = dice.Pick<(Wall, float, int[])>(m_Styles);
        var color = dice.Pick<int>(colors);
        var shop = new Vector3(depth, ShopHeight, width);
        builder.Block(new Vector3(0, -0.5f, -width / 2), new Vector3(shop.X, shop.Y, width / 2), 1, Wall.Shop,
            dice.Pick<int>([0x6E6862, 0x4A4A4C, 0x8C8276, 0x3C4248]), 4.5f);
        builder.Box(new Vector3(-0.35f, ShopHeight - 0.35f, -width / 2), new Vector3(0, ShopHeight + 0.1f, width / 2),
            0x8E8A82, withBottom: true);

        // Both corners start at the same height; the loop raises max.Y for each part. The shop is
        // not counted in storeys, so ten of them give 4.4 + 10 * 3.3 = 37.4. With none, the roof
        // things stand on the shop.
        var (min, max) = (new Vector3(0.1f, ShopHeight, -width / 2), new Vector3(depth, ShopHeight, width / 2));
        var left = storeys;
        while (left > 0)
        {
            // Only more than nine remaining storeys may be split, and at least two are left over.
            // With 12 left and a draw of 3, this part gets 12 - 2 - 3 = 7, and the other 5 form
            // the last part.
            var part = left > 9 && dice.Chance(0.6f) ? left - 2 - dice.Below(left / 2) : left;
            max.Y = min.Y + part * Storey;
            builder.Block(min, max, part, wall, color, window);
            AddCornice(builder, min, max, color);
            left -= part;
            // Leaves before the next set-back, so that min and max still describe the top part for
            // the roof.
            if (left <= 0) break;
            var back = new Vector3(dice.Range(1.2f, 2.6f), 0, dice.Range(0.8f, 2.2f));
            (min, max) = (new Vector3(min.X + back.X, max.Y, min.Z + back.Z),
                new Vector3(max.X - back.X * 0.6f, max.Y, max.Z - back.Z));
        }

        AddRoofThings(builder, min, max);
        return builder.Mesh.SeenFrom(m_Street.Min, m_Street.Max);
    }

    private static void AddCornice(Builder builder, Vector3 min, Vector3 max, int color)
    {
        var edge = new Vector3(0.22f, 0, 0.22f);
        builder.Box(min with { Y = max.Y - 0.2f } - edge, max with { Y = max.Y + 0.55f } + edge, color, withBottom: true);
    }

    private static void AddRoofThings(Builder builder, Vector3 min, Vector3 max)
    {
        var dice = builder.Dice;
        var middle = (min + max) / 2;
        // Slightly below the cornice's upper side at 0.55, so no gap shows under what stands here.
        var top = max.Y + 0.5f;
        // X and Z reach from the middle to each side, Y is the full height.
        var box = new Vector3(dice.Range(1.5f, 3), dice.Range(2, 3.4f), dice.Range(1.5f, 3.5f));
        builder.Box(new Vector3(middle.X - box.X, top, middle.Z - box.Z),
            new Vector3(middle.X + box.X, top + box.Y, middle.Z + box.Z), 0x85827C);
        if (dice.Chance(0.35f)) AddWaterTank(builder, new Vector3(min.X + 2.2f, top, min.Z + 2.6f));
        if (!dice.Chance(0.3f)) return;
        builder.Paint(0x9A9C9E);
        builder.Mesh.Tube(new Vector3(middle.X, top + box.Y, middle.Z),
            new Vector3(middle.X, top + box.Y + dice.Range(6, 14), middle.Z), 0.14f, 0.05f, 5);
    }

    private static void AddWaterTank(Builder builder, Vector3 place)
    {
        builder.Paint(0x4E4A45);
        // The legs stand about 1.27 from the middle, just within the tank's radius of 1.4.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.9f, -0.9f), (0.9f, -0.9f), (0.9f, 0.9f), (-0.9f, 0.9f)])
            builder.Mesh.Tube(place + new Vector3(x, 0, z), place + new Vector3(x, 1.8f, z), 0.08f, 0.08f, 4);
        builder.Paint(0x7A5A40);
        builder.Mesh.Tube(place + new Vector3(0, 1.8f, 0), place + new Vector3(0, 4.6f, 0), 1.4f, 1.4f, 12);
        builder.Paint(0x5C4534);
        builder.Mesh.Tube(place + new Vector3(0, 4.6f, 0), place + new Vector3(0, 5.7f, 0), 1.5f, 0.05f, 12);
    }
}

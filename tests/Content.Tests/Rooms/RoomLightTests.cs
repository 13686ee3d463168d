using Duneshift.Content.Rooms;

namespace Duneshift.Content.Tests.Rooms;

public sealed class RoomLightTests
{
    [Fact]
    public void Rays_find_the_same_triangle_as_a_look_at_each()
    {
        var dice = new Random(4);
        Vector3 Point(float size) => new Vector3(dice.NextSingle() - 0.5f, dice.NextSingle() - 0.5f, dice.NextSingle() - 0.5f) * size;
        var corners = new Vector3[900];
        for (var i = 0; i < corners.Length; i += 3)
        {
            var middle = Point(10);
            for (var corner = 0; corner < 3; corner++) corners[i + corner] = middle + Point(2);
        }

        var all = new RayTree(corners);
        var single = corners.Chunk(3).Select(triangle => new RayTree(triangle)).ToArray();
        for (var ray = 0; ray < 200; ray++)
        {
            var (from, way) = (Point(10), Vector3.Normalize(Point(1)));
            var (nearest, expected) = (100f, -1);
            for (var i = 0; i < single.Length; i++)
                if (single[i].Find(from, way, ref nearest, out _) >= 0) expected = i;
            var length = 100f;
            Assert.Equal(expected, all.Find(from, way, ref length, out _));
            Assert.Equal(nearest, length);
            Assert.Equal(expected >= 0, all.IsBlocked(from, way, 100));
        }
    }

    [Fact]
    public void A_lamp_lights_the_floor_by_distance_and_slope_and_a_table_throws_its_shadow()
    {
        var black = RoomFinish.Matte("black", 0, 0, 0);
        var room = new RoomDraft("Test");
        var part = room.Add(new RoomPart("Floor"));
        var floor = part.Face(new Vector3(-4, 0, -4), new Vector3(8, 0, 0), new Vector3(0, 0, 8), black, 4);
        part.Box(new Vector3(2, 0.8f, 0), new Vector3(1, 0.05f, 1), black, BoxSides.None, 4);
        room.Lamps.Add(Lamp.Around(new Vector3(0, 3, 0), new Vector3(0.1f, 0, 0), new Vector3(0, 0, -0.1f), new Vector3(90), looks: 4));
        var scene = new RoomScene(room);
        new LightBaker(room, scene).Bake();

        // Light times area, divided by the square of the distance and scaled by both angles.
        Assert.Equal(90 * 0.04f / (MathF.PI * 9), At(0, 0), 0.005f);
        Assert.Equal(90 * 0.04f * 9 / (MathF.PI * 18 * 18), At(-3, 0), 0.002f);
        Assert.Equal(0, At(2.75f, 0), 1e-4f);

        float At(float x, float z) =>
            scene.Light[floor.First + (int)MathF.Round((z + 4) / 8 * (floor.Rows - 1)) * floor.Columns + (int)MathF.Round((x + 4) / 8 * (floor.Columns - 1))].X;
    }

    [Theory]
    [InlineData(15.5f, 13.9f, 11.4f)]
    [InlineData(0.02f, 0.05f, 0.01f)]
    [InlineData(0, 0, 0)]
    public void Light_is_kept_in_four_bytes(float red, float green, float blue)
    {
        var code = LightCode.Of(new Vector3(red, green, blue));
        var strength = MathF.Pow((code >> 24) / 255f, 2) * 16;
        var read = new Vector3(code & 255, code >> 8 & 255, code >> 16 & 255) / 255 * strength;
        Assert.Equal(0, Vector3.Distance(read, new Vector3(red, green, blue)), 0.002f + 0.01f * red);
    }
}

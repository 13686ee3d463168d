/*
 * Builds a four-lane road with marks, trees, sixteen moving cars and a camera with a mirror, from
 * generated shapes and plain materials. Build is the entry and works through the Add methods. Put
 * makes single objects, Add makes parts that move with a car, and Scatter draws one mesh at many
 * places.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Pictures;

/// <summary>A road with cars that shows what the renderer can do, without any of the game's content.</summary>
internal static class EngineScene
{
    public const string Name = "engine-road";

    private static readonly Vector4[] m_Paints =
    [
        new(0.55f, 0.02f, 0.015f, 1), new(0.02f, 0.10f, 0.42f, 1), new(0.62f, 0.62f, 0.60f, 1), new(0.75f, 0.28f, 0.01f, 1),
        new(0.03f, 0.035f, 0.04f, 1),
    ];

    public static void Build(Scene scene)
    {
        var road = Standard("Road", 0.108f, 0.106f, 0.104f).Switch("FLOOR").Set("Roughness", 0.5f);
        // Box stands on its position, so the road's top is at -0.1 + 0.1 = 0, where the wheels
        // touch it. The ground's top is at -0.04, low enough not to show through the road.
        Put(scene, "Road", Shapes.Box(15, 0.1f, 600), road, new Vector3(0, -0.1f, 200));
        Put(scene, "Ground", Shapes.Box(600, 0.1f, 600), Standard("Ground", 0.12f, 0.16f, 0.045f), new Vector3(0, -0.14f, 200));
        var marks = new List<Placement>();
        // Three lines at -3.5, 0 and 3.5 divide the road into four lanes, whose middles are at
        // -5.25, -1.75, 1.75 and 5.25. The marks' tops are 0.01 above the road, so they aren't
        // hidden in it.
        for (var z = -20; z < 300; z += 12)
            foreach (var x in new[] { -3.5f, 0, 3.5f }) marks.Add(new Placement(new Vector3(x, -0.09f, z), 0, 1, 0));
        Scatter(scene, "Marks", Shapes.Box(0.12f, 0.1f, 4), Standard("Marks", 0.6f, 0.6f, 0.57f), marks);
        AddTrees(scene);
        for (var i = 0; i < 16; i++) AddCar(scene, i);
        AddCamera(scene);
    }

    private static void AddCamera(Scene scene)
    {
        var eye = scene.Add("Camera");
        // The camera is in the third lane, between the cars of that lane: number 6 starts ahead at
        // z = 8, number 2 behind at z = -18.
        eye.SetPlace(new Vector3(1.75f, 1.25f, -4), Maths.Euler(2, 0, 0));
        eye.Add<Camera>(camera => camera.FieldOfView = 50);

        // The mirror is in front of the camera and shows the picture of a second one that looks back.
        var glass = new RenderTexture(384, 112) { HoldsLight = true };
        var back = scene.Add("MirrorCamera");
        back.SetPlace(new Vector3(1.75f, 1.4f, -5), Maths.Euler(0, 180, 0));
        back.Add<Camera>(camera =>
        {
            (camera.Target, camera.FieldOfView, camera.Far, camera.IsMirrored, camera.Order) = (glass, 24, 80, true, -10);
        });
        // Screen faces back along z and thus towards the camera. Its sides, 0.34 to 0.1, nearly
        // match the 384 to 112 of the texture, so the picture is hardly stretched.
        var mirror = Put(
            scene, "Mirror", Shapes.Screen(0.34f, 0.1f), new Material("Mirror", "Unlit").Set("ColorMap", glass).Switch("NOFOG"),
            eye.Position + new Vector3(0, 0.23f, 0.8f));
        mirror.Get<MeshRenderer>()!.CastsShadow = false;
    }

    private static void AddTrees(Scene scene)
    {
        var crowns = new List<Placement>();
        for (var i = 0; i < 120; i++)
        {
            var side = i % 2 == 0 ? -1 : 1;
            // The remainders scatter the trees the same way on each run, 12 to 34 from the middle
            // and so clear of the road's edge at 7.5. For i = 5, x is 12 + 35 % 23 = 24 and z is
            // -9.
            crowns.Add(new Placement(new Vector3(side * (12 + i * 7 % 23), 0, -20 + i * 2.2f), i * 40, 0.8f + i * 3 % 7 * 0.08f, 0));
        }

        Scatter(scene, "Crowns", Shapes.Ball(2.2f, 4), Standard("Leaves", 0.07f, 0.14f, 0.03f).Set("Roughness", 1), crowns);
        // Trunks use the crowns' places, so each stands under its own crown. It is 2.5 high and
        // the crown begins at 4 - 2.2 = 1.8, so they overlap.
        Scatter(scene, "Trunks", Shapes.Box(0.35f, 2.5f, 0.35f), Standard("Trunk", 0.13f, 0.095f, 0.065f), crowns);
    }

    private static void AddCar(Scene scene, int number)
    {
        var car = scene.Add("Car");
        // The remainder by 4 chooses the lane. Number 5 gets x = -1.75 and z = -37 + 37.5 + 4 =
        // 4.5.
        car.Position = new Vector3(-5.25f + number % 4 * 3.5f, 0, -37 + number * 7.5f + number % 3 * 2);
        // Speed depends on the lane alone, so cars in one lane keep their distance.
        car.Add<Cruise>(cruise => cruise.Speed = 15 + number % 4);
        // The two left lanes are turned round. Cruise follows the object's forward direction, so
        // these cars drive towards the camera.
        if (number % 4 < 2) car.Euler = new Vector3(0, 180, 0);
        var paint = new Material("Paint", "Standard").Set("Color", m_Paints[number % m_Paints.Length]).Set("Roughness", 0.35f).Set("Coat", 1);
        Add(car, "Body", Shapes.Hull(1, 0.35f,
            (-2.1f, 1.5f, 0.35f, 0.8f), (-2, 1.7f, 0.25f, 0.95f), (-1, 1.82f, 0.2f, 0.98f), (1, 1.82f, 0.2f, 0.95f),
            (1.9f, 1.7f, 0.22f, 0.8f), (2.1f, 1.5f, 0.3f, 0.62f)), paint);
        // The glass starts at 0.8, below the body's top of about 0.95, which leaves no gap between
        // them.
        Add(car, "Glass", Shapes.Hull(1, 0.5f,
            (-1.6f, 1.4f, 0.8f, 1), (-0.9f, 1.3f, 0.8f, 1.38f), (0.1f, 1.3f, 0.8f, 1.42f), (1, 1.4f, 0.8f, 1)),
            new Material("Glass", "Standard").Set("Color", new Vector4(0.01f, 0.012f, 0.015f, 1)).Set("Roughness", 0.1f).Set("Coat", 1));
        var rubber = Standard("Rubber", 0.02f, 0.02f, 0.02f);
        // Wheels are built around their axle, so they are raised by their radius to stand on the
        // road.
        foreach (var z in new[] { -1.25f, 1.25f })
            Add(car, "Wheels", Shapes.Wheels(0.33f, 1.72f, 0.24f), rubber).LocalPosition = new Vector3(0, 0.33f, z);
        var lamp = new Material("TailLamp", "Standard").Set("Color", new Vector4(0.4f, 0.01f, 0.01f, 1)).Set("Glow", new Vector4(0.6f, 0, 0.01f, 1));
        Add(car, "Lamps", Shapes.Box(1.5f, 0.1f, 0.05f), lamp).LocalPosition = new Vector3(0, 0.68f, -2.1f);
    }

    /// <summary>
    /// The part becomes a child of the car. It is returned so that the caller can still move it
    /// within the car.
    /// </summary>
    private static SceneObject Add(SceneObject car, string name, Mesh mesh, Material material)
    {
        var part = new SceneObject(name, car);
        part.Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Materials) = (mesh, [material]));
        return part;
    }

    private static SceneObject Put(Scene scene, string name, Mesh mesh, Material material, Vector3 position)
    {
        var place = scene.Add(name);
        place.Position = position;
        place.Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Materials) = (mesh, [material]));
        return place;
    }

    /// <summary>
    /// Sorts a copy of the places by z and leaves the caller's list as it is, which AddTrees uses
    /// twice.
    /// </summary>
    private static void Scatter(Scene scene, string name, Mesh mesh, Material material, List<Placement> places) =>
        scene.Add(name).Add<ScatterRenderer>(renderer =>
            (renderer.Mesh, renderer.Materials, renderer.Places) = (mesh, [material], [.. places.OrderBy(place => place.Position.Z)]));

    private static Material Standard(string name, float red, float green, float blue) =>
        new Material(name, "Standard").Set("Color", new Vector4(red, green, blue, 1));
}

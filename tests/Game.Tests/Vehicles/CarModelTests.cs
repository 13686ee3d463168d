/*
 * Checks the shipped cars, the traffic and the skins for what the game relies on: complete parts,
 * triangle budgets, tuning that matches the catalogue, dials that reach far enough, and working
 * doors and needles. Most tests loop over a repository or catalogue, create each car through
 * VehicleRepository and put the car's name into the failure message. Cars are added to the current
 * scene where a test needs them to live there, and m_Host steps the time for what moves.
 */
using System.Text.Json;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Parts;

namespace Duneshift.Game.Tests.Vehicles;

/// <summary>The models of all cars that ship with the game.</summary>
public sealed class CarModelTests
{
    private const int MostCockpitTriangles = 9000;
    private const int MostTrafficTriangles = 3000;
    private const int MostDistantTriangles = 500;

    private readonly GameHost m_Host = new(seed: 1);

    [Fact]
    public void Every_car_has_all_that_driver_and_garage_need()
    {
        var cars = VehicleRepository.Instance.CarList.Where(car => PackLibrary.IsShipped(car.CarName.ToLowerInvariant())).ToList();
        // A lower limit on the count keeps the loop from passing just because few or no cars were
        // found.
        Assert.True(cars.Count > 12);
        foreach (var entry in cars)
        {
            var car = VehicleRepository.Instance.CreateCar(entry.CarName)!;
            Scene.Current.Add(car.Object);
            m_Host.Step(2);
            object?[] parts =
            [
                car.SteeringWheel, car.InterriorCamera, car.HandsParent, car.HandsLeftTarget, car.HandsRightTarget, car.InGameCar,
                car.InGarageCar,
                car.InGameCarHood, car.LeftDoor, car.RightDoor, car.MirrorCam, car.VehicleControl?.Body,
                car.HeadlightsLowest, car.HeadlightsLow, car.HeadlightsHigh,
                car.IndicatorSpeed?.Needle, car.IndicatorEngineRPM?.Needle, entry.Wiper, entry.CarNet, entry.CarIcon,
                car.EnterInsideHandle, car.GarageInsideView,
            ];
            // The message gives the position in the list above, counted from zero. IndexOf finds
            // the first null, so if several parts are missing, it names the first of them each
            // time.
            Assert.All(parts, part => Assert.True(part != null, $"{entry.CarName} lacks part {Array.IndexOf(parts, part)}"));
            Assert.Equal(2, car.RegistrationPlates.Count);
            Assert.Equal(2, car.DoorHandles.Count);
            Assert.InRange(Triangles(car.InGameCar!), 3000, MostCockpitTriangles);
            car.Object.Destroy();
        }
    }

    [Fact]
    public void The_driver_grips_the_gear_lever_and_sees_the_speed_before_its_dial()
    {
        foreach (var entry in VehicleRepository.Instance.CarList.Where(car => car.Ready))
        {
            var car = VehicleRepository.Instance.CreateCar(entry.CarName)!;
            var fist = car.GearHandAtSteeringLeverParent!;
            var knob = fist.Parent!.Get<MeshRenderer>()!.Mesh!.Bounds;
            // Clamp returns a point unchanged only if it lies within the box: with a knob from -1
            // to 1, a fist at 1.5 becomes 1 and fails. Both are in the space of the fist's parent,
            // which carries the mesh.
            Assert.True(Vector3.Clamp(fist.LocalPosition, knob.Min, knob.Max) == fist.LocalPosition, $"{entry.CarName}'s lever is elsewhere");
            foreach (var display in car.Object.GetAllBelow<IndicatorLcd>())
            {
                var dial = car.IndicatorEngineRPM!.Object;
                // The inverse rotation turns the offset into the dial's own space, so the sign of
                // Z tells front from back however the dashboard is tilted.
                var way = Vector3.Transform(display.Label!.Object.Position - dial.Position, Quaternion.Inverse(dial.Rotation));
                Assert.True(way.Z < 0, $"{entry.CarName}'s speed is behind its dial");
            }
        }
    }

    [Fact]
    public void A_car_drives_without_a_connection_as_the_services_sell_it()
    {
        foreach (var row in CatalogueCars.All)
        {
            // Catalogue cars that the repository doesn't know or that aren't ready are skipped.
            if (VehicleRepository.Instance.GetCarInfo((string)row["CarName"]!) is not { Ready: true } entry) continue;
            var car = VehicleRepository.Instance.CreateCar(entry.CarName)!;
            Scene.Current.Add(car.Object);
            // The tuning is taken as text before the catalogue data are applied, because they
            // change the same object.
            var shipped = Tuning(car.VehicleControl!);
            car.VehicleControl!.ApplyCatalogData(CatalogueCars.ToItem(row));
            Assert.Equal(Tuning(car.VehicleControl), shipped);
        }
    }

    [Fact]
    public void Every_speedometer_reaches_as_far_as_upgrades_and_nitro_take_the_car()
    {
        foreach (var row in CatalogueCars.All)
        {
            if (VehicleRepository.Instance.GetCarInfo((string)row["CarName"]!) is not { Ready: true } entry) continue;
            var car = VehicleRepository.Instance.CreateCar(entry.CarName)!;
            Scene.Current.Add(car.Object);
            car.VehicleControl!.UpgradeTopSpeed((int)row["CustomData"]!["MAXUPGRADES"]!);
            // A tenth is added for nitro on top of all upgrades: a car that reaches 250 km/h needs
            // a dial that ends at 275 or more.
            var most = car.VehicleControl.GetTopSpeedKmh(-1) * 1.1f;
            Assert.True(most <= car.IndicatorSpeed!.ValueIntervals[^1], $"{entry.CarName} gets to {most} km/h");
        }
    }

    [Fact]
    public void Traffic_offers_thirty_types_of_all_sizes_within_its_budget()
    {
        var cars = VehicleRepository.Instance.AiCarRepository.Select(type => VehicleRepository.Instance.CrateAiCar(type)!).ToList();
        Assert.True(cars.Count >= 30);
        // Sizes 0 to 5 must each occur, and no other.
        Assert.Equal(Enumerable.Range(0, 6), cars.Select(car => car.Size).Distinct().Order());
        foreach (var car in cars)
        {
            // Renderers that show from distance 0 on form the near model, the others the distant
            // one. A lookup gives an empty sequence for a missing key, so a car without a distant
            // model sums to 0 and fails the lower limit.
            var models = car.Object.GetAllBelow<MeshRenderer>().ToLookup(renderer => renderer.MinDistance == 0, renderer => renderer.Mesh!.TriangleCount);
            Assert.InRange(models[true].Sum(), 1000, MostTrafficTriangles);
            Assert.InRange(models[false].Sum(), 100, MostDistantTriangles);
            Assert.NotNull(car.StopLights);
            Assert.NotNull(car.LeftSignalLight);
        }
    }

    [Fact]
    public void A_fixed_texture_wins_over_any_skin()
    {
        var car = VehicleRepository.Instance.CreateCar("G6")!;
        var livery = Texture.FromPixels("livery", 1, 1, new byte[4]);
        car.CustomTexture = livery;
        Scene.Current.Add(car.Object);
        car.SetBodySkin(SkinManager.Instance.Skins![0]);
        Assert.Same(livery, Body(car).Texture("ColorMap"));
        car.CustomTexture = null;
        // The skin is set again because the test relies on SetBodySkin, not on clearing the custom
        // texture, to change the material.
        car.SetBodySkin(SkinManager.Instance.Skins[0]);
        Assert.Same(SkinManager.Instance.Skins[0].Texture, Body(car).Texture("ColorMap"));
    }

    [Fact]
    public void Skins_that_cover_the_whole_body_are_known_to_hide_its_paint()
    {
        foreach (var skin in SkinManager.Instance.Skins!)
        {
            // Every fourth byte, from index 3 on, is the alpha of a pixel. The mean is scaled to 0
            // to 1, so an average alpha of 250 gives 0.98 and must be marked as hiding the paint,
            // while 128 gives 0.5 and must not.
            var covered = skin.Texture!.Pixels.Where((_, channel) => channel % 4 == 3).Average(alpha => alpha / 255.0);
            Assert.True(covered > 0.95 == skin.HidesPaint, skin.Name);
        }
    }

    [Fact]
    public void Doors_open_close_and_count_as_open_within_five_degrees()
    {
        var car = VehicleRepository.Instance.CreateCar("G6")!;
        Scene.Current.Add(car.Object);
        m_Host.Step(2);
        car.ToggleDoors();
        // Right after the toggle the doors are on their way but don't count as open yet.
        Assert.True(car.IsDoorsOpening);
        Assert.False(car.IsDoorsOpen());
        m_Host.Step(90);
        Assert.False(car.IsDoorsOpening);
        Assert.True(car.IsDoorsOpen());
        // The door is set 4.9 degrees short of its open angle, just inside the tolerance. The next
        // toggle must then close the doors from there.
        car.LeftDoor!.LocalEuler = car.LeftDoorOpenAngle - new Vector3(0, 4.9f, 0);
        Assert.True(car.IsDoorsOpen());
        car.ToggleDoors();
        m_Host.Step(90);
        Assert.False(car.IsDoorsOpen());
    }

    /// <summary>
    /// The dial spans 240 degrees for 250 units, or 0.96 each: 125 * 0.96 - 120 = 0. Values beyond
    /// the ends, 300 and -10, stay at 120 and -120.
    /// </summary>
    [Theory]
    [InlineData(0, -120)]
    [InlineData(125, 0)]
    [InlineData(250, 120)]
    [InlineData(300, 120)]
    [InlineData(-10, -120)]
    public void A_needle_follows_its_dial_and_stops_at_its_ends(float value, float angle) =>
        Assert.Equal(angle, new Indicator().MapValueToAngle(value), 0.1);

    /// <summary>
    /// Puts all public float and float list fields into one string, so that a field added later is
    /// compared without a change here and a failure shows the values that differ.
    /// </summary>
    private static string Tuning(VehicleControl drivetrain) => JsonSerializer.Serialize(
        typeof(VehicleControl).GetFields().Where(field => field.FieldType == typeof(float) || field.FieldType == typeof(List<float>))
            .ToDictionary(field => field.Name, field => field.GetValue(drivetrain)));

    /// <summary>
    /// Takes the first material with the paint shader on the garage model, and throws if there is
    /// none.
    /// </summary>
    private static Material Body(GameCar car) =>
        car.InGarageCar!.GetAllBelow<MeshRenderer>().SelectMany(renderer => renderer.Materials).First(material => material.Shader == "Paint");

    /// <summary>
    /// Adds up the whole subtree, where a renderer without a mesh counts as 0.
    /// </summary>
    private static int Triangles(SceneObject part) => part.GetAllBelow<MeshRenderer>().Sum(renderer => renderer.Mesh?.TriangleCount ?? 0);
}

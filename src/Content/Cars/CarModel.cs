/*
 * Assembles the scene object of a drivable car and describes it to the game. Build starts with the
 * exterior, whose body and shell give the cabin, cockpit, lights and shadow their measurements. It
 * then sets layers, adds the physics and finally writes descriptions that refer to the finished
 * objects by their paths from the car. Roles and Drivetrain prepare parts of those descriptions,
 * and Roles can also be used for other models.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars;

/// <summary>The full model of a drivable car: the cockpit and the outside.</summary>
internal static class CarModel
{
    public const int PlayerLayer = 11;

    public static SceneObject Build(CarDesign design, CarFigures figures)
    {
        var car = new SceneObject(design.Name);
        var exterior = design.Exterior;
        // The design keeps one exterior for all packs, but the objects are built anew under this
        // car.
        var (outside, chassis) = exterior.Build("InGarageCar", car);
        var cabin = new CabinSpace(design, exterior.Body);
        var cockpit = new Cockpit(design, figures, cabin, exterior.Shell, car);
        // The seat's handle lies 0.3 below the driver's eye, while the view from the seat is at
        // the eye itself.
        var seat = new SceneObject("DriverSeat", outside) { LocalPosition = cabin.Eye - new Vector3(0, 0.3f, 0) };
        var seatView = new SceneObject("SeatView", outside) { LocalPosition = cabin.Eye };
        var lights = new CarLights(design.Shape, exterior.Body, car, outside);
        var shadow = SoftShadow.Add("Shadow", car, design.Shape.HalfWidth, exterior.Body.Front, exterior.Body.Rear, exterior.Standing);
        // This comes after the cockpit, outside, lights and shadow have been added, so that they
        // are covered too. The eye gets its own layer only afterwards, as the reverse order would
        // overwrite it.
        car.SetLayerBelow(PlayerLayer);
        cockpit.Eye.Layer = 0;

        AddPhysics(design, car, outside, chassis);
        car.Describe("VehicleControl", Drivetrain(figures, cockpit.Body.PathFrom(car)));
        // The paths of doors and handles are put together from names instead of being looked up,
        // so renaming those objects in the exterior breaks them without an error here. Mirroring a
        // door keeps the X angle and negates Y and Z: the default of (0, 62, 0) becomes (0, -62,
        // 0) on the right.
        car.Describe("GameCar", new
        {
            InGarageCar = outside.PathFrom(car),
            LeftDoor = $"{outside.Name}/LeftDoor",
            RightDoor = $"{outside.Name}/RightDoor",
            LeftDoorOpenAngle = new[] { design.DoorAngle.X, design.DoorAngle.Y, design.DoorAngle.Z },
            RightDoorOpenAngle = new[] { design.DoorAngle.X, -design.DoorAngle.Y, -design.DoorAngle.Z },
            DoorHandles = new[] { $"{outside.Name}/LeftDoor/Handle", $"{outside.Name}/RightDoor/Handle" },
            EnterInsideHandle = seat.PathFrom(car),
            GarageInsideView = seatView.PathFrom(car),
            RegistrationPlates = chassis.Plates.Select(plate => plate.PathFrom(car)),
            ShadowParentInGameNiceCar = shadow.PathFrom(car),
            InGarageRenderers = Roles(outside, car),
            EngineSoundResourceIndex = (int)design.Engine,
            // The engine sounds 500 rpm higher at full throttle; its highest sound is reserved for the limiter.
            EngineSound = new { maxRpm = figures.MaxRpm + 500 },
            HeadlightsLowest = lights.Lowest.PathFrom(car),
            HeadlightsLow = lights.Low.PathFrom(car),
            HeadlightsHigh = lights.High.PathFrom(car),
            Collider = "",
            FrontOffset = exterior.Body.Front,
            LeftOffset = -design.Shape.HalfWidth,
            RightOffset = design.Shape.HalfWidth,
        }.With(cockpit.References(car)));
        // Needs the finished bodywork, because the index of the brake lamp material is searched
        // among its materials.
        lights.Describe(car, outside.Find("Bodywork")!);
        return car;
    }

    /// <summary>The material slots that the game replaces with the car's paint and with glass.</summary>
    public static object[] Roles(SceneObject part, SceneObject car) =>
    [
        .. part.GetAllBelow<MeshRenderer>()
            .Select(renderer => (renderer, Slots: renderer.Materials
                .Select((material, slot) => (Role: Role(material), slot))
                .Where(slot => slot.Role != null)
                .Select(slot => new { MaterialType = slot.Role, MaterialIndex = slot.slot })
                .ToArray()))
            .Where(setting => setting.Slots.Length > 0)
            .Select(setting => new { Renderer = setting.renderer.Object.PathFrom(car), Materials = setting.Slots }),
    ];

    /// <summary>
    /// Null keeps a slot out of the list. Slots are numbered before this filter, so a renderer with
    /// parts, paint and glass in that order reports indices 1 and 2. Lamp covers have a material of
    /// their own and are not reported as glass.
    /// </summary>
    private static string? Role(Material material) =>
        material == CarFinishes.PaintMaterial ? "Body" : material == CarFinishes.GlassMaterial ? "GlassGlossy" : null;

    private static void AddPhysics(CarDesign design, SceneObject car, SceneObject outside, Chassis chassis)
    {
        var exterior = design.Exterior;
        var length = exterior.Body.Front - exterior.Body.Rear;
        // The origin need not be halfway along the car. A front at 2.2 and a rear at -2 give a
        // length of 4.2 and a middle at 0.1.
        var middle = (exterior.Body.Front + exterior.Body.Rear) / 2;
        car.Add<Body>(body => body.Mass = 1000);
        // Only the length follows the design. Width and height are the same for all cars, and the
        // box spans heights from 0.1 to 1.4, which leaves room below it.
        car.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.75f, middle), new Vector3(1.9f, 1.3f, length)));
        outside.Add<SpringCar>(springs =>
        {
            springs.Size = new Vector3(design.Shape.HalfWidth * 2, 0.5f, length);
            // Brakes are matched to wheels by position in their lists, so both must have the same
            // order; a wheel beyond the last brake gets none. The sign of Z decides the rest:
            // wheels ahead of the origin steer, and those behind it have the handbrake.
            springs.Wheels =
            [
                .. chassis.Wheels.Select((wheel, i) => new SpringWheel
                {
                    Place = wheel,
                    Brake = chassis.Brakes.ElementAtOrDefault(i),
                    Radius = design.Shape.WheelRadius,
                    Steers = wheel.LocalPosition.Z > 0,
                    HasHandbrake = wheel.LocalPosition.Z < 0,
                }),
            ];
        });
    }

    /// <summary>
    /// The keys are taken from the property names of CarFigures, so renaming a property there also
    /// renames what the game receives.
    /// </summary>
    private static object Drivetrain(CarFigures figures, string body) => new
    {
        Body = body,
        figures.HandlingFactor,
        figures.BaseSpeedMs,
        figures.AccelerationRpmPerSecond,
        figures.BaseRpm,
        figures.DeaccelerationBrakeMs,
        figures.DeaccelerationResistanceMs,
        figures.ShiftUpAccelerationWaitDuration,
        figures.MaxRpm,
        figures.MaxRpmHard,
        figures.ShiftUpRpm,
        figures.ShiftDownRpm,
        figures.DiffRatio,
        figures.NitroCapacity,
        figures.GearRatios,
        figures.GearPowers,
    };
}

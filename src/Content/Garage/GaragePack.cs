/*
 * Describes the garage as one recipe: Build assembles the shapes and lamps, Air sets the look of
 * the picture, and AddPlaces adds the objects that are found by name. Build starts with the shell,
 * then hands shared parts to one builder after another and ends with a lamp over each slot.
 * Positions come from GaragePlan, so cars, floor marks and lamps stay aligned.
 */
using Duneshift.Content.Building;
using Duneshift.Content.Rooms;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Garage;

/// <summary>The player's own room.</summary>
internal sealed class GaragePack : IPackSource
{
    /// <summary>The layer on which taps on the room look for cars.</summary>
    private const int SlotLayer = 22;

    /// <summary>
    /// Reading the property makes just the recipe; Build and Air run when its function is called.
    /// </summary>
    public IEnumerable<PackRecipe> Recipes => [new("garage", pack => RoomModel.Write(Build(), Air(), pack, AddPlaces))];

    /// <summary>
    /// The sun is black here, while the draft made by Build carries its own SunLight.
    /// </summary>
    private static Surroundings Air() => new()
    {
        Exposure = 1.8f, Bloom = 0.06f, Contrast = 0.4f, Saturation = 1.08f, Vignette = 0.5f, HasMirrorFloor = true, FogDensity = 0,
        SunColor = Vector3.Zero,
    };

    private static RoomDraft Build()
    {
        // The sun's direction has a positive y and a negative z, so it points up and out through
        // the windows. Walls reaches to the lamps at 4.72 rather than to the ceiling at 5.6.
        var room = new RoomDraft("Garage")
        {
            SunDirection = Vector3.Normalize(new Vector3(0.42f, 1.25f, -0.62f)),
            SunLight = new Vector3(9.5f, 6.6f, 3.9f),
            Walls = new Bounds(
                new Vector3(-GaragePlan.HalfWidth, 0, -GaragePlan.HalfDepth), new Vector3(GaragePlan.HalfWidth, GaragePlan.LampHeight, GaragePlan.HalfDepth)),
            Stands = [.. GaragePlan.Slots.Select(slot => slot + new Vector3(0, 0.9f, 0))],
        };
        GarageShell.Build(room);
        // The builders share these two parts, so one that moves a part has to set its Place back,
        // or whatever is added next is displaced too.
        var (things, trifles) = (room.Add(new RoomPart("Things")), room.Add(new RoomPart("Trifles") { IsTrifle = true }));
        Workbench.Add(room, things, trifles, -6.7f);
        Workbench.Add(room, things, trifles, 6.7f);
        NumberWall.Add(room, things);
        Lockers.Add(things, trifles);
        FuelCorner.Add(room, things);
        NeonSign.Add(room, things);
        Lounge.Add(room, things, trifles);
        Shelves.Add(things, trifles);
        SpareWheels.Add(things);
        var lamps = room.Add(new RoomPart("Lamps"));
        foreach (var slot in GaragePlan.Slots) SlotLamp.Hang(room, lamps, slot);
        return room;
    }

    /// <summary>Adds the objects that the game looks up by name.</summary>
    private static void AddPlaces(SceneObject room)
    {
        // ToArray creates the objects here, once, instead of whenever the names are read. Numbers
        // start at 0, so Slot0 is the place painted 01.
        var slots = GaragePlan.Slots.Select((place, number) =>
        {
            var slot = new SceneObject($"Slot{number}", room) { LocalPosition = place, LocalRotation = GaragePlan.CarRotation, Layer = SlotLayer };
            // Stands on the floor, with its centre at half its height, and stays inside the
            // painted corners, which are 2.56 by 5.24 apart.
            slot.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 0.75f, 0), new Vector3(2.1f, 1.5f, 4.8f), true));
            return slot.Name;
        }).ToArray();

        var driver = new SceneObject("Driver", room) { LocalPosition = GaragePlan.Driver, LocalRotation = Engine.Maths.Euler(0, 170, 0) };
        // When the camera is close to a door, that fills the view, and the cars can be exchanged unseen.
        var next = AddDoorway("Next", 1);
        var previous = AddDoorway("Previous", -1);
        var number = new SceneObject("Number", room) { LocalPosition = NumberWall.Number };
        number.Add<WorldText>(text => (text.IsPoster, text.Glows, text.Text, text.Height, text.Color) =
            (true, true, "1", 3.5f, new Vector4(0.3f, 0.29f, 0.27f, 1)));
        // Takes the names from the objects themselves, so that renaming one also changes its entry
        // here.
        room.Describe("UserGarage", new
        {
            CharacterPosition = driver.Name,
            NextGaragePoint = next.Name,
            PreviousGaragePoint = previous.Name,
            GarageText = number.Name,
            Slots = slots,
        });

        // Side 1 gives x = 11.1 and a turn of 90 degrees, side -1 gives x = -11.1 and -90, so both
        // look outwards from 0.9 before the wall.
        SceneObject AddDoorway(string name, int side) => new(name, room)
        {
            LocalPosition = new Vector3(side * (GaragePlan.HalfWidth - 0.9f), 1.7f, 0), LocalRotation = Engine.Maths.Euler(0, side * 90, 0),
        };
    }
}

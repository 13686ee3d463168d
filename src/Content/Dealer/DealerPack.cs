/*
 * Offers the dealer's room as one recipe. RoomModel.Write gets the draft from Build, the look from
 * Air, and AddPlaces as a callback that puts the named objects into the scene. Build hands one
 * draft and its parts to RoundHall, Turntable, LightRings and Furniture in turn.
 */
using Duneshift.Content.Building;
using Duneshift.Content.Rooms;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Dealer;

/// <summary>The hall in which cars are sold.</summary>
internal sealed class DealerPack : IPackSource
{
    private const float CarTurn = 148;

    public IEnumerable<PackRecipe> Recipes => [new("dealer", pack => RoomModel.Write(Build(), Air(), pack, AddPlaces))];

    private static Surroundings Air() => new()
    {
        Exposure = 1.15f, Bloom = 0.06f, Contrast = 0.4f, Saturation = 1.08f, Vignette = 0.5f, HasMirrorFloor = true,
    };

    private static RoomDraft Build()
    {
        // The bounds end at 4.86, the height of the lower light ring, and not at the ceiling's
        // 5.4.
        var room = new RoomDraft("Dealer")
        {
            Walls = new Bounds(new Vector3(-RoundHall.Half, 0, -RoundHall.Half), new Vector3(RoundHall.Half, 4.86f, RoundHall.Half)),
            Stands = [new Vector3(0, 0.9f, 0)],
        };
        RoundHall.Build(room);
        // Furniture puts its plants into Trifles and everything else into Things.
        var (things, trifles) = (room.Add(new RoomPart("Things")), room.Add(new RoomPart("Trifles") { IsTrifle = true }));
        Turntable.Add(things);
        LightRings.Add(room, things);
        Furniture.Add(things, trifles);
        return room;
    }

    /// <summary>Adds the objects that the game looks up by name.</summary>
    private static void AddPlaces(SceneObject room)
    {
        var stand = new SceneObject("Stand", room) { LocalRotation = Engine.Maths.Euler(0, CarTurn, 0) };
        room.Describe("CarDealer", new { VehicleSlot = stand.Name });
    }
}

/*
 * Sets up the middle of the back wall: a board for the number, a strip of light on either side,
 * three posters to the left and a pendant above the driver. Number tells GaragePack where to put
 * the text, so that it moves along with the board's front.
 */
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;
using static Duneshift.Content.Garage.GaragePlan;

namespace Duneshift.Content.Garage;

/// <summary>The board for the garage's number, between two strips of light.</summary>
internal static class NumberWall
{
    private const float Width = 3.9f;
    /// <summary>
    /// Hides the room's height of the same name, which is also imported from GaragePlan.
    /// </summary>
    private const float Height = 2.52f;
    private const float Front = 0.11f;

    /// <summary>The middle of the number, slightly in front of the board.</summary>
    public static Vector3 Number { get; } = AtWall(0.35f, 1.3f, Front + 0.012f);

    public static void Add(RoomDraft room, RoomPart part)
    {
        // The front is left out because the printed face on the next line takes its place.
        part.Box(AtWall(0, 0.02f, Front / 2), new Vector3(Width, Height, Front), Dark, BoxSides.Bottom | BoxSides.Back | BoxSides.Front);
        part.Face(AtWall(-Width / 2, 0.02f, Front), new Vector3(Width, 0, 0), new Vector3(0, Height, 0), Prints, 14).Picture = WallPrints.Board;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            part.Box(AtWall(side * 2.02f, 0.02f, 0.05f), new Vector3(0.036f, Height, 0.036f), Bulb, BoxSides.Back);
            // Reaches 1.2 up and down from 1.28, nearly the whole strip, and lies in front of it,
            // at 0.09 against 0.068.
            room.Lamps.Add(Lamp.Around(
                AtWall(side * 2.06f, 1.28f, 0.09f), new Vector3(0.03f, 0, 0), new Vector3(0, 1.2f, 0), Warm * 0.55f, 4, isRound: true));
        }

        // Middles of the posters; 0.8 apart with a width of 0.72, they leave gaps of 0.08.
        float[] posters = [-4.15f, -3.35f, -2.55f];
        for (var i = 0; i < posters.Length; i++)
            part.Face(AtWall(posters[i] - 0.36f, 1.35f, 0.02f), new Vector3(0.72f, 0, 0), new Vector3(0, 0.763f, 0), Prints, 14).Picture =
                WallPrints.Poster(i);
        Pendant.Hang(room, part, AtWall(GaragePlan.Driver.X, 2.75f, 0.62f));
    }
}

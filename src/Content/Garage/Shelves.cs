/*
 * Builds two racks of posts and boards, centred on z -4.55 and -6.35, and fills them with boxes of
 * random size. Add puts the racks into one part and calls Fill for each board but the topmost,
 * which puts the boxes into the other part. One Dice runs through both racks, so an extra draw
 * anywhere shifts the boxes that follow.
 */
using Duneshift.Content.Modelling;
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;

namespace Duneshift.Content.Garage;

/// <summary>Spare parts in boxes beside the windows.</summary>
internal static class Shelves
{
    private const float X = 11.62f;
    private const int Levels = 4;

    public static void Add(RoomPart part, RoomPart trifles)
    {
        var dice = new Dice(11);
        foreach (var middle in (ReadOnlySpan<float>)[-4.55f, -6.35f])
        {
            foreach (var z in (ReadOnlySpan<float>)[-0.86f, 0.86f])
            foreach (var x in (ReadOnlySpan<float>)[-0.24f, 0.24f])
                part.Box(new Vector3(X + x, 0, middle + z), new Vector3(0.04f, 2.2f, 0.04f), Steel, BoxSides.Top | BoxSides.Bottom, 4);
            for (var level = 0; level < Levels; level++)
            {
                var y = 0.162f + level * 0.62f;
                part.Box(new Vector3(X, y, middle), new Vector3(0.54f, 0.036f, 1.76f), Wood, BoxSides.None, 7);
                // Boxes stand on the upper face of the board, which is 0.036 thick.
                if (level < Levels - 1) Fill(trifles, dice, y + 0.036f, middle);
            }
        }
    }

    private static void Fill(RoomPart part, Dice dice, float y, float middle)
    {
        for (var z = -0.8f; z < 0.5f;)
        {
            // The tallest box, 0.5, still fits the 0.584 between one board and the next.
            var (width, height) = (dice.Range(0.26f, 0.5f), dice.Range(0.24f, 0.5f));
            var finish = dice.Pick<Finish>([Orange, Charcoal, Paper, Steel, Red, Charcoal]);
            part.Box(new Vector3(X - 0.02f, y, middle + z + width / 2), new Vector3(0.4f, height, width - 0.02f), finish, BoxSides.Bottom | BoxSides.Right, 7);
            if (dice.Chance(0.5f))
                part.Box(new Vector3(X - 0.222f, y + height * 0.33f, middle + z + width / 2), new Vector3(0.004f, height * 0.35f, width * 0.5f), Paper,
                    ~BoxSides.Left, 6);
            // As each box is drawn 0.02 narrower than its width, neighbours stand 0.05 apart.
            z += width + 0.03f;
        }
    }
}

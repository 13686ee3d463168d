/*
 * Builds a plate from two flat boards and two lines of text, stacked along z towards the reader,
 * who looks along +z. The larger dark board lies at 0, the plate at -0.002 and the text at -0.004;
 * this order keeps each layer in front of the last.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars;

/// <summary>A number plate. It is read along its forward axis.</summary>
internal static class PlateModel
{
    /// <summary>
    /// Half the width and height, so the plate measures 0.52 by 0.112.
    /// </summary>
    public static readonly Vector2 Half = new(0.26f, 0.056f);

    private const float TextClearance = 0.004f;
    private static readonly Vector4 m_Ink = new(0.01f, 0.012f, 0.02f, 1);

    public static SceneObject Build()
    {
        var plate = new SceneObject("Plate");
        var board = new MeshDraft();
        // Reaches 0.008 beyond the plate on each side and so forms its frame.
        AddBoard(board, Half + new Vector2(0.008f), 0, CarFinishes.Trim);
        AddBoard(board, Half, -0.002f, CarFinishes.Plate);
        board.Place("Board", plate);
        AddText("Stock", plate, "DUNESHIFT", 0.1f);
        // Starts empty and switched off, so that only the stock text shows.
        AddText("Custom", plate, "", 0.1f).Active = false;
        plate.Describe("RegistrationPlate", new { Stock = "Stock", Custom = "Custom", Text = "Custom" });
        return plate;
    }

    private static void AddBoard(MeshDraft draft, Vector2 half, float z, Finish finish) => draft.AddFlat(
        new Vector3(-half, z), new Vector3(-half.X, half.Y, z), new Vector3(half, z), new Vector3(half.X, -half.Y, z), -Vector3.UnitZ, finish);

    private static SceneObject AddText(string name, SceneObject plate, string text, float height)
    {
        var place = new SceneObject(name, plate) { LocalPosition = new Vector3(0, 0, -TextClearance) };
        // The text may be 0.481 wide at most, which leaves about 0.02 free at either end.
        place.Add<WorldText>(line => (line.Text, line.Height, line.MostWidth, line.Color) = (text, height, Half.X * 1.85f, m_Ink));
        return place;
    }
}

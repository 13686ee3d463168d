/*
 * Builds the stage as one scene object with a floor, a screen and four lamps as its children.
 * Floor and screen are flat quads, each from its own draft because they become separate objects
 * with their own renderer settings. The screen stands behind the driver and faces him.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver;

/// <summary>
/// The stage on which the driver is dressed, with a polished floor, lamps and a blurred room behind it. He faces +z.
/// </summary>
internal static class StageModel
{
    /// <summary>
    /// Measured from the middle to each edge, so the floor is 18 wide and reaches behind the screen
    /// at z = -4.
    /// </summary>
    private const float FloorSize = 9;
    private const float ScreenPlace = -4;
    /// <summary>
    /// X is half the width and Y the full height: the screen runs from -20 to 20 and from the floor
    /// up to 7.
    /// </summary>
    private static readonly Vector3 m_ScreenSize = new(20, 7, 0);

    private static readonly Material m_Floor = new("StageFloor", "StageFloor");

    private static readonly Material m_Room = new Material("StageRoom", "OutOfFocus").Set("Blur", 3f).Set("Strength", 0.3f);

    public static SceneObject Build()
    {
        var stage = new SceneObject("Stage");
        var ground = new MeshDraft();
        var floor = new Vector3(FloorSize, 0, 0);
        var ahead = new Vector3(0, 0, FloorSize);
        ground.AddFlat(-floor - ahead, -floor + ahead, floor + ahead, floor - ahead, Vector3.UnitY, new Finish("floor", m_Floor));
        // Keeps the floor itself out of reflections, while the screen keeps its renderer's
        // default.
        ground.Place("Floor", stage).Get<MeshRenderer>()!.IsReflected = false;
        var left = new Vector3(-m_ScreenSize.X, 0, ScreenPlace);
        var right = left with { X = m_ScreenSize.X };
        var up = new Vector3(0, m_ScreenSize.Y, 0);
        var screen = new MeshDraft();
        screen.AddFlat(left, left + up, right + up, right, Vector3.UnitZ, new Finish("room", m_Room));
        screen.Place("Screen", stage);
        AddLamp("Key", new Vector3(2.1f, 2.5f, 1.5f), new Vector3(9.5f, 9, 8.4f));
        AddLamp("Rim", new Vector3(-1.7f, 2.2f, -1.2f), new Vector3(7, 10, 15));
        AddLamp("Glow", new Vector3(1.7f, 1.9f, -1.5f), new Vector3(10, 5, 2));
        AddLamp("Above", new Vector3(0, 3, 0.5f), new Vector3(4, 3.8f, 3.6f));
        return stage;

        // The parent given to the constructor ties the lamp to the stage, so the result needs no
        // keeping. Color also carries the brightness, hence values far above 1.
        void AddLamp(string name, Vector3 place, Vector3 color) =>
            new SceneObject(name, stage) { LocalPosition = place }.Add<Light>(light => (light.Color, light.Range) = (color, 7));
    }
}

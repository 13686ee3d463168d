using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver;

/// <summary>Where the driver is dressed: a polished floor, two lamps, and behind him a room that is out of focus. He faces +z.</summary>
internal static class StageModel
{
    private const float FloorSize = 9;
    private const float ScreenPlace = -4;
    private static readonly Vector3 m_ScreenSize = new(20, 7, 0);

    private static readonly Material m_Floor =
        new Material("StageFloor", "Standard").Set("Color", new Vector4(0.035f, 0.036f, 0.04f, 1)).Set("Roughness", 0.22f).Switch("FLOOR");

    private static readonly Material m_Room = new Material("StageRoom", "OutOfFocus").Set("Blur", 3f).Set("Strength", 0.3f);

    public static SceneObject Build()
    {
        var stage = new SceneObject("Stage");
        var draft = new MeshDraft();
        var floor = new Vector3(FloorSize, 0, 0);
        var ahead = new Vector3(0, 0, FloorSize);
        draft.AddFlat(-floor - ahead, -floor + ahead, floor + ahead, floor - ahead, Vector3.UnitY, new Finish("floor", m_Floor));
        var left = new Vector3(-m_ScreenSize.X, 0, ScreenPlace);
        var right = left with { X = m_ScreenSize.X };
        var up = new Vector3(0, m_ScreenSize.Y, 0);
        draft.AddFlat(left, left + up, right + up, right, Vector3.UnitZ, new Finish("room", m_Room));
        draft.Place("Set", stage);
        AddLamp("Key", new Vector3(1.5f, 2.6f, 2.1f), new Vector3(11, 10.2f, 9));
        AddLamp("Rim", new Vector3(-1.5f, 2.3f, -1.3f), new Vector3(8, 4.2f, 1.8f));
        return stage;

        void AddLamp(string name, Vector3 place, Vector3 color) =>
            new SceneObject(name, stage) { LocalPosition = place }.Add<Light>(light => (light.Color, light.Range) = (color, 7));
    }
}

using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Pictures;

/// <summary>Many views of one scene side by side, each drawn by a camera of its own.</summary>
internal sealed class ContactSheet(Scene scene, int columns, int rows)
{
    /// <summary>A place for the sheet, far from everything in the scene.</summary>
    private static readonly Vector3 m_Wall = new(0, -500, 0);

    private int m_Count;

    /// <summary>The camera that looks at the sheet.</summary>
    public void Hang()
    {
        var eye = scene.Add("Viewer");
        eye.Position = m_Wall - new Vector3(0, 0, 1);
        eye.Add<Camera>(camera => (camera.FlatHalfHeight, camera.Clear) = (rows / 2f, ClearMode.Color));
    }

    public void Add(Vector3 eye, Quaternion look, float fieldOfView)
    {
        var picture = new RenderTexture(640, 360, 4) { HoldsLight = true };
        var camera = scene.Add("Eye");
        camera.SetPlace(eye, look);
        camera.Add<Camera>(view =>
        {
            (view.Target, view.FieldOfView, view.Order, view.Near, view.Far) = (picture, fieldOfView, -20, 0.04f, 400);
        });
        const float aspect = 16 / 9f;
        var place = scene.Add("Picture");
        place.Position = m_Wall + new Vector3((m_Count % columns - (columns - 1) / 2f) * aspect, (rows - 1) / 2f - m_Count / columns, 0);
        place.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = Shapes.Screen(aspect * 0.985f, 0.985f);
            renderer.Materials = [new Material($"Picture{m_Count}", "Unlit").Set("ColorMap", picture).Switch("NOFOG")];
            renderer.CastsShadow = false;
        });
        m_Count++;
    }

    /// <summary>Looks at a thing from around it.</summary>
    public void AddRound(Vector3 middle, float distance, float yaw, float height, float fieldOfView)
    {
        var look = Maths.Euler(height, yaw, 0);
        Add(middle - Vector3.Transform(Vector3.UnitZ, look) * distance, look, fieldOfView);
    }
}

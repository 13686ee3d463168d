using Duneshift.Engine;

namespace Duneshift.Game.Core.Marks;

/// <summary>Draws lines. The template is a line of one metre along its forward axis.</summary>
public sealed class LineDrawer : Drawer
{
    public void DrawLine(Vector3 start, Vector3 end)
    {
        var line = Take(start);
        if (start != end) line.Rotation = Maths.LookRotation(end - start, Vector3.UnitY);
        line.LocalScale = new Vector3(1, 1, Vector3.Distance(start, end));
    }
}

using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Core.Marks;

/// <summary>Draws texts in the world.</summary>
public sealed class TextDrawer : Drawer
{
    /// <param name="color">Linear; white by default.</param>
    public void DrawText(Vector3 pos, string text, Vector4? color = null, float size = 1)
    {
        var mark = Take(pos);
        mark.LocalScale = new Vector3(size);
        var label = mark.GetOrAdd<WorldText>();
        (label.Text, label.Color) = (text, color ?? Vector4.One);
    }
}

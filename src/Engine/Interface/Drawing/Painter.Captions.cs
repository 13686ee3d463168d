using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>Short texts for widgets.</summary>
public sealed partial class Painter
{
    /// <summary>
    /// Draws a line of text in the middle of an area, with an optional icon before or after it. It is shrunk to fit.
    /// </summary>
    public void Caption(
        in Area area, string text, float size, FontWeight weight, Color color, Icon? icon = null, Color? iconColor = null,
        bool leans = false, bool iconIsBehind = false, TextAlign align = TextAlign.Center, bool groupsDigits = false)
    {
        var layout = Texts.Lay(text, new TextFormat(size, weight, leans, weight == FontWeight.Bold ? 0.02f : 0, GroupsDigits: groupsDigits));
        var iconSize = icon == null ? 0 : size * 1.15f;
        var gap = icon == null || text.Length == 0 ? 0 : size * 0.42f;
        var width = layout.Width + gap + iconSize;
        var scale = width > area.Width ? area.Width / width : 1;
        var left = align switch
        {
            TextAlign.Left => area.X,
            TextAlign.Right => area.Right - width * scale,
            _ => area.Center.X - width * scale / 2,
        };
        Transform(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(left, area.Center.Y));
        var textX = icon == null || iconIsBehind ? 0 : iconSize + gap;
        if (text.Length > 0) Text(layout, new Vector2(textX, -layout.Height / 2), color);
        if (icon != null) Icon(icon, new Vector2(iconIsBehind ? width - iconSize / 2 : iconSize / 2, 0), iconSize, iconColor ?? color);
        EndTransform();
    }

    /// <summary>Draws the dot that marks something new.</summary>
    public void NewsDot(Vector2 center)
    {
        Circle(center, 11, Palette.Ink);
        Circle(center, 8, Palette.Orange);
    }
}

using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A small heading above a value or a group.</summary>
public sealed class Heading : Label
{
    public Heading() => (FontSize, Weight, Tracking, Color) = (TextSize.Label, FontWeight.SemiBold, 0.06f, Palette.Paper);
}

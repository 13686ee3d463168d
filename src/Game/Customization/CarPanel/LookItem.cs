using Duneshift.Engine.Interface;

namespace Duneshift.Game.Customization;

/// <summary>A paint or a skin to choose.</summary>
public abstract class LookItem(string name) : Pressable
{
    /// <summary>Its name in the catalogue and the services.</summary>
    public string Look { get; } = name;

    /// <summary>Whether the car in the room has it on.</summary>
    public bool Selected { get; set => Change(ref field, value); }

    /// <summary>Whether it is the one that the player bought for this car.</summary>
    public bool Owned { get; set => Change(ref field, value); }

    protected void DrawMarks(Painter painter, in Area area)
    {
        if (IsFocused || (Selected && !Owned))
        {
            painter.Frame(area, Palette.Ink, 7);
            painter.Frame(area, IsFocused ? Palette.Chalk : Palette.Orange, 4);
        }

        if (!Owned) return;
        var center = new Vector2(area.Right - 16, area.Bottom - 14);
        painter.Circle(center, 13, Palette.Ink);
        painter.Icon(Icons.Check, center, 18, Palette.Green);
    }
}

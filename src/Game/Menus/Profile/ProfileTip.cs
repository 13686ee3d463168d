using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>A value on the profile that is explained when it is pressed.</summary>
public sealed class ProfileTip : Pressable
{
    public ProfileTip() => (Anchor, Size) = (Anchor.Bottom, new Vector2(280, 128));

    protected override void OnDraw(Painter painter)
    {
        painter.Box(painter.Area, Palette.Chalk.WithAlpha(0.05f * Hover), Measure.InnerRadius);
        if (IsFocused) painter.Frame(painter.Area, Palette.Orange, 3, Measure.InnerRadius);
    }
}

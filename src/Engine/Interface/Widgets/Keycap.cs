using Duneshift.Engine.Controls;
using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>Shows which key does the same as the control beside it.</summary>
public class Keycap : Element
{
    public Keycap() => Size = new Vector2(64, 32);

    /// <summary>The key's name on a US keyboard. It is shown as labelled on the player's own.</summary>
    public string Text { get; set => Change(ref field, value); } = "";

    protected internal override void OnDraw(Painter painter)
    {
        var layout = Texts.Lay(KeyNames.Own(Text), new TextFormat(TextSize.Label, FontWeight.SemiBold));
        var cap = Area.Around(painter.Area.Center, MathF.Max(32, layout.Width + 18), 32);
        painter.Box(cap, Palette.Ink.WithAlpha(0.72f), 7);
        painter.Frame(cap, Palette.Chalk.WithAlpha(0.55f), 1.5f, 7);
        painter.Text(layout, cap.Center - new Vector2(layout.Width, layout.Height) / 2, Palette.Chalk);
    }
}

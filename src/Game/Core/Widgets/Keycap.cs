using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Shows which key does the same as the control beside it, or which button of the gamepad while the player uses one.</summary>
public sealed class Keycap : Element
{
    private const float KeyHeight = 32;
    private const float SignHeight = 44;

    private bool m_IsByGamepad;

    public Keycap() => Size = new Vector2(64, KeyHeight);

    /// <summary>The key's name on a US keyboard. It is shown as labelled on the player's own.</summary>
    public string Text { get; set => Change(ref field, value); } = "";

    /// <summary>The button of a gamepad, if it isn't the one that usually stands for the key.</summary>
    public PadSign? Sign { get; init; }

    protected override float Overhang => 8;

    // Here, since a keycap that has just been shown must not begin with the device from before.
    protected override void OnArrange() => Change(ref m_IsByGamepad, Input.IsByGamepad);

    protected override void OnDraw(Painter painter)
    {
        if (m_IsByGamepad) (Sign ?? PadSign.Of(Text))?.Draw(painter, painter.Area.Center, SignHeight);
        else DrawKey(painter);
    }

    private void DrawKey(Painter painter)
    {
        var layout = Texts.Lay(KeyNames.Own(Text), new TextFormat(TextSize.Label, FontWeight.SemiBold));
        var cap = Area.Around(painter.Area.Center, MathF.Max(KeyHeight, layout.Width + 18), KeyHeight);
        painter.Box(cap, Palette.Ink.WithAlpha(0.72f), 7);
        painter.Frame(cap, Palette.Chalk.WithAlpha(0.55f), 1.5f, 7);
        painter.Text(layout, cap.Center - new Vector2(layout.Width, layout.Height) / 2, Palette.Chalk);
    }
}

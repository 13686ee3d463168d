using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Garage;

/// <summary>
/// A label at a part of the car that says what a tap there does. It fades when the part is seen from high above.
/// </summary>
public sealed class DoorHandleUI : Plate
{
    private const float SteepestFullySeen = 60;
    private const float FadesOver = 20;

    private static readonly Icon m_OpenIcon = new("|M5,21V4.6A1.6,1.6,0,0,1,6.6,3H19V21M3,21H21M9,12.2h3");
    private static readonly Icon m_EnterIcon = new("|M3,12H14M9.6,7L14.6,12l-5,5M14,3.4h5.4A1.6,1.6,0,0,1,21,5V19a1.6,1.6,0,0,1-1.6,1.6H14");

    private readonly Image m_Icon;
    private readonly Label m_Text;
    private readonly Keycap m_Key;

    public DoorHandleUI()
    {
        (IsGlass, Anchor, Shown, Size) = (true, Anchor.BottomLeft, false, new Vector2(0, 52));
        Children =
        [
            m_Icon = new Image { Anchor = Anchor.Left, X = 30, Size = new Vector2(28), Icon = m_OpenIcon, Color = Palette.Chalk },
            m_Text = new Label { Anchor = Anchor.Fill, Margin = new Edges(54, 0, 20, 0), FontSize = TextSize.Label, Weight = FontWeight.Bold },
            m_Key = new Keycap { Text = "E", Sign = PadSign.Left, Anchor = Anchor.Right, X = -32 },
        ];
        SetText(DoorHandleType.Open);
    }

    public void SetText(DoorHandleType handleType)
    {
        m_Icon.Icon = handleType == DoorHandleType.Enter ? m_EnterIcon : m_OpenIcon;
        m_Text.Text = Localization.Localize($"ID_{handleType}", GuiLocalize.CaseType.AllUpper);
        // The key leads on into the car, so there is none for closing the doors again.
        m_Key.Shown = handleType != DoorHandleType.Close;
        Size = Size with { X = m_Text.TextExtent.X + (m_Key.Shown ? 122 : 76) };
    }

    /// <summary>Places the label over a point of the room.</summary>
    public void PlaceAt(Vector3 point, Camera eye)
    {
        var way = eye.Object.Position - point;
        var elevation = MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) * Maths.ToDegrees;
        var seen = eye.ToScreen(point);
        Alpha = seen == null ? 0 : 1 - Maths.Clamp01((MathF.Abs(elevation) - SteepestFullySeen) / FadesOver);
        if (seen is not { } place) return;
        var canvas = place / Canvas.PixelsPerUnit;
        Position = new Vector2(canvas.X, Parent!.Height - canvas.Y);
    }
}

namespace Duneshift.Engine.Typography;

/// <summary>How a text is laid out. The layout of a text and its format is cached.</summary>
/// <param name="Size">Font size in canvas units.</param>
/// <param name="Weight">Thickness of the strokes.</param>
/// <param name="Leans">Slanted, for everything that moves the player forward.</param>
/// <param name="Tracking">Extra space between letters, as a share of the size.</param>
/// <param name="WrapsAt">The width at which lines are wrapped; 0 for no wrapping.</param>
/// <param name="MaxLines">A longer text is cut with an ellipsis; 0 for no limit.</param>
/// <param name="Align">How lines of different width are aligned.</param>
/// <param name="GroupsDigits">Adds a thin gap between thousands.</param>
/// <param name="IsRich">Whether tags are applied. Otherwise they are shown as text.</param>
public readonly record struct TextFormat(
    float Size,
    FontWeight Weight = FontWeight.Medium,
    bool Leans = false,
    float Tracking = 0,
    float WrapsAt = 0,
    int MaxLines = 0,
    TextAlign Align = TextAlign.Left,
    bool GroupsDigits = false,
    bool IsRich = true);

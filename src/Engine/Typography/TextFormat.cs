namespace Duneshift.Engine.Typography;

/// <summary>How a text is set. Equal texts in equal formats are laid out once.</summary>
/// <param name="Size">Height of the type in canvas units.</param>
/// <param name="Weight">How heavy the strokes are.</param>
/// <param name="Leans">Slanted, for what moves the player forward.</param>
/// <param name="Tracking">Extra space between letters, as a share of the size.</param>
/// <param name="WrapsAt">The width at which lines break; 0 keeps them whole.</param>
/// <param name="MaxLines">What does not fit into so many lines ends with an ellipsis; 0 sets no limit.</param>
/// <param name="LineHeight">From line to line, as a share of the size.</param>
/// <param name="Align">How lines of different width stand to each other.</param>
/// <param name="GroupsDigits">Sets a thin gap between the thousands.</param>
/// <param name="IsRich">Obeys tags; otherwise they are shown as they stand.</param>
public readonly record struct TextFormat(
    float Size,
    FontWeight Weight = FontWeight.Medium,
    bool Leans = false,
    float Tracking = 0,
    float WrapsAt = 0,
    int MaxLines = 0,
    float LineHeight = 1.36f,
    TextAlign Align = TextAlign.Left,
    bool GroupsDigits = false,
    bool IsRich = true);

using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Online.Screens;

/// <summary>A player's name above their flag and level.</summary>
public sealed class RacerName : Element
{
    private const float FlagWidth = 36;
    private const float FlagHeight = 24;
    private const float Gap = 14;

    private (DriverName Name, int Level)? m_Racer;
    private Texture? m_Flag;

    public RacerName() => Size = new Vector2(300, 76);

    public TextAlign Align { get; init; } = TextAlign.Center;

    public bool IsPlayer { get; init; }

    /// <summary>The name as a text.</summary>
    public string Called => m_Racer is var (name, _) ? $"{name with { IsMe = IsPlayer }}" : "";

    /// <param name="level">The level; 0 or less if it isn't known.</param>
    /// <param name="country">By the UN's numbers; negative for none.</param>
    public void Show(DriverName name, int level, int country)
    {
        (m_Racer, m_Flag) = ((name, level), CountryManager.Instance.GetFlag(country));
        Touch();
    }

    public void Forget()
    {
        (m_Racer, m_Flag) = (null, null);
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        if (m_Racer is not { } racer) return;
        var area = painter.Area;
        painter.Caption(area with { Height = 42 }, Called, TextSize.Balance, FontWeight.Bold, Palette.Chalk, align: Align);
        var levelText = $"{Localization.Localize("ID_Level", GuiLocalize.CaseType.AllUpper)} {(racer.Level > 0 ? racer.Level : "-")}";
        var level = Texts.Lay(levelText, new TextFormat(TextSize.Label, FontWeight.SemiBold, Tracking: 0.06f));
        var width = level.Width + (m_Flag == null ? 0 : FlagWidth + Gap);
        var left = Align switch
        {
            TextAlign.Left => area.X,
            TextAlign.Right => area.Right - width,
            _ => area.Center.X - width / 2,
        };
        // The flag stands at the side to which the line holds.
        var flagIsLast = Align == TextAlign.Right;
        if (m_Flag != null)
            painter.Picture(m_Flag, new Area(flagIsLast ? left + level.Width + Gap : left, 46, FlagWidth, FlagHeight), Color.White, covers: true);
        painter.Text(level, new Vector2(flagIsLast || m_Flag == null ? left : left + FlagWidth + Gap, 58 - level.Height / 2), Palette.Paper);
    }
}

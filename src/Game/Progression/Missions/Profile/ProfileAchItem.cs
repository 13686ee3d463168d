/*
 * Draws one achievement as a pressable badge: the picture on top, the title in the middle and a
 * row of stars below. The constructor looks up the picture and the number of levels once and sizes
 * the title; each draw then derives the color and opacity from the reached level. ProfileAchPopUp
 * creates the badges and opens the tooltip when one is clicked.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>An achievement's badge on a profile, in the color of the reached level.</summary>
public sealed class ProfileAchItem : Pressable
{
    private const float TitleWidth = 156;

    private static readonly Color m_None = new(138, 138, 138);

    private readonly Texture? m_Picture;
    private readonly int m_Levels;

    public ProfileAchItem(ProfileAchievementViewModel achievement)
    {
        Achievement = achievement;
        (Size, m_Picture) = (new Vector2(168, 180), ResourceManager.Instance.GetIcon(achievement.IconId));
        // The view model knows only the reached level, so the total comes from the player's own
        // missions. If that achievement isn't there, the reached level serves as the total, and
        // all drawn stars are bright.
        m_Levels = MissionManager.Instance.FindAchievement(achievement.MissionType)?.MissionMaxLevel ?? achievement.Level;
        var title = achievement.GetTitle();
        Add(new Label
        {
            Dock = Anchor.Top, Y = -88, Size = new Vector2(TitleWidth, 52), Wraps = true, MaxLines = 2, Align = TextAlign.Center,
            FontSize = SizeWithWholeWords(title), Weight = FontWeight.SemiBold, Text = title, Color = achievement.Level > 0 ? Palette.Chalk : Palette.Ash,
        });
    }

    public ProfileAchievementViewModel Achievement { get; }

    protected override void OnUsed() => SoundManager.Instance.PlayButtonClick();

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var (area, level) = (painter.Area, Achievement.Level);
        var color = AchievementLevel.ColorOf(level, m_None);
        painter.Box(area, Palette.Chalk.WithAlpha((level > 0 ? 0.06f : 0.03f) + 0.07f * Hover), Measure.InnerRadius);
        if (IsFocused) painter.Frame(area, Palette.Orange, 3, Measure.InnerRadius);
        if (m_Picture != null)
            painter.Picture(
                m_Picture, Area.Around(new Vector2(area.Center.X, 50), 60, 60), color.WithAlpha(level > 0 ? 1 : 0.4f), keepsAspect: true, isCast: true);
        AchievementLevel.DrawStars(painter, new Vector2(area.Center.X, 156), m_Levels, level, color);
        painter.EndTransform();
    }

    /// <summary>
    /// Shrinks the font until the longest word fits on one line, as wrapping can only break between
    /// words. A word 208 wide gives 156 / 208, so 0.75 of the label size; shorter words keep the
    /// full size.
    /// </summary>
    private static float SizeWithWholeWords(string title)
    {
        var longest = title.Split(' ').Max(word => new Label(word) { FontSize = TextSize.Label, Weight = FontWeight.SemiBold }.TextExtent.X);
        return TextSize.Label * MathF.Min(1, TitleWidth / longest);
    }
}

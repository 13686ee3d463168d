/*
 * Shows one achievement as a line with its picture at the left, the title in the middle and stars
 * at the right. The row starts hidden, and InitItem can be called repeatedly to fill it with
 * another achievement or hide it. OnDraw uses only what InitItem has stored.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>An achievement in a short list, with its icon, title and progress.</summary>
public sealed class ProfileAchRow : Element
{
    /// <summary>
    /// Reserved at the right edge, both by the title's margin and for centering the stars. Six
    /// stars fit, at 5 * 17 + 16 = 101.
    /// </summary>
    private const float StarsWidth = 104;

    private static readonly Color m_None = new(96, 96, 100);

    private readonly Label m_Title;
    private Texture? m_Picture;
    private int m_Level;
    private int m_Levels;

    public ProfileAchRow()
    {
        (Size, Shown) = (new Vector2(428, 72), false);
        Add(m_Title = new Label { Anchor = Anchor.Fill, Margin = new Edges(72, 0, StarsWidth + 16, 0) });
    }

    /// <summary>Shows an achievement, or hides the row if there is none.</summary>
    public void InitItem(ProfileAchievementViewModel? achievement)
    {
        Shown = achievement != null;
        if (achievement == null) return;
        m_Level = achievement.Level;
        // Without a mission of this kind in the player's own list, only the reached levels get
        // stars.
        m_Levels = MissionManager.Instance.FindAchievement(achievement.MissionType)?.MissionMaxLevel ?? m_Level;
        m_Picture = ResourceManager.Instance.GetIcon(achievement.IconId);
        (m_Title.Text, m_Title.Color) = (achievement.GetTitle(), m_Level > 0 ? Palette.Chalk : Palette.Ash);
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var color = AchievementLevel.ColorOf(m_Level, m_None);
        if (m_Picture != null)
            painter.Picture(m_Picture, Area.Around(new Vector2(30, area.Center.Y), 42, 42), color, keepsAspect: true,
                isCast: true);
        AchievementLevel.DrawStars(painter, new Vector2(area.Right - StarsWidth / 2, area.Center.Y), m_Levels, m_Level, color);
    }
}

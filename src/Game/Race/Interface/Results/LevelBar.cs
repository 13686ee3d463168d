using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>The player's level, and how far the next one is.</summary>
public sealed class LevelBar : Element
{
    private readonly NumberLabel m_Level;
    private readonly NumberLabel m_NextLevel;
    private readonly ProgressBar m_Progress;
    private Tween? m_Tween;

    public LevelBar()
    {
        Size = new Vector2(720, 36);
        Children =
        [
            m_Level = new NumberLabel { Dock = Anchor.Left, Size = new Vector2(60, 36), FontSize = TextSize.Row },
            m_Progress = new ProgressBar { Anchor = Anchor.AlongMiddle, Size = new Vector2(-130, 10) },
            m_NextLevel = new NumberLabel
            {
                Dock = Anchor.Right, Size = new Vector2(60, 36), FontSize = TextSize.Row, Align = TextAlign.Right,
                Color = Palette.Paper,
            },
        ];
    }

    private float Xp
    {
        get;
        set
        {
            field = value;
            var level = Utility.GetLevel((int)value, out var share, out _, out _);
            // What the player had before belongs to the old level.
            if (level > m_Level.Value) m_Progress.Value = 0;
            m_Level.Value = level;
            m_NextLevel.Value = level + 1;
            m_Progress.Next = (float)share;
        }
    }

    /// <summary>Fills the bar from one amount of experience to another, level by level.</summary>
    public void UpdatePanel(int initialXp, int currentXp)
    {
        m_Tween?.Kill();
        m_Tween = null;
        Xp = initialXp;
        m_Progress.Value = m_Progress.Next;
        m_Tween = Tweening.To(this, static p => p.Xp, static (p, v) => p.Xp = v, currentXp, 1.2f, realTime: true)
            .With(Ease.InOutQuad).After(0.4f);
    }
}

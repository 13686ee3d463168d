using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>The tab of a page of missions. The selected one is longer and shows the remaining time.</summary>
public sealed class MissionTab : Pressable
{
    public const float ChosenHeight = 85;

    private const float RestingHeight = 65;
    private const float BarHeight = 7;
    private const float CountdownHeight = 27.5f;
    private const float Seconds = 0.1f;
    private const int FramesBetweenCountdowns = 30;

    private static readonly Color m_RestingText = new(216, 213, 214);
    private static readonly Color m_RestingBar = new(137, 137, 137);

    private readonly string m_Key;
    private readonly MissionList m_List;
    private Tween? m_Tween;

    public MissionTab(string key, MissionList list)
    {
        (m_Key, m_List) = (key, list);
        Size = new Vector2(MissionPanel.OpenWidth / 3, RestingHeight);
        Add(list.ExclamationMark);
    }

    public bool Chosen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            UpdateNextResetText();
            m_Tween?.Kill();
            m_Tween = Tweening.To(this, static t => t.Lit, static (t, v) => t.Lit = v, value ? 1 : 0, Seconds, realTime: true).With(Ease.OutCubic);
        }
    }

    public bool HasReward => m_List.FirstClaimable != null;

    /// <summary>
    /// The remaining time for the page's missions; empty for missions that stay, and while new ones are being loaded.
    /// </summary>
    public string TimeText { get; private set => Change(ref field, value); } = "";

    private float Lit
    {
        get;
        set
        {
            Change(ref field, value);
            Size = Size with { Y = Maths.Lerp(RestingHeight, ChosenHeight, value) };
        }
    }

    protected override float Overhang => MissionPanel.ListTop - ChosenHeight;

    protected override void OnFrame()
    {
        if (Chosen && Clock.Frame % FramesBetweenCountdowns == 0) UpdateNextResetText();
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        var isLimited = m_List.TimeLeft != null;
        var foot = isLimited ? Maths.Lerp(BarHeight, CountdownHeight, Lit) : BarHeight;
        var head = area with { Height = area.Height - foot };
        painter.Box(head, Color.Lerp(Palette.Steel.WithAlpha(0.62f + 0.2f * Hover), Palette.Paper, Lit), 0);
        painter.Caption(
            head.Inset(new Edges(14, 0)), Localization.Localize(m_Key), TextSize.Button, FontWeight.Bold, Color.Lerp(m_RestingText, Palette.Ink, Lit));
        var bar = new Area(area.X, head.Bottom, area.Width, foot);
        painter.Box(bar, Color.Lerp(m_RestingBar, isLimited ? Palette.Panel : Palette.Orange, Lit), 0);
        // In the middle between the tab and the first mission.
        var room = bar with { Height = MissionPanel.ListTop + 4 - bar.Y };
        if (TimeText.Length > 0)
            painter.Caption(room, TimeText, TextSize.Label, FontWeight.Bold, (m_List.IsUrgent ? Palette.Red : Palette.Gold).WithAlpha(Lit), Icons.Clock);
        if (IsFocused) painter.Frame(area, Palette.Orange, 3, 0);
        painter.EndTransform();
    }

    private void UpdateNextResetText() => TimeText = Chosen ? m_List.Countdown : "";
}

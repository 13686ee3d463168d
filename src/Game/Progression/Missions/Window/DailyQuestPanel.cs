using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>The missions of today.</summary>
public sealed class DailyQuestPanel : MissionList
{
    private const float HeightWhenEmpty = 200;

    public DailyQuestPanel() => ComebackText = Add(
        new Label { Anchor = Anchor.Fill, Margin = new Edges(48, 0), Wraps = true, Align = TextAlign.Center, Color = Palette.Paper, Shown = false }
            .Localized("ID_MissionsComeback"));

    /// <summary>Stands there while there is no mission.</summary>
    public Label ComebackText { get; }

    public override float NeededHeight => ComebackText.Shown ? HeightWhenEmpty : base.NeededHeight;

    public override TimeSpan? TimeLeft => TimeSpan.FromSeconds(MissionManager.Instance.DailiesTimeSecondsUntilReset);

    public override bool IsUrgent => TimeLeft < TimeSpan.FromHours(3);

    protected override string Group => MissionKey.Dailies;

    protected override string Tell(TimeSpan left) => TimeTexts.InSeconds(left);

    public override void UpdatePanel()
    {
        base.UpdatePanel();
        ComebackText.Shown = base.NeededHeight == 0;
    }
}

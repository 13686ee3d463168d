using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Progression;

/// <summary>
/// A page of the mission window, with the missions of one group. Rows are kept and moved rather than created again, so that the
/// keyboard focus isn't lost.
/// </summary>
public abstract class MissionList : ScrollView
{
    private const float HeightWhenEmpty = 200;

    private readonly Dictionary<MissionKey, QuestItem> m_Items = [];
    private readonly Element m_Rows;

    protected MissionList()
    {
        (Anchor, Margin, Shown) = (Anchor.Fill, new Edges(0, MissionPanel.ListTop, 0, 0), false);
        Content = m_Rows = new Element { Dock = Anchor.TopLeft };
        ComebackText = Add(new Label
        {
            Anchor = Anchor.Fill, Margin = new Edges(48, 0), Wraps = true, Align = TextAlign.Center, Color = Palette.Paper, Shown = false,
        });
    }

    /// <summary>Shown if there are no missions.</summary>
    public Label ComebackText { get; }

    /// <summary>The mark on the page's tab.</summary>
    public NewsMark ExclamationMark { get; } = new() { Anchor = Anchor.TopRight, X = -14 };

    /// <summary>The height of the whole list.</summary>
    public float NeededHeight => ComebackText.Shown ? HeightWhenEmpty : m_Rows.Size.Y;

    /// <summary>The time until the next missions; null for missions that stay.</summary>
    public virtual TimeSpan? TimeLeft => null;

    /// <summary>Whether little time is left for these missions.</summary>
    public virtual bool IsUrgent => false;

    /// <summary>The remaining time as text; empty while the next missions are being loaded.</summary>
    public string Countdown => TimeLeft is { TotalSeconds: >= 1 } left ? Tell(left) : "";

    /// <summary>The first row whose reward can be claimed.</summary>
    public QuestItem? FirstClaimable => m_Items.Values.Where(row => row.IsClaimable).MaxBy(row => row.Y);

    protected abstract string Group { get; }

    /// <summary>Updates the rows with the present missions.</summary>
    public void UpdatePanel()
    {
        var missions = Order(MissionManager.Instance.GetDisplayableMissions().Where(mission => mission.GetKey().MissionGroup == Group)).ToList();
        foreach (var key in m_Items.Keys.Except(missions.Select(mission => mission.GetKey())).ToList())
        {
            m_Items.Remove(key, out var row);
            row!.Destroy();
        }

        var y = 0f;
        foreach (var mission in missions)
        {
            if (!m_Items.TryGetValue(mission.GetKey(), out var row)) m_Items[mission.GetKey()] = row = AddRow(mission, y);
            row.UpdatePanel(mission);
            row.MoveTo(y);
            y += row.Size.Y;
        }

        m_Rows.Size = new Vector2(MissionPanel.OpenWidth, y);
        ComebackText.Shown = missions.Count == 0;
        ComebackText.Text = !OnlineServicePF.IsLoggedIn() ? OnlineServicePF.LoginHindranceText
            : MissionManager.Instance.DailiesAcquiredTime == 0 ? Localization.Localize("ID_Loading") + "..."
            : Localization.Localize("ID_MissionsComeback");
        UpdateExclamation();
    }

    public void OpenPanel()
    {
        Shown = true;
        // A page that was scrolled before begins with its rewards again.
        ScrollTo(Vector2.Zero, 0);
        UpdateExclamation();
    }

    public void ClosePanel()
    {
        Shown = false;
        UpdateExclamation();
    }

    protected virtual string Tell(TimeSpan left) => "";

    /// <summary>Sorts completed missions to the end.</summary>
    protected virtual IEnumerable<IMission> Order(IEnumerable<IMission> missions) => missions
        .OrderBy(mission => mission.Order)
        .ThenBy(mission => mission switch
        {
            { IsCompleted: true, CanRestartWithRewardedAd: true } => 0,
            { CanCompleteLevel: true } => 1,
            { IsCompleted: false } => 2,
            _ => 3,
        })
        .ThenBy(mission => mission.GetKey().Id);

    private void UpdateExclamation() => ExclamationMark.Beat(!Shown && FirstClaimable != null);

    private QuestItem AddRow(IMission mission, float y) =>
        m_Rows.Add(new QuestItem(mission) { Y = -y, OnClaimed = OnClaimed });

    /// <summary>The row may be gone by now, as that of a mission of the day before.</summary>
    private void OnClaimed()
    {
        if (!Alive) return;
        UpdatePanel();
        IngarageUI.Instance?.MissionPanel.LeadOn();
        // Another row has moved to this place, and a quick second press must not hit it.
        HastyPresses.Ignore();
    }
}

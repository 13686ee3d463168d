using Duneshift.Game.Progression;

namespace Duneshift.Game.Garage;

/// <summary>Short forwards that lead from a mission to where it can be done.</summary>
public sealed partial class IngarageUI
{
    private readonly MissionNews m_MissionNews;
    private readonly MissionShortcuts m_MissionShortcuts;

    /// <summary>Whether the game can lead the player to where the mission can be completed, or has a tip.</summary>
    public bool KnowsWayTo(MissionGoToInfo goal) => m_MissionShortcuts.Knows(goal);

    /// <inheritdoc cref="MissionShortcuts.HasOnlyTip"/>
    public bool HasOnlyTipFor(MissionGoToInfo goal) => m_MissionShortcuts.HasOnlyTip(goal);

    /// <summary>Leads the player there, or shows a tip.</summary>
    public void GoMissionAction(MissionGoToInfo goal) => m_MissionShortcuts.Go(goal);
}

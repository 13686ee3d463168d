using Duneshift.Game.Progression;

namespace Duneshift.Game.Garage;

/// <summary>Short forwards that lead from a mission to where it can be done.</summary>
public sealed partial class IngarageUI
{
    private readonly MissionNews m_MissionNews;
    private readonly MissionShortcuts m_MissionShortcuts;

    /// <summary>Whether there is a way to where the mission can be done.</summary>
    public bool KnowsWayTo(MissionGoToInfo goal) => m_MissionShortcuts.Knows(goal);

    /// <summary>Takes the player there, or says what helps.</summary>
    public void GoMissionAction(MissionGoToInfo goal) => m_MissionShortcuts.Go(goal);
}

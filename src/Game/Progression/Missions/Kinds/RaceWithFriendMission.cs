/*
 * Completes when the career's count of friend matches exceeds the value last seen, checked on
 * loading and after races.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Race against a friend.</summary>
public sealed class RaceWithFriendMission : MissionLevel
{
    /// <summary>
    /// Read at construction, so matches already counted by then don't complete the level.
    /// </summary>
    private int m_Before = OnlineServicePF.CareerFriendMatchCount;

    public override void OnMissionLoaded() => Check();

    public override void OnFriendRaceFinished() => Check();

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) => Check();

    private void Check()
    {
        if (OnlineServicePF.CareerFriendMatchCount > m_Before) Complete();
        m_Before = OnlineServicePF.CareerFriendMatchCount;
    }
}

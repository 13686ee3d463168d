/*
 * Completes on the event of a new friend, or on loading if there already is one.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Have a friend.</summary>
public sealed class AddFriendMission : MissionLevel
{
    public override void OnFriendAdded() => Complete();

    public override void OnMissionLoaded()
    {
        if (OnlineServicePF.FriendCount > 0) Complete();
    }
}

using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Duneshift.Game.Online;
using Duneshift.Game.Social;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>
/// Races of friends, who meet in a room that one of them has named: by a link that anybody may open, or by a challenge to one of
/// them.
/// </summary>
internal sealed class FriendRaces(IngarageUI ui)
{
    private const float SecondsBeforeWayBack = 0.3f;

    /// <summary>How long a simulated friend takes to refuse.</summary>
    private const int SecondsToRefuse = 3;

    /// <summary>A friend sees the banner for some seconds, and may still have to come home.</summary>
    private const int SecondsToAnswer = 20;

    /// <summary>The host of the room is there already or has given up, so waiting longer is pointless.</summary>
    private const int SecondsToMeetHost = 15;

    private string m_ChallengedFriendId = "";

    /// <summary>The way to the friend whom the player wants to join. The last wish counts.</summary>
    private Routine? m_Joining;

    private DelayedCall? m_Answer;

    /// <summary>The last challenge that the player received: the friend, the room and the time.</summary>
    private (string Friend, string Room, double Time) m_LastCall = ("", "", double.NegativeInfinity);

    /// <summary>The last challenge that was withdrawn, and why. Its desktop notification may still be there to click.</summary>
    private (string Room, string Reason) m_TakenBack = ("", "");

    static FriendRaces() => HostReset.Register(() => SentGuid = "");

    /// <summary>The room of the last race to which this player invited somebody.</summary>
    public static string SentGuid { get; private set; } = "";

    private static DeepLinkManager Links => DeepLinkManager.Instance;

    /// <summary>Whether the player is waiting for an invited friend.</summary>
    private bool IsWaiting => m_ChallengedFriendId.Length > 0 && MultiplayerManager.Opponent == null;

    public void SendInvitation()
    {
        if (CanInvite()) ui.Prompts.Introduce(() => Open(RaceKind.LinkDuel, isJoining: false));
    }

    public void SendChallenge(string friendId) => ui.Prompts.Introduce(() =>
    {
        m_ChallengedFriendId = friendId;
        Open(RaceKind.FriendDuel, isJoining: false);
    });

    /// <summary>False if the game has no server, since then nobody else could open a link.</summary>
    public bool CanInvite()
    {
        if (Network.Server != null) return true;
        ui.ShowMessage(Localization.Localize("ID_Invite"), Localization.Localize("ID_InviteNeedsServer").Fill(PlayCommand.Text));
        return false;
    }

    /// <summary>Called when the loading screen is open. Sends an invitation, unless the player is accepting one.</summary>
    public void Create()
    {
        if (ui.LoadingPanel.LoadingFriendsRace) return;
        if (RaceContext.Kind == RaceKind.LinkDuel) CreateFriendRaceFromLink();
        else CreateFriendRaceFromChallenge();
    }

    /// <summary>Called when the loading screen was closed.</summary>
    public void Leave()
    {
        m_Answer?.Cancel();
        // Tell the friend, who would otherwise come to an empty room.
        if (IsWaiting && MultiplayerManager.RequestedRoomName is { Length: > 0 } room) OnlineServicePF.RefuseChallenge(m_ChallengedFriendId, room);
        m_ChallengedFriendId = "";
        m_Joining?.Stop();
    }

    public void HandleInviteJoinFromChallenge(string gameId, string region, string cluster)
    {
        if (gameId == m_TakenBack.Room)
        {
            ui.ShowMessage(Localization.Localize("ID_Online1on1"), m_TakenBack.Reason);
            return;
        }

        Analytics.Instance.SendInvitationType(MultiplayerInvitation.ChallengeAccepted);
        // The friend has no time for a question: after a call they only wait some seconds.
        JoinOnceReady(() => Join(RaceKind.FriendDuel, gameId, region, cluster));
    }

    /// <summary>Joins the player who sent the link, if the stake suits this one: nobody can go back once both are there.</summary>
    public void HandleInviteJoinFromLink()
    {
        Analytics.Instance.SendInvitationType(MultiplayerInvitation.Accepted);
        var (room, region, cluster) = (Links.JoinId, Links.Region, Links.Cluster);
        // Otherwise it would pull the player into that race again later, perhaps after another one.
        Links.ResetJoinMatchValues();
        JoinOnceReady(() => ui.Prompts.Introduce(() => AskToFollow(() => Join(RaceKind.LinkDuel, room, region, cluster))));
    }

    /// <summary>Handles a friend's challenge.</summary>
    /// <returns>True if the player is waiting for the same friend, so that no question is needed.</returns>
    public bool MeetHalfway(string friend, string room)
    {
        m_LastCall = (friend, room, Clock.Real);
        if (!IsWaiting || friend != m_ChallengedFriendId) return false;
        GoHalfway();
        return true;
    }

    /// <summary>Tells a friend who calls that the player doesn't come.</summary>
    public void Refuse(string friend, string room)
    {
        ForgetCall(room);
        OnlineServicePF.RefuseChallenge(friend, room);
    }

    /// <summary>Called when the invited friend has refused.</summary>
    public void TakeRefusal(string room, string reason)
    {
        if (!IsWaitingIn(room))
        {
            m_TakenBack = (room, reason);
            ForgetCall(room);
            return;
        }

        ui.Screens.GoBackFrom(GarageScreen.Loading);
        ui.ShowMessage(Localization.Localize("ID_Online1on1"), reason);
    }

    /// <summary>Reports how the two players met.</summary>
    public static void ReportEntering()
    {
        if (MultiplayerManager.RequestedRoomName.Length == 0) return;
        var isMine = MultiplayerManager.RequestedRoomName == SentGuid;
        if (RaceContext.Kind == RaceKind.LinkDuel)
            Analytics.Instance.SendInvitationType(isMine ? MultiplayerInvitation.SentEntering : MultiplayerInvitation.AcceptedEntering);
        else if (RaceContext.Kind == RaceKind.FriendDuel)
            Analytics.Instance.SendInvitationType(isMine ? MultiplayerInvitation.SentChallengeEntering : MultiplayerInvitation.AcceptedChallengeEntering);
    }

    private void AskToFollow(Action follow)
    {
        // The friend waits, and the question about an earlier link has had its time.
        ui.Screens.CloseAllModals();
        ui.CloseWindows();
        if (MultiplayerManager.FriendsStake is not (> 0 and var stake))
        {
            follow();
            return;
        }

        ui.ShowMessage(Localization.Localize("ID_RaceByLink"), Utility.AskPrice("ID_JoinRaceAsk", stake, inDiamonds: false), isYes =>
        {
            if (isYes) follow();
        }, question: true);
    }

    /// <summary>Whoever calls back must not look for the friend in a room that the friend has left.</summary>
    private void ForgetCall(string room)
    {
        if (room == m_LastCall.Room) m_LastCall.Time = double.NegativeInfinity;
    }

    private bool IsWaitingIn(string room) =>
        (IsWaiting && room == SentGuid) || (MultiplayerManager.Match is { Opponent: null } match && room == match.RoomName);

    private void Open(RaceKind kind, bool isJoining)
    {
        // Both sides have to be in the same one.
        var chosenRoom = MultiplayerManager.SelectedRoom;
        MultiplayerManager.SelectedRoom = 0;
        if (MultiplayerManager.Stake is var stake && OnlineServicePF.Coins < stake)
        {
            (m_ChallengedFriendId, MultiplayerManager.SelectedRoom) = ("", chosenRoom);
            ui.NotEnoughVirtualCurrencyOffer(diamond: false, stake);
            return;
        }

        RaceContext.Choose(kind);
        ui.LoadingPanel.LoadingFriendsRace = isJoining;
        ui.ChangeScreen(GarageScreen.Loading, ScreenTransition.Push);
    }

    private void CreateFriendRaceFromLink()
    {
        var (room, region, cluster) = (Guid.NewGuid().ToString(), Registry.MultiplayerBestRegion, Registry.MultiplayerCluster);
        ui.SharePanel.Share("ID_RaceByLink", "ID_SendLinkToFriend", DeepLinkManager.WriteRaceLink(room, region, cluster), isShared =>
        {
            // It closes as well when the player is led elsewhere.
            if (!ui.LoadingPanel.Shown) return;
            if (isShared)
            {
                SentGuid = room;
                Analytics.Instance.SendInvitationType(MultiplayerInvitation.TriedSending);
                MultiplayerManager.SetupOrJoinFriendGame(room, region, cluster);
                return;
            }

            m_Answer = Timers.AfterReal(SecondsBeforeWayBack, () => ui.Screens.GoBackFrom(GarageScreen.Loading), ui);
        });
    }

    private void CreateFriendRaceFromChallenge()
    {
        if (m_ChallengedFriendId.Length == 0)
        {
            Log.Error("Nobody was challenged.");
            return;
        }

        var (friend, region, cluster) = (m_ChallengedFriendId, Registry.MultiplayerBestRegion, Registry.MultiplayerCluster);
        SentGuid = Guid.NewGuid().ToString();
        ui.LoadingPanel.SetOpponentInfo(matchedWithOpponent: false, friend);
        Analytics.Instance.SendInvitationType(MultiplayerInvitation.SentChallenge);
        Call(friend, SentGuid, region, cluster);
        // Without a server only the services' own players can be called, and these answer at once.
        WaitForAnswer(Network.Server == null ? SecondsToRefuse : SecondsToAnswer, () => GiveUp(friend));
        if (Network.Server == null) return;
        MultiplayerManager.SetupOrJoinFriendGame(SentGuid, region, cluster);
        if (m_LastCall.Friend == friend && Clock.Real - m_LastCall.Time < NotifPanel.SecondsOfCall) GoHalfway();
    }

    /// <summary>Sends the challenge, and repeats it until it is known to have arrived.</summary>
    private void Call(string friend, string room, string region, string cluster) =>
        OnlineServicePF.SendChallenge(friend, room, region, cluster, seconds =>
        {
            // The player may have gone back meanwhile.
            if (IsWaitingIn(room)) AwaitBot(friend, seconds);
        }, () => Timers.AfterReal(OnlineServicePF.SecondsBetweenTries, () =>
        {
            if (IsWaitingIn(room)) Call(friend, room, region, cluster);
        }, ui));

    /// <summary>If two friends invite each other, both choose the same one of their rooms by comparing the names.</summary>
    private void GoHalfway()
    {
        if (string.CompareOrdinal(m_LastCall.Room, SentGuid) < 0)
            MultiplayerManager.SetupOrJoinFriendGame(m_LastCall.Room, "", "", SecondsToMeetHost);
    }

    /// <summary>Waits for one of the services' own players, or gives up if there is none.</summary>
    private void AwaitBot(string friend, int? seconds)
    {
        if (seconds is { } delay) WaitForAnswer(delay, () => MultiplayerManager.FindBot(force: true, null, friend));
        else WaitForAnswer(SecondsToRefuse, () => GiveUp(friend));
    }

    private void WaitForAnswer(int seconds, Action then)
    {
        m_Answer?.Cancel();
        m_Answer = Timers.AfterReal(seconds, then, ui);
    }

    private void GiveUp(string friend)
    {
        var name = OnlineServicePF.GetFriend(friend)?.DisplayName ?? default;
        // Don't say that the friend has no time if the challenge may never have arrived.
        TakeRefusal(SentGuid, OnlineServicePF.IsLoggedIn() && MultiplayerManager.Hindrance == null
            ? Localization.Localize("ID_FriendHasNoTime").Fill(name)
            : Localization.Localize(MultiplayerManager.Hindrance ?? "ID_NobodyToRace"));
    }

    /// <summary>Joins a friend as soon as it is known what the player has.</summary>
    private void JoinOnceReady(Action join)
    {
        // Who has just deleted their account can only quit.
        if (OnlineServicePF.PlayerAccountJustDeleted) return;
        m_Joining?.Stop();
        m_Joining = ui.StartRoutine(Await());

        IEnumerator<Wait?> Await()
        {
            var limit = Clock.Real + SecondsToMeetHost;
            while (!OnlineServicePF.IsWelcomeDataReceived && !ui.IsRaceSettled && Clock.Real < limit) yield return null;
            if (OnlineServicePF.IsWelcomeDataReceived && !ui.IsRaceSettled)
            {
                join();
                yield break;
            }

            if (!ui.IsRaceSettled) ui.ShowMessage(Localization.Localize("ID_Online1on1"), Localization.Localize(MultiplayerManager.Hindrance ?? "ID_NobodyToRace"));
        }
    }

    private void Join(RaceKind kind, string room, string region, string cluster)
    {
        ui.Screens.CloseAllModals();
        if (ui.GarageScreen == GarageScreen.Loading) ui.Screens.GoBackFrom(GarageScreen.Loading);
        Open(kind, isJoining: true);
        var caller = room == m_LastCall.Room ? m_LastCall.Friend : "";
        if (ui.GarageScreen == GarageScreen.Loading)
        {
            if (caller.Length > 0) ui.LoadingPanel.SetOpponentInfo(matchedWithOpponent: false, caller);
            MultiplayerManager.SetupOrJoinFriendGame(room, region, cluster, SecondsToMeetHost);
        }
        // The player can't afford the stake.
        else if (caller.Length > 0) OnlineServicePF.RefuseChallenge(caller, room);
    }
}

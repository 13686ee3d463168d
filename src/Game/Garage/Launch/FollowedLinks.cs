using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Social;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>Handles the links that friends send: to a race, a friend request, or the server on which they play.</summary>
internal sealed class FollowedLinks(IngarageUI ui, FriendRaces races)
{
    private const float SecondsToArrive = 2;

    /// <summary>The way to each server that was asked about. A newer link to it may lead to another race than the first.</summary>
    private readonly Dictionary<Uri, Action> m_Joins = [];

    private bool m_IsAddingFriend;

    private static DeepLinkManager Links => DeepLinkManager.Instance;

    /// <summary>Follows links from now on, including one that arrived before the garage opened.</summary>
    public void Start()
    {
        Links.LinkActivated += OnDeepLinkActivated;
        // A friend who waits in a race is joined at once, as after a call. A question has to wait for the garage and everything
        // that opens with it, since beneath those it wouldn't get the focus.
        if (Links is { OtherServer: null, JoinId.Length: > 0 }) races.HandleInviteJoinFromLink();
        else Timers.AfterReal(SecondsToArrive, OnDeepLinkActivated, ui);
    }

    public void Stop() => Links.LinkActivated -= OnDeepLinkActivated;

    private void OnDeepLinkActivated() => AdManager.Instance.AfterVideo(ui, Follow);

    private void Follow()
    {
        if (Links is { OtherServer: null, JoinId: "" })
        {
            if (Links.FriendInviterId.Length > 0) HandleFriendLink();
        }
        // A race that is about to begin can't be stopped here, but left as soon as it is there.
        else if (ui.IsRaceSettled) OnlineServicePF.WaitForValue(() => !ui.Alive || !ui.IsRaceSettled, Links.Repeat);
        else if (Links.OtherServer is { } server) AskToJoin(server);
        else races.HandleInviteJoinFromLink();
    }

    /// <summary>A link must not move the player to a stranger's server without asking.</summary>
    private void AskToJoin(Uri server)
    {
        m_Joins[server] = Links.TakeOtherServer();
        if (Network.IsKnown(server))
        {
            m_Joins[server]();
            return;
        }

        var question = Localization.Localize("ID_JoinServerAsk").Fill(RichText.Escape(server.Authority));
        // A second click on the link doesn't ask again.
        if (ui.ApprovePanel.IsOpen && ui.ApprovePanel.InfoText.Text == question) return;
        ui.ShowMessage(Localization.Localize("ID_OtherServer"), question, isYes =>
        {
            if (isYes) m_Joins[server]();
        }, question: true);
    }

    private void HandleFriendLink()
    {
        if (m_IsAddingFriend) return;
        m_IsAddingFriend = true;
        ui.StartRoutine(Await());

        IEnumerator<Wait?> Await()
        {
            while (!OnlineServicePF.IsLoggedIn()) yield return null;
            m_IsAddingFriend = false;
            var (inviter, invitation) = (Links.FriendInviterId, Links.FriendInvitationId);
            Links.ResetFriendInviteValues();
            if (inviter == OnlineServicePF.PlayFabId)
            {
                // The player has tried their own link: tell what it is for.
                Tell("ID_Invite", "ID_InviteText");
                yield break;
            }

            OnlineServicePF.AddFriendFromLink(inviter, invitation, isAdded =>
            {
                OnlineServicePF.RefreshFriends();
                var isFriend = isAdded || OnlineServicePF.GetFriend(inviter) != null;
                Tell(isFriend ? "ID_Success" : "ID_Invite", isFriend ? "ID_AddedFriendList" : "ID_InviteUsed");
            }, () => Tell("ID_Invite", "ID_FriendListFull"));
        }

        void Tell(string title, string text)
        {
            if (ui.Alive) ui.ShowMessage(Localization.Localize(title), Localization.Localize(text));
        }
    }
}

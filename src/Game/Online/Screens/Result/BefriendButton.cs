using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>A button that sends the opponent a friend request.</summary>
public sealed class BefriendButton : Button
{
    private bool m_IsRequestTold;

    public BefriendButton() => Icon = Icons.Befriend;

    /// <summary>Hidden if the two are friends already.</summary>
    public void Offer()
    {
        Shown = MultiplayerManager.Opponent is { Id.Length: > 0 } opponent && OnlineServicePF.GetFriend(opponent.Id) == null;
        TellRequest();
    }

    protected override void OnEnabled() => OnlineServicePF.InboxUpdated += TellRequest;

    protected override void OnDisabled() => OnlineServicePF.InboxUpdated -= TellRequest;

    protected override void OnUsed()
    {
        if (MultiplayerManager.Opponent is not { Id.Length: > 0 } opponent) return;
        SoundManager.Instance.PlayButtonClick();
        (Usable, Icon) = (false, Icons.Check);
        OnlineServicePF.SendFriendRequest(opponent.Id, isFriend => Tell(isFriend ? "ID_AddedFriendList" : "ID_FriendRequestSent"), reason =>
        {
            (Usable, Icon) = (true, Icons.Befriend);
            Tell(reason);
        });
    }

    /// <summary>Tells the player that the opponent has asked first: then a press makes them friends at once.</summary>
    private void TellRequest()
    {
        if (m_IsRequestTold || !Shown || !Usable || MultiplayerManager.Opponent is not { } opponent) return;
        var requests = OnlineServicePF.InboxMessages.Where(letter => letter.Type == InboxMessage.MessageType.FriendRequest);
        if (requests.FirstOrDefault(letter => letter.FromId == opponent.Id) is not { } request) return;
        m_IsRequestTold = true;
        IngameUI.Instance!.ShowSystemMessage(Localization.Localize("ID_WantsToBeFriendWithYou").Fill(request.Name));
    }

    private void Tell(string outcome)
    {
        if (Alive) IngameUI.Instance!.ShowSystemMessage(Localization.Localize(outcome));
    }
}

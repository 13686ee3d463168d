using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>A button that sends the opponent a friend request.</summary>
public sealed class BefriendButton : Button
{
    public BefriendButton() => Icon = Icons.Befriend;

    /// <summary>Hidden if the two are friends already.</summary>
    public void Offer() =>
        Shown = MultiplayerManager.Opponent is { Id.Length: > 0 } opponent && OnlineServicePF.GetFriend(opponent.Id) == null;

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

    private void Tell(string outcome)
    {
        if (Alive) IngameUI.Instance!.ShowSystemMessage(Localization.Localize(outcome));
    }
}

using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Opens friends and inbox. It shows how many friends are online, and pulses when there are more than before.</summary>
public sealed class SocialButton : IconButton
{
    private int m_LastKnownOnlineFriendCount;

    public SocialButton()
    {
        (Icon, OnClick) = (Icons.Friends, OnPressed);
        Children = [OnlineFriendCount = new CountMark { Anchor = Anchor.BottomRight, Position = new Vector2(-6, 6) }];
    }

    public CountMark OnlineFriendCount { get; }

    protected override void OnEnabled()
    {
        OnlineServicePF.FriendsUpdated += CheckFriendExclamation;
        OnlineServicePF.InboxUpdated += MarkInbox;
        CheckFriendExclamation();
        MarkInbox();
    }

    protected override void OnDisabled()
    {
        OnlineServicePF.FriendsUpdated -= CheckFriendExclamation;
        OnlineServicePF.InboxUpdated -= MarkInbox;
        base.OnDisabled();
    }

    private void CheckFriendExclamation()
    {
        var count = OnlineServicePF.GetOnlineCount();
        OnlineFriendCount.Show(count, beats: count > m_LastKnownOnlineFriendCount);
        m_LastKnownOnlineFriendCount = Math.Max(count, m_LastKnownOnlineFriendCount);
    }

    private void MarkInbox() => HasNews = OnlineServicePF.InboxMessages.Count > 0;

    private void OnPressed()
    {
        IngarageUI.Instance!.ChangeScreen(GarageScreen.Social, ScreenTransition.Push);
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendTappedEvent("friends");
    }
}

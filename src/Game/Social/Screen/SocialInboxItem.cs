using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Social;

/// <summary>A row for a friend's gift or a friend request.</summary>
public sealed class SocialInboxItem : SocialRow
{
    private const float PatientSeconds = 10;

    private readonly Label m_Name;
    private readonly Label m_InfoText;
    private readonly Label m_Amount;
    private readonly Spinner m_Waiting;
    private InboxMessage? m_InboxItem;

    public SocialInboxItem()
    {
        Add(m_Name = CreateLine(15, 900, isName: true));
        Add(m_InfoText = CreateLine(-18, 900, isName: false));
        Add(m_Amount = new Label
        {
            Dock = Anchor.Right, X = -262, Size = new Vector2(220, 50), FontSize = TextSize.Balance, Weight = FontWeight.ExtraBold, Leans = true,
            Align = TextAlign.Right, Color = Palette.Gold,
        });
        Add(YesButton = CreateButton(192, 160, Icons.Check, () => Answer(true)));
        Add(NoButton = CreateButton(20, 160, Icons.Close, () => Answer(false)));
        Add(ClaimButton = CreateButton(20, 222, Icons.Gift, OnClaimPressed));
        ClaimButton.Add(m_Waiting = new Spinner { Shown = false });
        (YesButton.IconColor, NoButton.IconColor) = (Palette.Green, Palette.Red);
    }

    public Button YesButton { get; }

    public Button NoButton { get; }

    public Button ClaimButton { get; }

    public InboxMessage? Message => m_InboxItem;

    public void UpdateSocialInboxItemData(InboxMessage item, int order)
    {
        var isGift = item.Type == InboxMessage.MessageType.Gift;
        // Other news, such as a friend who comes online, don't answer it.
        var isWaiting = m_Waiting.Shown && m_InboxItem == item;
        // A gift that arrives moves the requests down.
        var wasToAnswerAnother = (YesButton.IsPointedAt || NoButton.IsPointedAt) && m_InboxItem?.FromId != item.FromId;
        // Who claims gift after gift, or clicks twice, must not answer the request that follows under the mouse.
        if (!isGift && !isWaiting && (m_Waiting.Shown || wasToAnswerAnother))
        {
            if (Focus.Current == ClaimButton) Focus.Set(this);
            HastyPresses.Ignore();
        }

        m_InboxItem = item;
        ShowOrder(order);
        YesButton.Shown = NoButton.Shown = !isGift;
        ClaimButton.Shown = m_Amount.Shown = isGift;
        m_Name.Text = $"{item.Name}";
        m_InfoText.Text = isGift
            ? Localization.Localize("ID_SendYouAmountGift").Fill(OnlineServicePF.FriendGiftAmount)
            : Localization.Localize("ID_WantsToBeFriend");
        m_Amount.Text = $"{TextPictures.Coin} +{OnlineServicePF.FriendGiftAmount}";
        YesButton.Text = Localization.Localize("ID_Yes", GuiLocalize.CaseType.AllUpper);
        NoButton.Text = Localization.Localize("ID_No", GuiLocalize.CaseType.AllUpper);
        ProfilePic.Show(item.AvatarUrl);
        SetBusy(isWaiting);
    }

    protected override void OnUsed()
    {
        if (m_InboxItem is not { } item) return;
        SoundManager.Instance.PlayButtonClick();
        IngarageUI.Instance!.OpenOtherProfile(item.FromId);
        Analytics.Instance.SendTappedEvent("profile", "friend_inbox_other");
    }

    /// <summary>
    /// Disables the row until the inbox is updated. Without an answer the player is told the reason, and may try again.
    /// </summary>
    private void Await(InboxMessage item)
    {
        SetBusy(true);
        Timers.AfterReal(PatientSeconds, () =>
        {
            if (m_InboxItem != item || !m_Waiting.Shown) return;
            SetBusy(false);
            if (Shown) IngarageUI.Instance?.Tell(BackendClient.Hindrance);
        }, this);
    }

    private void SetBusy(bool isBusy)
    {
        YesButton.Usable = NoButton.Usable = ClaimButton.Usable = !isBusy;
        m_Waiting.Shown = isBusy;
        ClaimButton.Icon = isBusy ? null : Icons.Gift;
        ClaimButton.Text = isBusy ? "" : Localization.Localize("ID_Claim", GuiLocalize.CaseType.AllUpper);
    }

    private void OnClaimPressed()
    {
        if (m_InboxItem is not { } item) return;
        SoundManager.Instance.PlayButtonClick();
        var from = m_Waiting.CanvasPosition;
        Await(item);
        OnlineServicePF.ClaimGiftFromFriend(
            item.Id, () => IngarageUI.Instance?.Animate(AnimationCurrencyType.Cash, from, OnlineServicePF.FriendGiftAmount));
    }

    private void Answer(bool isYes)
    {
        if (m_InboxItem is not { } item) return;
        SoundManager.Instance.PlayButtonClick();
        Await(item);
        OnlineServicePF.HandleFriendRequest(item.FromId, isYes, callIfRefused: () =>
        {
            if (Alive && m_InboxItem == item) SetBusy(false);
            IngarageUI.Instance?.Tell(OnlineServicePF.IsLoggedIn() ? "ID_FriendListFull" : BackendClient.Hindrance);
        });
    }
}

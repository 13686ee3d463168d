using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Social;

/// <summary>A row for a friend, or for the player among their friends.</summary>
public sealed class FriendUserItem : SocialRow
{
    private const float FlagWidth = 46;
    private const float MenuSeconds = 0.2f;
    private const float SecondsBetweenChallenges = 10;

    private readonly Label m_Name;
    private readonly Label m_OnlineText;
    private readonly Label m_PointsText;
    private readonly Image m_Flag;
    private readonly Element m_PlayerMark;
    private readonly Element m_ContextRect;
    private readonly Spinner m_ChallengeWaiting;
    private Friend? m_FriendItem;
    private bool m_ContextOpen;
    private double m_LastLook;

    public FriendUserItem()
    {
        Add(m_PlayerMark = new LeaningStroke { Dock = Anchor.Left, X = 2, Size = new Vector2(16, 40) });
        Add(m_Flag = new Image { Dock = Anchor.Left, Position = new Vector2(NameX, 15), Size = new Vector2(36, 24), Radius = 3, Covers = true });
        Add(m_Name = CreateLine(15, 620, isName: true));
        Add(m_OnlineText = CreateLine(-18, 620, isName: false));
        Add(m_PointsText = new Label
        {
            Dock = Anchor.Right, X = -570, Size = new Vector2(260, 50), FontSize = TextSize.Balance, Weight = FontWeight.ExtraBold, Leans = true,
            Align = TextAlign.Right, GroupsDigits = true,
        });
        Add(ChallengeButton = CreateButton(290, 240, Icons.Flag, OnChallengePressed));
        ChallengeButton.Add(m_ChallengeWaiting = new Spinner());
        Add(GiftButton = CreateButton(100, 180, Icons.Gift, OnGiftPressed));
        Add(m_ContextRect = new Element
        {
            Dock = Anchor.Right, X = -100, Size = new Vector2(430, 68), Shown = false,
            Children =
            [
                new Plate { Anchor = Anchor.Fill, Color = new Color(46, 46, 49), CastsShadow = true },
                ContextRemoveButton = new DangerButton { Anchor = Anchor.Fill, Icon = Icons.Bin, OnClick = OnContextRemovePressed }
                    .Localized("ID_Remove", GuiLocalize.CaseType.AllUpper),
            ],
        });
        Add(MoreButton = new IconButton
        {
            Dock = Anchor.Right, X = -16, Size = new Vector2(Measure.Target), HasGlass = false, Icon = Icons.More, Color = Palette.Paper,
            OnClick = OnMorePressed,
        });
    }

    public Button ChallengeButton { get; }

    public Button GiftButton { get; }

    public IconButton MoreButton { get; }

    public Pressable ContextRemoveButton { get; }

    public Friend? Friend => m_FriendItem;

    private bool GiftAvailable
    {
        set => (GiftButton.Usable, GiftButton.Icon) = (value, value ? Icons.Gift : null);
    }

    private bool ChallengeAvailable
    {
        set
        {
            (ChallengeButton.Usable, m_ChallengeWaiting.Shown, ChallengeButton.Icon) = (value, !value, value ? Icons.Flag : null);
            ChallengeButton.Text = value ? Localization.Localize("ID_Race", GuiLocalize.CaseType.AllUpper) : "";
        }
    }

    private bool ContextOpen
    {
        set
        {
            m_ContextOpen = value;
            Tweening.Kill(m_ContextRect);
            if (value) m_ContextRect.Shown = true;
            m_ContextRect.ScaleTo(value ? 1 : 0, MenuSeconds).With(Ease.OutCubic).OnCompleted(() => m_ContextRect.Shown = value);
        }
    }

    /// <summary>The text and its color for when somebody was last online. Without a connection nobody is known to be online now.</summary>
    public static (string Text, Color Color) DescribeSeen(int secondsAgo, bool isMe)
    {
        var span = TimeSpan.FromSeconds(secondsAgo);
        return span switch
        {
            _ when BackendClient.IsReachable && (isMe || span.TotalMinutes < 5) => (Localization.Localize("ID_OnlineNow"), new Color(145, 249, 90)),
            _ when isMe || span.TotalDays >= 5 => (Localization.Localize("ID_Offline"), new Color(154, 154, 154)),
            { TotalMinutes: < 60 } => (Say("ID_OnlineMinutesAgo", Math.Max(1, span.Minutes)), new Color(249, 209, 62)),
            { TotalHours: < 4 } => (Say("ID_OnlineHoursAgo", span.Hours), new Color(249, 209, 62)),
            { TotalDays: < 1 } => (Say("ID_OfflineHours", span.Hours), new Color(154, 154, 154)),
            _ => (Say("ID_OfflineDays", span.Days), new Color(154, 154, 154)),
        };

        static string Say(string key, int number) => Localization.Localize(key).Fill(number);
    }

    public void UpdateFriendData(Friend item, int order)
    {
        if (m_FriendItem != item)
        {
            // Who was about to press something in this row meant the friend who was here before.
            if (m_ContextOpen || ChallengeButton.IsPointedAt || GiftButton.IsPointedAt || MoreButton.IsPointedAt) HastyPresses.Ignore();
            CloseMenu();
        }

        m_FriendItem = item;
        ShowOrder(order);
        // The list may still have older values than the player's own.
        var (name, avatar, country) = item.IsMe
            ? (OnlineServicePF.OwnName, OnlineServicePF.AvatarURL, OnlineServicePF.CountryUnCode)
            : (item.DisplayName, item.AvatarUrl, item.CountryUn);
        m_Name.Text = $"{name}";
        m_PointsText.Text = $"{item.BestScore}";
        var (text, color) = DescribeSeen(item.LastSeenSecondsAgo, item.IsMe);
        m_OnlineText.Text = text;
        m_OnlineText.Color = Order.Color = ProfilePic.FrameColor = color;
        m_PlayerMark.Shown = item.IsMe;
        ChallengeButton.Shown = GiftButton.Shown = MoreButton.Shown = !item.IsMe;
        ProfilePic.Show(avatar);
        m_Flag.Texture = CountryManager.Instance.GetFlag(country);
        m_Flag.Shown = m_Flag.Texture != null;
        m_Name.X = NameX + (m_Flag.Shown ? FlagWidth : 0);
        UpdateGiftButton();
        ChallengeAvailable = true;
    }

    protected override void OnFrame()
    {
        if (Clock.Real - m_LastLook < 1) return;
        m_LastLook = Clock.Real;
        UpdateGiftButton();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        CloseMenu();
    }

    protected override void OnUsed()
    {
        if (m_FriendItem is not { } friend) return;
        SoundManager.Instance.PlayButtonClick();
        if (friend.IsMe) IngarageUI.Instance!.OpenProfile();
        else IngarageUI.Instance!.OpenOtherProfile(friend.Id);
        Analytics.Instance.SendTappedEvent("profile", friend.IsMe ? "friend_own" : "friend_other");
    }

    private void CloseMenu()
    {
        Tweening.Kill(m_ContextRect);
        (m_ContextOpen, m_ContextRect.Shown, m_ContextRect.Scale) = (false, false, Vector2.Zero);
    }

    private void UpdateGiftButton()
    {
        if (m_FriendItem is not { } friend) return;
        var countdown = OnlineServicePF.GetSentGiftCountdown(friend.Id);
        GiftAvailable = countdown == 0 && !OnlineServicePF.IsGiftOnTheWay(friend.Id);
        GiftButton.Text = countdown == 0 ? "" : Utility.FormatTime_hhmmss(countdown);
    }

    private void OnGiftPressed()
    {
        if (m_FriendItem is not { } friend) return;
        SoundManager.Instance.PlayButtonClick();
        // Disable the button until the answer says when the next gift is possible.
        OnlineServicePF.SendGiftToFriend(friend.Id, () => IngarageUI.Instance?.Tell("ID_GiftRefused"));
        UpdateGiftButton();
        IngarageUI.Instance!.TellHindrance();
    }

    private void OnChallengePressed()
    {
        if (m_FriendItem is not { } friend) return;
        SoundManager.Instance.PlayButtonClick();
        IngarageUI.Instance!.SendFriendChallenge(friend.Id);
        // The challenge wasn't sent if the player can't afford the stake.
        if (IngarageUI.Instance.GarageScreen != GarageScreen.Loading) return;
        ChallengeAvailable = false;
        Timers.After(SecondsBetweenChallenges, () => ChallengeAvailable = true, this);
    }

    private void OnMorePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        ContextOpen = !m_ContextOpen;
    }

    private void OnContextRemovePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        ContextOpen = false;
        if (m_FriendItem is not { } friend) return;
        IngarageUI.Instance!.ShowMessage(
            Localization.Localize("ID_Remove"), Localization.Localize("ID_RemoveFriendAsk").Fill(friend.DisplayName), isYes =>
            {
                if (!isYes) return;
                OnlineServicePF.RemoveFriend(friend.Id);
                IngarageUI.Instance.TellHindrance();
            }, question: true);
    }
}

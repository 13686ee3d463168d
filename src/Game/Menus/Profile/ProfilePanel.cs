/*
 * Lays out the main page of a profile and fills it in two steps. SetPlayerId empties the page and
 * requests the profile; SetProfile then shows what the profile holds and asks for the race
 * statistics, which arrive later by themselves. The fields m_Profile and m_IsMine decide which
 * buttons are offered and whether a press does anything. Answers about a player who is no longer
 * shown are dropped by IfStillShown.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Social;

namespace Duneshift.Game.Menus;

/// <summary>The main page of a profile: the driver, achievements, rewards and last opponents.</summary>
public sealed class ProfilePanel : ProfileMainTabPanel
{
    /// <summary>Where all that is written begins, beside the driver.</summary>
    public const float Left = ProfileDriver.AreaWidth + 48;

    public static readonly Color Ground = new(27, 27, 30);

    /// <summary>
    /// The page has room for three rows in both lists. The cards open windows that list more.
    /// </summary>
    private const int Rows = 3;
    /// <summary>
    /// The name begins at 608 + 174 = 782, which is 34 past the right edge of the picture, 140
    /// wide.
    /// </summary>
    private const float NameLeft = Left + 174;

    private readonly ProfileDriver m_Driver;
    private readonly ProfileIdLine m_IdLine;
    private readonly Element m_NoMatches;
    private readonly ProfilePanelOpponent[] m_Opponents = [.. Enumerable.Range(0, Rows).Select(_ => new ProfilePanelOpponent())];
    private readonly ProfileAchRow[] m_AchievementList = [.. Enumerable.Range(0, Rows).Select(_ => new ProfileAchRow())];
    /// <summary>
    /// Null from Empty until the profile arrives; the handlers that need a profile do nothing in
    /// that time.
    /// </summary>
    private Profile? m_Profile;
    /// <summary>
    /// False also while the profile is still unknown, so it doesn't by itself mean that somebody
    /// else is shown.
    /// </summary>
    private bool m_IsMine;

    /// <summary>
    /// Later children are drawn over earlier ones, so the strip in the colour of the ground has to
    /// follow the driver to cover its right end, and the button for the avatar has to follow the
    /// picture on which it lies.
    /// </summary>
    public ProfilePanel() => Children =
    [
        m_Driver = new ProfileDriver(),
        new Image { Anchor = Anchor.AlongLeft, X = ProfileDriver.AreaWidth + 12, Size = new Vector2(24, 0), Color = Ground },
        CustomizationButton = PlaceMainButton(new ProfileGearButton()).Localized("ID_DriverGear", GuiLocalize.CaseType.AllUpper),
        AddFriendButton = PlaceMainButton(new MainButton { Icon = Icons.AddFriend, OnClick = OnAddFriendPressed })
            .Localized("ID_AddFriend", GuiLocalize.CaseType.AllUpper),
        Picture = new ProfilePicture
        {
            Dock = Anchor.TopLeft, Position = new Vector2(Left, -74), Size = new Vector2(140), Expires = true,
        },
        EditAvatarButton = new ProfilePictureButton
        {
            Dock = Anchor.TopLeft, Position = new Vector2(Left, -74), Size = new Vector2(140), OnClick = OnAvatarChangePressed,
        },
        PlayerNamePanel = new PlayerNamePanel
        {
            Dock = Anchor.TopLeft, Position = new Vector2(NameLeft, -62), Size = new Vector2(620, 76), IsTitle = true,
        },
        EditNameButton = new IconButton
        {
            Dock = Anchor.TopLeft, Position = new Vector2(NameLeft, -66), Size = new Vector2(Measure.Target), HasGlass = false, Icon = Icons.Pen,
            IconShare = 0.42f, Color = Palette.Paper, OnClick = ChangeName,
        },
        ConnectFacebookButton = new Button
        {
            Dock = Anchor.TopRight, Position = new Vector2(-48, -146), Size = new Vector2(232, Measure.Target), Icon = Icons.Link, OnClick = ConnectFacebook,
        },
        RankText = new ProfileFigure(0, "ID_Rank"), RacesWonText = new ProfileFigure(1, "ID_WinCount"),
        WinPercentageText = new ProfileFigure(2, "ID_WinRate"), WinStreakText = new ProfileFigure(3, "ID_InARow"),
        TotalDistanceText = new ProfileFigure(4, "ID_Distance"),
        new ProfileCard(Left, 378, 484, 292, "ID_LastMatches", OnLastMatchesInfoPressed)
        {
            Children =
            [
                PlaceRows(m_Opponents),
                m_NoMatches = new Label
                {
                    Anchor = Anchor.Fill, Align = TextAlign.Center, Color = Palette.Ash,
                }.Localized("ID_NoDuelsYet"),
            ],
        },
        new ProfileCard(Left + 500, 378, 468, 292, "ID_AchievementQuest", OnAchievementInfoPressed)
        {
            Children = [PlaceRows(m_AchievementList)],
        },
        m_IdLine = new ProfileIdLine { Dock = Anchor.TopLeft, Position = new Vector2(Left, -892) },
        // Last, so that its tooltip is drawn over the elements below it.
        Rewards = new ProfileRewards(Left),
    ];

    /// <summary>The windows that open over the whole profile.</summary>
    public IReadOnlyList<Popup> Popups =>
        [ProfileMatchesPopUp, ProfileAchPopUp, Rewards.ProfileKeysPopUp, Rewards.ProfileGarageValuePopUp, ProfileAvatarPanel];

    /// <summary>
    /// The windows aren't children of this page. ProfileMainPanel takes them from Popups and adds
    /// them after its own content, so that they cover the whole profile.
    /// </summary>
    public ProfileMatchesPopUp ProfileMatchesPopUp { get; } = new();

    public ProfileAchPopUp ProfileAchPopUp { get; } = new();

    public ProfileAvatarPanel ProfileAvatarPanel { get; } = new();

    public MainButton CustomizationButton { get; }

    public MainButton AddFriendButton { get; }

    public ProfilePicture Picture { get; }

    public Pressable EditAvatarButton { get; }

    public PlayerNamePanel PlayerNamePanel { get; }

    public Pressable EditNameButton { get; }

    public Button ConnectFacebookButton { get; }

    public ProfileFigure RankText { get; }

    public ProfileFigure RacesWonText { get; }

    public ProfileFigure WinPercentageText { get; }

    public ProfileFigure WinStreakText { get; }

    public ProfileFigure TotalDistanceText { get; }

    public ProfileRewards Rewards { get; }

    /// <summary>
    /// Of the player's choices this page offers just the avatar, so the model goes straight on to
    /// that window.
    /// </summary>
    public override void InitPanel(ExpressionsEquipmentViewModel equipmentViewModel) =>
        ProfileAvatarPanel.InitPanel(equipmentViewModel);

    public override void UpdatePanel(bool visible)
    {
        base.UpdatePanel(visible);
        // Has to follow the base call, which sets the Shown that SuggestGear reads.
        SuggestGear();
        // As the windows lie outside the page, hiding the page wouldn't take them along.
        if (!visible) foreach (var popup in Popups) popup.UpdatePanel(false);
    }

    public override void SetPlayerId(string playerId)
    {
        // Clears m_Profile too, so that a press during the request can't act on the former player.
        Empty();
        // If the player no longer exists, a notice takes the place of the name and the rest stays
        // empty.
        Request(playerId, SetProfile, () => PlayerNamePanel.UpdatePanel(Localization.Localize("ID_PlayerGone")));
    }

    public void SetProfile(Profile profile)
    {
        // These two are set first, since OfferFriendship, ShowMatches and ShowAchievements below
        // read them.
        m_Profile = profile;
        m_IsMine = profile.id == OnlineServicePF.PlayFabId;
        var isInGarage = IngarageUI.Instance != null;
        m_IdLine.Shown = m_IsMine;
        m_IdLine.PlayerId = profile.id;
        // The gear, name and account buttons use IngarageUI.Instance without a check, so they may
        // be shown only where the garage exists.
        CustomizationButton.Shown = EditAvatarButton.Shown = EditNameButton.Shown = ConnectFacebookButton.Shown = m_IsMine && isInGarage;
        // Repeated here because the button was still hidden when the page opened before its
        // profile had come.
        SuggestGear();
        OfferFriendship();
        // A request sent to the player shown before may have left the button unusable.
        AddFriendButton.Usable = true;
        Picture.Shown = true;
        Picture.Show(profile.avatarUrl);
        PlayerNamePanel.UpdatePanel(profile.displayName with { IsMe = m_IsMine }, profile.Xp, profile.CountryUn);
        PlacePen();
        RefreshFacebookButton();
        m_Driver.Dress(profile.equippedExpressions, profile.Level);
        // Without a recorded distance the text stays as it was, which after Empty means that the
        // bar remains instead of a 0.
        if (profile.statistics.ContainsKey(PublicStatistic.Distance))
            TotalDistanceText.Text = Utility.TellDistance(profile.Statistic(PublicStatistic.Distance));
        ShowMatches();
        ShowAchievements();
        Rewards.Show(profile);
        // Rank, wins, share and streak come from this second request and show bars until then. The
        // answer brings its id along, and it counts only if Request was last made for that same
        // id.
        OnlineServicePF.QueryStatisticsForPlayer(profile.id, (id, races, wins, streak, position, _) =>
            IfStillShown(id, () => ShowRaces(races, wins, streak, position)));
    }

    /// <summary>Updates the player's own name and picture after a change.</summary>
    public void NotifyUpdate()
    {
        // In the profile of another player, or before the own one has arrived, the own name and
        // picture have no place here.
        if (!m_IsMine) return;
        Picture.Show(OnlineServicePF.AvatarURL);
        PlayerNamePanel.UpdatePanel(OnlineServicePF.OwnName, OnlineServicePF.MyXp, OnlineServicePF.CountryUnCode);
        PlacePen();
    }

    /// <summary>Shows whether the account can be linked to a sign-in or already is.</summary>
    public void RefreshFacebookButton() => ConnectFacebookButton.Text = Localization.Localize(
        Registry.LoginType == LoginType.Custom ? "ID_Connect" : "ID_Disconnect", GuiLocalize.CaseType.AllUpper);

    /// <summary>
    /// The list of friends can change while the page is open, and with it whether friendship is
    /// still to be offered.
    /// </summary>
    protected override void OnEnabled() => OnlineServicePF.FriendsUpdated += OfferFriendship;

    protected override void OnDisabled() => OnlineServicePF.FriendsUpdated -= OfferFriendship;

    /// <summary>
    /// Puts both main buttons in the same place below the driver. They don't collide, since one
    /// needs m_IsMine and the other its opposite. The button is returned in its own type, so that
    /// the call can stand inside the list of children.
    /// </summary>
    private static T PlaceMainButton<T>(T button) where T : MainButton
    {
        (button.Anchor, button.Position, button.Size) = (Anchor.BottomLeft, new Vector2(ProfileDriver.AreaWidth / 2, 94),
            new Vector2(440, 100));
        return button;
    }

    private static Column PlaceRows(IReadOnlyList<Element> rows) =>
        new() { Dock = Anchor.TopLeft, Position = new Vector2(20, -56), Spacing = 4, Children = rows };

    /// <summary>
    /// Brings the page back to its waiting state. Empty texts make the figures draw their bars, and
    /// null clears the rows.
    /// </summary>
    private void Empty()
    {
        (m_Profile, m_IsMine) = (null, false);
        // The text for no duels is hidden as well, since it would claim something that isn't known
        // yet.
        m_IdLine.Shown = CustomizationButton.Shown = EditAvatarButton.Shown = AddFriendButton.Shown = m_NoMatches.Shown = false;
        EditNameButton.Shown = ConnectFacebookButton.Shown = false;
        // Its place would show somebody else's face: that of players without a picture.
        Picture.Shown = false;
        PlayerNamePanel.UpdatePanel("");
        foreach (var figure in new[] { RankText, RacesWonText, WinPercentageText, WinStreakText, TotalDistanceText })
            figure.Text = "";
        foreach (var opponent in m_Opponents) opponent.SetInfo(null);
        foreach (var achievement in m_AchievementList) achievement.InitItem(null);
        m_Driver.Empty();
        Rewards.Empty();
    }

    private void ShowMatches()
    {
        var matches = m_Profile!.matchResultInfos;
        // The profile lists its matches with the newest last, so the rows count from the end: of
        // five matches they show indexes 4, 3 and 2; of two, indexes 1 and 0, and the third row is
        // cleared.
        for (var i = 0; i < Rows; i++) m_Opponents[i].SetInfo(i < matches.Count ? matches[^(i + 1)] : null);
        m_NoMatches.Shown = matches.Count == 0;
    }

    /// <summary>Shows the achievements, beginning with those that the player has reached.</summary>
    private void ShowAchievements()
    {
        // True sorts before false in descending order, and the sort is stable, so the given order
        // holds within both groups. Levels 0, 2, 0, 1 become 2, 1, 0, 0, of which the first three
        // are shown.
        var listed = m_Profile!.achievements.OrderByDescending(achievement => achievement.Level > 0).ToList();
        for (var i = 0; i < Rows; i++) m_AchievementList[i].InitItem(listed.ElementAtOrDefault(i));
    }

    private void ShowRaces(int races, int wins, int streak, int position)
    {
        // Positions count from 0, so 0 is shown as rank 1. A negative position means that there is
        // no rank.
        RankText.Text = position < 0 ? "-" : $"{position + 1}";
        RacesWonText.Text = $"{wins}";
        // Without races there is nothing to divide by. The cast keeps the fraction: 3 wins in 4
        // races give 0.75, where whole numbers would give 0.
        WinPercentageText.Text = races <= 0 ? "-" : Utility.TellShare(wins / (float)races);
        WinStreakText.Text = $"{streak}";
    }

    /// <summary>The window itself suggests its way out, since nothing else is harmless in the profiles of others.</summary>
    private void SuggestGear()
    {
        if (Shown && CustomizationButton.Shown) Focus.Suggest(CustomizationButton);
    }

    /// <summary>
    /// Hidden while no profile is known, on the player's own profile and for those who are friends
    /// already.
    /// </summary>
    private void OfferFriendship() =>
        AddFriendButton.Shown = m_Profile is { } profile && !m_IsMine && OnlineServicePF.GetFriend(profile.id) == null;

    private void OnAddFriendPressed()
    {
        // Outside the garage the check gives null, which isn't equal to false, so the request goes
        // ahead there. Only a garage that reports being offline stops it.
        if (m_Profile is not { } profile || IngarageUI.Instance?.CheckOnline() == false) return;
        SoundManager.Instance.PlayButtonClick();
        // Keeps a second press from sending the request again. After a success the button stays
        // unusable; a failure frees it.
        AddFriendButton.Usable = false;
        OnlineServicePF.SendFriendRequest(profile.id, isFriend => TellOfRequest(isFriend ? "ID_AddedFriendList" : "ID_FriendRequestSent"), reason =>
        {
            // The answer may come when another profile is already open, whose button it must not
            // touch. The player is told of the outcome all the same.
            if (m_Profile == profile) AddFriendButton.Usable = true;
            TellOfRequest(reason);
        });
    }

    private void TellOfRequest(string outcome)
    {
        // The page may be gone by the time the answer arrives.
        if (!Alive) return;
        var (title, message) = (Localization.Localize("ID_Title"), Localization.Localize(outcome));
        // The message goes to the garage if there is one, otherwise to the panel of the race; with
        // neither, nothing is shown.
        if (IngarageUI.Instance is { } garage) garage.ShowMessage(title, message);
        else IngameUI.Instance?.ApprovePanel.Show(message, title, ApprovePanel.ApprovePanelType.OK, null,
            Localization.Localize("ID_Ok"));
    }

    /// <summary>
    /// Has to run after each change of the name. A name drawn 300 wide puts the pen at 782 + 300 +
    /// 8 = 1090. NameWidth ends at the label's own width, so a long name can't push the pen any
    /// further.
    /// </summary>
    private void PlacePen() => EditNameButton.X = NameLeft + PlayerNamePanel.NameWidth + 8;

    private static void ChangeName()
    {
        SoundManager.Instance.PlayButtonClick();
        // Relies on SetProfile, which shows this button only while the garage exists.
        IngarageUI.Instance!.OpenNicknamePanel();
    }

    private static void ConnectFacebook()
    {
        SoundManager.Instance.PlayButtonClick();
        IngarageUI.Instance!.ConnectAccountPanel.SetAccountType(ConnectAccountPanel.AccountType.All);
        IngarageUI.Instance.OpenConnectAccountPanel(ConnectAccountPanel.ConnectReason.SaveProgress);
    }

    private void OnAvatarChangePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        // The window got its choices earlier, through InitPanel of this page.
        ProfileAvatarPanel.UpdatePanel(true);
    }

    private void OnAchievementInfoPressed()
    {
        if (m_Profile is not { } profile) return;
        SoundManager.Instance.PlayButtonClick();
        // Hands over the whole list in the profile's order, not the three sorted rows of the page.
        ProfileAchPopUp.InitPanel(profile.achievements);
        ProfileAchPopUp.UpdatePanel(true);
    }

    private void OnLastMatchesInfoPressed()
    {
        if (m_Profile is not { } profile) return;
        SoundManager.Instance.PlayButtonClick();
        // The window expects the newest first. AsEnumerable picks the Reverse of LINQ, which
        // leaves the profile's own list in the order that ShowMatches counts on.
        ProfileMatchesPopUp.InitPanel(profile.matchResultInfos.AsEnumerable().Reverse().ToList());
        ProfileMatchesPopUp.UpdatePanel(true);
    }
}

using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Menus;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Online.Screens;

/// <summary>The bet rooms side by side, of which the player enters one.</summary>
public sealed class MultiBetPanel : Element
{
    private const float PageWidth = 868;

    /// <summary>The height between the upper and lower bars, for the cards.</summary>
    private const float BarsHeight = 256;
    private const float CardsHeight = 704;

    private readonly BlurredGround m_Ground;
    private readonly Label m_Offline;
    private bool m_TourSelectionFunnelSent;

    public MultiBetPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            m_Ground = new BlurredGround(),
            new Image { Anchor = Anchor.Fill, Color = Palette.Panel.WithAlpha(0.86f) },
            Row = new CardRow { Step = PageWidth, FirstRest = 0, Anchor = Anchor.AlongMiddle, Size = new Vector2(0, CardsHeight), Y = 24 },
            m_Offline = new Label { Size = new Vector2(1100, 90), FontSize = TextSize.MainButton, Align = TextAlign.Center }.Localized("ID_YouMustBeOnline"),
            new KeyHints("ID_Race") { Dock = Anchor.BottomLeft, Position = new Vector2(64, 58) },
        ];
        Row.Chosen += OnBetItemSelected;
        ClaimPrizePanel.Claimed += Refresh;
    }

    /// <summary>Raised when a room was chosen, or the services have told more about the rooms.</summary>
    public event Action? SelectionChanged;

    /// <summary>The cards, in the order of the rooms.</summary>
    public CardRow Row { get; }

    /// <summary>More about a room.</summary>
    public MultiBetInfoPanel MultiBetInfoPanel { get; } = new();

    /// <summary>Cars for a room that doesn't let the present one in.</summary>
    public MultiBetCarEquipPanel MultiBetCarEquipPanel { get; } = new();

    public ClaimPrizePanel ClaimPrizePanel { get; } = new();

    /// <summary>The room to enter; nothing before the services have told the rooms.</summary>
    internal static RoomViewModel? SelectedRoom => OnlineServicePF.GetRoomsViewModel().ROOMS.ElementAtOrDefault(MultiplayerManager.SelectedRoom);

    public void UpdatePanel(bool visible)
    {
        Shown = visible;
        if (!visible) return;
        Refresh();
        if (Row.Cards.Count == 0) return;
        var rooms = OnlineServicePF.GetRoomsViewModel();
        var room = Math.Clamp(Registry.RoomSelections.GetRoomIndexForCar(MultiplayerManager.UserCar), 0, Row.Cards.Count - 1);
        // A locked room only refuses the player, but an unlocked one offers to change cars.
        if (!rooms.ROOMS[room].TrophySatisfied()) room = rooms.GetLastUnlockedRoomIndex();
        Select(room, animated: false);
        if (rooms.CheckClaimableRoom(out var earned)) ClaimPrizePanel.Open(earned);
        SendFunnel();
    }

    /// <summary>Updates the rooms with the services' data.</summary>
    public void Refresh()
    {
        var rooms = OnlineServicePF.GetRoomsViewModel().ROOMS;
        m_Offline.Shown = rooms.Count == 0;
        while (Row.Cards.Count < rooms.Count) AddCard();
        for (var i = 0; i < rooms.Count; i++) ((BetItem)Row.Cards[i]).Refresh(rooms[i]);
        SelectionChanged?.Invoke();
    }

    public void OnBetItemSelected(int index)
    {
        SoundManager.Instance.PlayButtonClick();
        if (index == MultiplayerManager.SelectedRoom) return;
        Select(index, animated: true);
        // The player may leave to buy coins for the stake, and comes back to this room.
        if (SelectedRoom!.TrophySatisfied()) Registry.RoomSelections.SetRoomIndexForCar(MultiplayerManager.UserCar, index);
    }

    protected override void OnEnabled() => OnlineServicePF.InventoryUpdated += FollowServices;

    protected override void OnDisabled() => OnlineServicePF.InventoryUpdated -= FollowServices;

    protected override void OnArrange() => Row.Scale = new Vector2(MathF.Min(1, (Height - BarsHeight) / CardsHeight));

    /// <summary>The coins that a stake needs can be bought on this very screen. Rooms that come late are offered like any others.</summary>
    private void FollowServices()
    {
        if (Row.Cards.Count == 0) UpdatePanel(true);
        else Refresh();
    }

    private void AddCard()
    {
        var card = new BetItem(Row.Cards.Count);
        card.InfoButton.Clicked += () =>
        {
            SoundManager.Instance.PlayButtonClick();
            MultiBetInfoPanel.Open(card.Index);
        };
        Row.AddCard(card);
    }

    private void Select(int index, bool animated)
    {
        MultiplayerManager.SelectedRoom = index;
        Row.Select(index, animated);
        Row.ShowCard(index, atOnce: !animated);
        m_Ground.Show(RoomHead.Picture(index));
        SelectionChanged?.Invoke();
    }

    private void SendFunnel()
    {
        if (m_TourSelectionFunnelSent) return;
        m_TourSelectionFunnelSent = true;
        if (Config.Instance.GetSoftTutorialActive() && Registry.SoftTutorialStep == SoftTutorialStep.Race)
            Analytics.Instance.SendFunnelEventV3(FunnelEventV3.tour_selection_open);
        else if (IngarageUI.Instance is { InTutorial: true } && Registry.TutorialStep == TutorialStep.MultiRace)
            Analytics.Instance.SendFunnelEventV2(FunnelEventV2.tour_selection_open);
        else m_TourSelectionFunnelSent = false;
    }
}

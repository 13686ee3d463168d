using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Menus;

namespace Duneshift.Game.Online.Screens;

/// <summary>The player's cars that a room admits, for when the present one isn't admitted.</summary>
public sealed class MultiBetCarEquipPanel : RoomPopup
{
    private const float WindowWidth = 1240;
    private const float Left = 48;
    private const float Step = 388;

    private readonly Label m_RoomNameText;
    private readonly Label m_Tiers;
    private readonly ScrollView m_Content;
    private readonly MainButton m_EquipButton;
    private readonly List<ProfilePanelCar> m_Cars = [];
    private ProfilePanelCar? m_LastSelectedCar;

    public MultiBetCarEquipPanel() : base(WindowWidth, 640)
    {
        Fill(
            m_RoomNameText = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(Left, -44), Size = new Vector2(1000, 56), FontSize = TextSize.MainButton,
                Weight = FontWeight.ExtraBold, Leans = true,
            },
            m_Tiers = new Label { Dock = Anchor.TopLeft, Position = new Vector2(Left, -104), Size = new Vector2(1100, 40), Color = Palette.Paper },
            // Up to the window's edge, where a fourth car can be seen to follow.
            m_Content = new ScrollView
            {
                Dock = Anchor.TopLeft, Position = new Vector2(Left - 6, -170), Size = new Vector2(WindowWidth - Left + 6, 290), ScrollsAcross = true,
                ScrollsDown = false,
            },
            m_EquipButton = new MainButton { Anchor = Anchor.Bottom, Y = 96, Icon = null, OnClick = OnEquipPressed }
                .Localized("ID_Select", GuiLocalize.CaseType.AllUpper),
            CreateCloseButton());
    }

    public IReadOnlyList<ProfilePanelCar> Cars => m_Cars;

    /// <summary>The cars that may race in the room.</summary>
    internal static List<CarRepoItem> FindCars(RoomViewModel room) =>
        [.. VehicleRepository.Instance.CarList.Where(car => Inventory.Instance.IsCarOwned(car.CarName) && room.Tiers.Contains(car.Tier)).Reverse()];

    public void OnCarSelect(ProfilePanelCar car)
    {
        SoundManager.Instance.PlayButtonClick();
        Mark(car);
    }

    public void OnEquipPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        if (m_LastSelectedCar is { } car) GarageManager.Instance?.GoToCar(car.CarName);
        UpdatePanel(false);
    }

    protected override void OnOpened()
    {
        if (Room is not { } room) return;
        m_RoomNameText.Text = room.Heading;
        m_Tiers.Text = DescribeTiers(room);
        m_Content.Content.Clear();
        m_Cars.Clear();
        foreach (var car in FindCars(room)) AddCar(car);
        m_Content.Content.Size = new Vector2(m_Cars.Count * Step, 290);
        m_Content.ScrollTo(Vector2.Zero, 0);
        Mark(m_Cars[0]);
        Focus.Suggest(m_EquipButton);
    }

    /// <summary>Shows which cars a room admits.</summary>
    internal static string DescribeTiers(RoomViewModel room) => Localization.Localize("ID_NeededTiers").Fill(
        string.Join(" / ", room.Tiers.Select(tier => $"<sprite=\"TierAtlas\" index={tier - 1}>")), room.Name);

    private void AddCar(CarRepoItem entry)
    {
        var tile = new ProfilePanelCar { Dock = Anchor.TopLeft, Size = new Vector2(368, 270), Position = new Vector2(6 + m_Cars.Count * Step, -6) };
        var car = new MatchmakingCustomDataModel { VehicleData = OnlineServicePF.GetOwnedVehicle(entry.CarName) ?? new OwnedVehicle(entry.CarName) };
        CardPortraits.TryFind(entry, out var picture);
        tile.SetCar(entry.CarName, picture);
        tile.SetTier(entry.Tier);
        tile.SetStrength(car.GetVehicleStatScores().ScoreOverall);
        tile.ChangeOwned(true);
        tile.Clicked += () => OnCarSelect(tile);
        m_Cars.Add(tile);
        m_Content.Content.Add(tile);
    }

    private void Mark(ProfilePanelCar car)
    {
        m_LastSelectedCar?.ChangeSelected(false);
        m_LastSelectedCar = car;
        car.ChangeSelected(true);
    }
}

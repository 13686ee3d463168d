using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Garage;

/// <summary>
/// The strip of cars: the player's own or those of the dealer. The car of the selected card is shown in the room.
/// </summary>
public sealed class CarsPanel : Element
{
    private const float StripHeight = 164;
    private const float EndPadding = 70;

    /// <summary>The dealer's strip begins at the screen's edge.</summary>
    private const float ScreenPadding = 24;

    private const float SnapSeconds = 0.3f;

    /// <summary>The room in the bar for the buttons beside the player's cars, and beside those of the dealer.</summary>
    private static readonly Edges m_BesideOwned = new(392, 0, 388, 0);
    private static readonly Edges m_BesideStock = new(0, 0, 402, 0);

    private readonly List<CarPanelItem> m_Cars = [];
    private readonly CardPortraits m_Portraits = new();
    private readonly Row m_ItemRoot;
    private CarPanelItem? m_SelectedCar;
    private float m_Room;
    private List<string> m_LastSelectedCars = [];

    public CarsPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            ScrollRect = new ScrollView
            {
                Anchor = Anchor.Fill, ScrollsAcross = true, ScrollsDown = false,
                Content = m_ItemRoot = new Row { Dock = Anchor.TopLeft },
            },
        ];
        Heading = new CarHeading();
        VariantGroup = new Element
        {
            Dock = Anchor.TopLeft, Position = new Vector2(64, -250), Size = new Vector2(457, 130), Shown = false,
            Children =
            [
                VariantPhoto = new VariantPanelItem { Anchor = Anchor.Left, X = 117, Chosen = ChooseVersion },
                VariantPhoto2 = new VariantPanelItem { Anchor = Anchor.Left, X = 340, Chosen = ChooseVersion },
            ],
        };
    }

    public ScrollView ScrollRect { get; }

    /// <summary>The heading in the upper left corner, which is hidden together with the bar.</summary>
    public CarHeading Heading { get; }

    /// <summary>At the dealer's, the two versions of a car of which the player has neither.</summary>
    public Element VariantGroup { get; }

    public VariantPanelItem VariantPhoto { get; }

    public VariantPanelItem VariantPhoto2 { get; }

    public IReadOnlyList<CarPanelItem> Cars => m_Cars;

    /// <summary>Whether the strip shows the player's own cars.</summary>
    public bool IsOwned { get; private set; }

    /// <summary>The card that was selected last, as long as it is in the strip.</summary>
    public CarPanelItem? SelectedCar => m_SelectedCar is { Alive: true } card ? card : null;

    private static GarageScreen Screen => IngarageUI.Instance!.GarageScreen;

    /// <summary>Lists the cars of the present screen, and opens their room.</summary>
    public void UpdatePanel()
    {
        var isDealerOpen = IngarageUI.Instance!.IsDealerOpen;
        Shown = Heading.Shown = isDealerOpen || Screen == GarageScreen.Main;
        if (!isDealerOpen) VariantGroup.Shown = false;
        if (Screen == GarageScreen.Main) ShowOwned();
        else if (isDealerOpen) ShowStock();
    }

    /// <summary>Creates the cards again if the list of cars has changed; false if it hasn't.</summary>
    public bool CreateCars(List<CarRepoItem> cars, bool isOwned)
    {
        var names = cars.ConvertAll(car => car.CarName);
        if (names.Count > 0 && isOwned == IsOwned && names.Count == m_LastSelectedCars.Count && !names.Except(m_LastSelectedCars).Any()) return false;
        (m_LastSelectedCars, IsOwned) = (names, isOwned);
        ClearCars();
        var entries = CarStock.WithFreePlaces(cars, isOwned);
        if (!isOwned && IngarageUI.Instance!.Tutorial.IsAtDealer) entries = CarStock.ForTour(entries);
        m_ItemRoot.Padding = new Edges(entries.Count == cars.Count ? EndPadding : isOwned ? 0 : ScreenPadding, 0);
        // Cards grow and shrink; the row keeps its height.
        m_ItemRoot.Add(new Element { Size = new Vector2(0, StripHeight) });
        foreach (var entry in entries)
        {
            var card = m_ItemRoot.Add(new CarPanelItem(entry, isOwned) { Stepped = StepFocus, Raised = GoToOffer });
            card.Clicked += () => OnCarSelected(card.CarRepoItem);
            if (isOwned) CardPortraits.Show(card);
            m_Cars.Add(card);
        }

        m_ItemRoot.Arrange();
        return true;
    }

    /// <summary>Called when a card was pressed.</summary>
    public void OnCarSelected(CarRepoItem entry)
    {
        if (entry.CarName.Length == 0)
        {
            if (IsOwned) IngarageUI.Instance!.OnCarsPressed(plus: true);
            return;
        }

        SoundManager.Instance.PlayButtonClick();
        // For keys, the button that sells the car or leads on with it is far away, beyond all other cards.
        if (Focus.Current is CarPanelItem card && card == SelectedCar) Focus.Suggest(IngarageUI.Instance!.BottomPanel.NextButton);
        Select(entry);
    }

    /// <summary>Selects a car that the player pressed, or that the room shows without a press, such as a new one.</summary>
    public void Select(CarRepoItem entry)
    {
        // Also continues a download that the player had stopped.
        VehicleRepository.Instance.DownloadVehicle(entry.CarName);
        if (SelectedCar is { } last && last.CarRepoItem != entry) last.AnimateSelected(false);
        SetSelectedCar(entry.CarName, animate: true);
    }

    /// <summary>Selects the car's card and lets the room show the car.</summary>
    public void SetSelectedCar(string name, bool animate)
    {
        if (FindCard(name) is not { } card) return;
        if (animate) card.AnimateSelected(true);
        else card.SetSelected(true);
        ScrollRect.Entry = m_SelectedCar = card;
        m_Portraits.TurnTo(m_Cars.IndexOf(card));
        GarageManager.Instance?.GoGarageOrDealerCreate(card.CarRepoItem.CarName);
        SnapTo(card, animate);
        IngarageUI.Instance!.UpdateCurrentCarPrice(IsOwned);
        DownloadNeighbors(VehicleRepository.Instance.CarList.IndexOf(card.CarRepoItem));
    }

    /// <summary>
    /// Fetches the cars beside one in the catalogue, at which the player may look next. One whose download was stopped waits until its
    /// card is pressed.
    /// </summary>
    public static void DownloadNeighbors(int index)
    {
        foreach (var place in (ReadOnlySpan<int>)[index - 1, index + 1])
            if (VehicleRepository.Instance.CarList.ElementAtOrDefault(place) is { Ready: false } car && !Registry.StoppedAssets.Contains(car.PackName))
                VehicleRepository.Instance.DownloadVehicle(car.CarName);
    }

    /// <summary>Offers the other version of a car that is sold in two.</summary>
    public void ControlVariantCars(CarRepoItem entry)
    {
        var key = entry.Variant.Length > 0 ? entry.Variant : entry.CarName;
        var family = VehicleRepository.Instance.CarListWithVariants.Find(family => family.CarRepoItem.CarName == key);
        VariantGroup.Shown = family is { Variants.Count: > 0 } && Screen == GarageScreen.Shop
            && !Inventory.Instance.IsCarOwned(key) && !Inventory.Instance.IsCarOwned(family.Variants[0].CarName);
        if (!VariantGroup.Shown) return;
        VariantPhoto.UpdatePanel(family!.CarRepoItem);
        VariantPhoto2.UpdatePanel(family.Variants[0]);
    }

    /// <summary>Changes the selected card to another version of its car.</summary>
    public void ChangeCurrentPanelItem(CarRepoItem entry)
    {
        if (SelectedCar is not { } card) return;
        card.CarRepoItem = entry;
        card.UpdatePanel();
        VariantPhoto.ChangeSelected(entry.CarName);
        VariantPhoto2.ChangeSelected(entry.CarName);
    }

    /// <summary>Updates the cards with the services' data.</summary>
    public void UpdateCarsTier()
    {
        foreach (var card in m_Cars) card.UpdatePanel();
    }

    /// <summary>In a window of another shape, the selected card would stand elsewhere, or out of view.</summary>
    protected override void OnArrange()
    {
        if (m_Room != ScrollRect.Width && SelectedCar is { } card) SnapTo(card, animate: false);
        m_Room = ScrollRect.Width;
    }

    protected override void OnFrame()
    {
        if (IsOwned) m_Portraits.Update(m_Cars);
    }

    /// <summary>Fades the cards at the ends of the strip, as a hint that it goes on.</summary>
    protected override void OnLateFrame()
    {
        foreach (var card in m_Cars)
        {
            var right = card.X + card.Size.X / 2 - ScrollRect.Offset.X;
            card.Alpha = Maths.Clamp01((ScrollRect.Width - right) / card.Size.X + 1);
        }
    }

    private void ShowOwned()
    {
        ScrollRect.Margin = m_BesideOwned;
        var isNew = CreateCars(CarStock.Owned(), isOwned: true);
        GarageManager.Instance?.OpenPlayerGarage();
        // The room only reports a car when it turns to it, not one that it shows already.
        if (isNew && GarageManager.Instance is { UserGarage: not null, CurrentCar: { } car }) SetSelectedCar(car.Object.Name, animate: false);
    }

    private void ShowStock()
    {
        var stock = CarStock.ForSale();
        // When everything is sold, there is no button.
        ScrollRect.Margin = stock.Count > 0 ? m_BesideStock : default;
        GarageManager.Instance?.OpenCarDealer();
        var isNew = CreateCars(stock, isOwned: false);
        var ui = IngarageUI.Instance!;
        ui.BottomPanel.NextButton.Shown = ui.CustomizationPanel.Shown = stock.Count > 0;
        if (stock.Count == 0)
        {
            // The button that buys has gone.
            Focus.Suggest(m_Cars[0]);
            // The strip stands where the player's own cars left it.
            SnapTo(m_Cars[0], animate: false);
            return;
        }

        SetSelectedCar(isNew || SelectedCar is not { } card ? stock[0].CarName : card.CarRepoItem.CarName, animate: false);
    }

    private void ClearCars()
    {
        m_ItemRoot.Clear();
        m_Cars.Clear();
        ScrollRect.Entry = m_SelectedCar = null;
    }

    /// <summary>If the player owns the plain version of a car, the dealer lists the other one.</summary>
    private CarPanelItem? FindCard(string name) =>
        m_Cars.Find(card => card.CarRepoItem.CarName == name)
        ?? (IsOwned ? null : m_Cars.Find(card => card.CarRepoItem.Variant == name));

    private void ChooseVersion(CarRepoItem entry)
    {
        ChangeCurrentPanelItem(entry);
        GarageManager.Instance?.GoGarageOrDealerCreate(entry.CarName);
    }

    /// <summary>Brings the card to the middle, or as near as the ends of the strip allow.</summary>
    private void SnapTo(CarPanelItem card, bool animate)
    {
        var (step, selected) = (CarPanelItem.NormalSize.X, CarPanelItem.SelectedSize.X);
        // Its position when all cards have their final size.
        var middle = m_ItemRoot.Padding.Left + m_Cars.IndexOf(card) * step + selected / 2;
        var length = m_ItemRoot.Padding.Across + (m_Cars.Count - 1) * step + selected;
        var room = ScrollRect.Width;
        ScrollRect.ScrollTo(new Vector2(Math.Clamp(middle - room / 2, 0, MathF.Max(0, length - room)), 0), animate ? SnapSeconds : 0);
    }

    /// <summary>Keys and gamepad walk along the strip, which follows them; at its ends they leave it.</summary>
    private bool StepFocus(int way)
    {
        var place = m_Cars.FindIndex(card => card == Focus.Current) + way;
        if (place < 0 || place >= m_Cars.Count) return false;
        Focus.Set(m_Cars[place]);
        SnapTo(m_Cars[place], animate: true);
        return true;
    }

    /// <summary>From the car that is shown, keys and gamepad come to what is offered for it, wherever its card stands.</summary>
    private bool GoToOffer()
    {
        var bar = IngarageUI.Instance!.BottomPanel;
        var offer = Array.Find<Pressable>([bar.RewardedButton, bar.AdButton, bar.BuyButton], static button => button.Shown);
        if (offer == null || Focus.Current != SelectedCar) return false;
        Focus.Set(offer);
        return true;
    }
}

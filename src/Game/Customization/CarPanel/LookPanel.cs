using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Customization;

/// <summary>
/// A page of paints or skins. A chosen one is shown on the car at once, and taken off again unless the player buys it.
/// </summary>
public abstract class LookPanel : Element
{
    private const float SideRoom = 27;
    private const float HeaderHeight = 110;
    private const float FooterHeight = 114;
    private const float KeyHeight = 80;
    private const float VideoKeyWidth = 128;
    private const float KeyGap = 14;

    /// <summary>Below this width there is only room for one button.</summary>
    private const float WidthForVideos = 450;

    private readonly LookTerms m_Terms;
    private readonly Grid m_Grid;
    private readonly Label m_Heading;
    private readonly Label m_Name;
    private readonly Label m_Hint;
    private readonly List<LookItem> m_Items = [];
    private LookItem? m_SelectedToBuy;
    private GameCar? m_Wearer;

    /// <summary>What the car wore when another look was clicked; null if that was chosen by keys.</summary>
    private string? m_WornAtClick;

    private bool m_IsPending;

    protected LookPanel(LookTerms terms, float gap)
    {
        (m_Terms, Anchor, Shown) = (terms, Anchor.Fill, false);
        Children =
        [
            m_Heading = new Heading { Anchor = Anchor.AlongTop, Y = -32, Size = new Vector2(-2 * SideRoom, 28) },
            m_Name = new Label
            {
                Anchor = Anchor.AlongTop, Y = -70, Size = new Vector2(-2 * SideRoom, 46), FontSize = 36, Weight = FontWeight.ExtraBold, Leans = true,
            },
            new ScrollView
            {
                Anchor = Anchor.Fill, Margin = new Edges(0, HeaderHeight - 6, 0, FooterHeight),
                Content = m_Grid = new Grid { Dock = Anchor.TopLeft, Spacing = gap },
            },
            m_Hint = new Label
            {
                Anchor = Anchor.AlongBottom, Y = 60, Size = new Vector2(-2 * SideRoom, 80), FontSize = TextSize.Label, Weight = FontWeight.SemiBold,
                Color = Palette.Ash, Align = TextAlign.Center, Wraps = true,
            }
                .Localized("ID_TryOn"),
            BuyButton = new PriceKey { Dock = Anchor.BottomLeft, Position = new Vector2(SideRoom, 20), FontSize = 30, OnClick = OnBuyButtonClicked }
                .Localized(terms.Purchase, GuiLocalize.CaseType.AllUpper),
            RewardedButton = new Button
            {
                Dock = Anchor.BottomRight, Position = new Vector2(-SideRoom, 20), Size = new Vector2(VideoKeyWidth, KeyHeight), Icon = Icons.Video,
                OnClick = OnRewardedBuyClicked,
            }
                .Localized("ID_Free", GuiLocalize.CaseType.AllUpper),
        ];
    }

    public PriceKey BuyButton { get; }

    /// <summary>Gives the selected look for a video.</summary>
    public Button RewardedButton { get; }

    public IReadOnlyList<LookItem> Items => m_Items;

    protected static IngarageUI Ui => IngarageUI.Instance!;

    protected static GameCar? Car => GarageManager.Instance?.CurrentCar;

    private (string Car, string Look) Choice => (Car?.Object.Name ?? "", m_SelectedToBuy?.Look ?? "");

    private bool IsOffered => m_SelectedToBuy is { Owned: false } && Ui.GarageScreen != GarageScreen.Shop;

    /// <summary>Selects what the player owns for the car that is now in the room.</summary>
    public virtual void CurrentCarChanged()
    {
        Initialize();
        TakeOff();
        SetSelectedItem(Car is { } car ? OwnedBy(car.Object.Name) : "");
    }

    /// <summary>Shows the services' latest data. What is being bought stays on: they report its video before they sell it.</summary>
    public void Refresh()
    {
        if (m_IsPending && m_SelectedToBuy is { } look && m_Wearer.OrNone() is { } car && car == Car) PutOn(car, look);
        else CurrentCarChanged();
    }

    /// <summary>Whether the player owns the look that the car has on.</summary>
    public bool IsSelectedOwned() => m_SelectedToBuy == null;

    /// <summary>Makes the buttons usable again. What was ordered still arrives.</summary>
    public void ForgetOrder() => SetPending(false);

    public void OnBuyButtonClicked()
    {
        var (car, look) = Choice;
        if (!MayBuy(car, look) || PriceOf(look) is not { } price) return;
        SoundManager.Instance.PlayButtonClick();
        if (price == 0)
        {
            // One press must not throw away what was paid for.
            var worn = OwnedBy(car);
            Ui.AskToPay(Localization.Localize(m_Terms.Names + worn), "ID_TakeSkinOff", PriceOf(worn) ?? 0, inDiamonds: false,
                () => Buy(car, look, price));
            return;
        }

        var difference = Ui.Offer(Localization.Localize(m_Terms.Names + look), price, 0, () => Buy(car, look, price), m_Terms.Question);
        Analytics.Instance.SendShopItemTapped(m_Terms.Category, car, price, 0, difference);
    }

    public void OnRewardedBuyClicked()
    {
        var (car, look) = Choice;
        if (!MayBuy(car, look)) return;
        SoundManager.Instance.PlayButtonClick();
        SetPending(true);
        OrderForVideo(car, look, (_, _) => OnBought(isPaid: false), OnRefused, EndPending);
        Analytics.Instance.SendShopItemTapped(m_Terms.Category, car, 0, 0, 0);
    }

    protected abstract IEnumerable<LookItem> CreateItems();

    /// <summary>The name of the look that the player owns for a car, or an empty text.</summary>
    protected abstract string OwnedBy(string car);

    /// <summary>In coins; 0 if it is free.</summary>
    protected abstract int PriceOf(CatalogItem car, string look);

    protected abstract bool MayWear(GameCar car);

    protected abstract void PutOn(GameCar car, LookItem item);

    protected abstract int IndexOf(string look);

    protected abstract void Order(string car, string look, Action<int, int> bought, Action refused);

    protected abstract void OrderForVideo(string car, string look, Action<int, int> bought, Action refused, Action skipped);

    /// <summary>Called with the look that the car now has on.</summary>
    protected virtual void OnShown(LookItem? item) { }

    protected override void OnArrange()
    {
        if (m_Items.Count == 0) return;
        var (width, gap) = (Width, m_Grid.Spacing);
        var step = m_Items[0].Size.X + gap;
        m_Grid.Columns = (int)((width - Measure.Radius * 2 + gap) / step);
        m_Grid.Padding = new Edges((width - m_Grid.Columns * step + gap) / 2, 6);
        var hasVideos = IsOffered && BuyButton.Price != 0 && width > WidthForVideos;
        RewardedButton.Shown = hasVideos;
        BuyButton.Size = new Vector2(width - 2 * SideRoom - (hasVideos ? VideoKeyWidth + KeyGap : 0), KeyHeight);
    }

    private void Initialize()
    {
        if (m_Items.Count > 0) return;
        foreach (var item in CreateItems())
        {
            m_Items.Add(m_Grid.Add(item));
            item.Clicked += () => TryOn(item);
        }
    }

    private void SetSelectedItem(string look)
    {
        var owned = Car is { } car ? OwnedBy(car.Object.Name) : "";
        foreach (var item in m_Items) (item.Selected, item.Owned) = (item.Look == look, item.Look == owned);
        m_SelectedToBuy = look == owned ? null : m_Items.Find(item => item.Selected);
        m_Heading.Text = Localization.Localize(look == owned ? m_Terms.Title : "ID_Preview", GuiLocalize.CaseType.AllUpper);
        m_Name.Text = look.Length > 0 ? Localization.Localize(m_Terms.Names + look) : "–";
        BuyButton.Price = PriceOf(look);
        OnShown(m_Items.Find(item => item.Selected));
        ShowKeys();
    }

    /// <summary>
    /// Hides the buttons during the tour for new players, who need their coins for its next steps. The soft tour has no such
    /// limits.
    /// </summary>
    private void ShowKeys()
    {
        // Otherwise the next key press would leave the room. Only who clicked on a look and didn't buy it wants that. The offer may
        // also end under the question about it, which then can't return the focus to its button.
        var isAtKeys = Focus.Current == BuyButton || Focus.Current == RewardedButton || (BuyButton.Shown && Ui.ApprovePanel.IsOpen);
        if (!IsOffered && isAtKeys && m_Items.Find(item => item.Selected) is { } worn)
            Focus.Suggest(worn.Look == m_WornAtClick ? Ui.BottomPanel.NextButton : worn);
        BuyButton.Shown = IsOffered;
        m_Hint.Shown = !IsOffered;
        BuyButton.Usable = !m_IsPending && (!Ui.InTutorial || Registry.TutorialShown || Config.Instance.GetSoftTutorialActive());
        RewardedButton.Usable = BuyButton.Usable && AdManager.Instance.IsRewardedVideoAvailable();
        BuyButton.IsPending = m_IsPending;
    }

    private void TryOn(LookItem item)
    {
        if (Car is not { } car) return;
        if (m_IsPending)
        {
            // A video may wait for the connection for long, also when its look is no longer on the screen.
            Ui.TellHindrance();
            return;
        }

        if (!MayWear(car))
        {
            SoundManager.Instance.Play(MenuSound.Locked);
            return;
        }

        SoundManager.Instance.PlayButtonClick();
        var isAgain = item.Selected && Focus.Current == item;
        PutOn(car, item);
        m_Wearer = car;
        SetSelectedItem(item.Look);
        // After a click, Enter would otherwise leave for the race, and take the look off. For keys, a second press leads on.
        m_WornAtClick = Focus.Current == null ? OwnedBy(car.Object.Name) : null;
        if (IsOffered && (m_WornAtClick != null || isAgain)) Focus.Suggest(BuyButton);
        else if (isAgain) Focus.Suggest(Ui.BottomPanel.NextButton);
    }

    /// <summary>Its price for the present car, or null if that isn't known.</summary>
    private int? PriceOf(string look) => OnlineServicePF.GetCatalogItem(Car?.Object.Name) is { } item ? PriceOf(item, look) : null;

    /// <summary>The car may have been removed with its room meanwhile.</summary>
    private void TakeOff()
    {
        if (m_Wearer.OrNone() is { } car) UpgradeManager.ApplyOwnedCarUpgrades(car);
        m_Wearer = null;
    }

    private bool MayBuy(string car, string look) =>
        !m_IsPending && look.Length > 0 && Inventory.Instance.IsCarOwned(car) && Ui.CheckOnline();

    /// <summary>Buys exactly the look named in the question: while that was open, another one may have been selected.</summary>
    private void Buy(string car, string look, int price)
    {
        if (!MayBuy(car, look)) return;
        if (Car?.Object.Name != car || OwnedBy(car) == look || PriceOf(look) != price
            || !Inventory.Instance.HasEnoughVirtualCurrencyForItemPrice(price, 0, out _))
        {
            Ui.Tell("ID_PurchaseFailed");
            return;
        }

        var (oldIndex, newIndex) = (IndexOf(OwnedBy(car)), IndexOf(look));
        SetPending(true);
        Order(car, look, (_, change) =>
        {
            Analytics.Instance.SendCarUpgrade($"{m_Terms.Category}", car, price, 0, oldIndex, newIndex);
            Analytics.Instance.SendCurrencySpent(m_Terms.Spent, -change, 0, isFinalDif: false);
            OnBought(isPaid: price > 0);
        }, OnRefused);
    }

    /// <summary>The player may have left for a race, where nobody sprays.</summary>
    private void OnBought(bool isPaid)
    {
        if (!Alive) return;
        if (isPaid) SoundManager.Instance.PlayMoneySound();
        SoundManager.Instance.Play(MenuSound.Paint);
        SetPending(false);
    }

    private void OnRefused()
    {
        if (!Alive) return;
        SetPending(false);
        Ui.Tell(OnlineServicePF.PurchaseFailure);
    }

    private void EndPending()
    {
        if (Alive) SetPending(false);
    }

    private void SetPending(bool isPending)
    {
        m_IsPending = isPending;
        ShowKeys();
    }
}

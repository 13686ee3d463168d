using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.Customization;

/// <summary>All gear of one kind. A chosen piece is put on at once, and kept on if the player owns it.</summary>
public sealed class CharacterCustomizationPanel : Element
{
    private const float BesideMiddle = 160;

    /// <summary>The room beside the tabs and their keys.</summary>
    private const float NameWidth = 360;

    private readonly List<CharacterCustomizationItem> m_Items = [];
    private readonly GearSale m_Sale;
    private readonly Label m_Title;
    private readonly Label m_OwnedCount;
    private readonly ScrollView m_List;

    private CharacterCustomizationViewModel m_ViewModel = new();

    public CharacterCustomizationPanel(CustomizationType type)
    {
        (CustomizationType, m_Sale, Anchor, Shown) = (type, new GearSale(this), Anchor.Fill, false);
        Children =
        [
            m_Title = new Label
            {
                Dock = Anchor.TopRight, Position = new Vector2(-36, -36), Size = new Vector2(NameWidth, 50), FontSize = 40, Weight = FontWeight.ExtraBold,
                Leans = true, Align = TextAlign.Right,
            },
            m_OwnedCount = new Heading
            {
                Dock = Anchor.TopRight, Position = new Vector2(-36, -90), Size = new Vector2(NameWidth, 28), Align = TextAlign.Right,
            },
            m_List = new ScrollView
            {
                Anchor = Anchor.Fill, Margin = new Edges(34, 152, 36, 124), Content = ContentArea = new Grid
                {
                    Dock = Anchor.TopLeft, Columns = 4, Spacing = 10,
                },
            },
            BuyButton = new PriceButton { Anchor = Anchor.Bottom, Y = 64, Scale = new Vector2(0.78f), OnClick = () => m_Sale.TryBuy(SelectedItem) },
            RewardedButton = new VideoButton
            {
                Anchor = Anchor.Bottom, Position = new Vector2(BesideMiddle, 64), Size = new Vector2(300, 88),
                OnClick = () => m_Sale.WatchVideo(SelectedItem),
            },
        ];
    }

    public CustomizationType CustomizationType { get; }

    public Grid ContentArea { get; }

    public PriceButton BuyButton { get; }

    /// <summary>Offers the gear for watched videos.</summary>
    public VideoButton RewardedButton { get; }

    public IReadOnlyList<CharacterCustomizationItem> Items => m_Items;

    /// <summary>The piece that the driver has on now, perhaps only to try it.</summary>
    public CharacterCustomizationItem? SelectedItem { get; private set; }

    /// <summary>This kind's name in the services.</summary>
    public string Category => ExpressionCategory.Of(CustomizationType)!;

    /// <summary>The driver while he is being dressed. In the garage he only wears what the player has chosen.</summary>
    private static Character? Character => GarageManager.Instance is { IsInCharacterCustomization: true } garage ? garage.CharacterCustomization : null;

    private int Worn => CustomizationType switch
    {
        CustomizationType.Helmet => m_ViewModel.EquippedHelmet,
        CustomizationType.Gloves => m_ViewModel.EquippedGlove,
        _ => m_ViewModel.EquippedSuit,
    };

    /// <summary>
    /// Reads the pictures of a page in the background. It shows a dozen at once, and the game would stand still while reading them.
    /// </summary>
    public static void ReadAhead(CustomizationType type) =>
        Painter.ReadAhead(CustomizationRepository.Instance.GetInfos(type)!.ToArray().Select(info => info.Icon));

    public void OpenPanel()
    {
        Shown = true;
        GarageManager.Instance?.ChangeCharacterCustomizationCam(CustomizationType);
        if (m_Items.Count == 0) Fill();
        else Refresh();
        if (Character is { } figure) Select(figure[CustomizationType]);
    }

    public void ClosePanel()
    {
        Shown = false;
        // Retry a choice that couldn't be sent before.
        OnlineServicePF.UpdateCharacterCustomizationViewModel(m_ViewModel, CustomizationType);
    }

    public void OnLogin()
    {
        if (m_Items.Count > 0) Fill();
    }

    /// <summary>Updates the page with what the player now owns and wears.</summary>
    public void Refresh()
    {
        m_ViewModel = OnlineServicePF.GetCharacterCustomizationViewModel();
        foreach (var item in m_Items)
            if (Find(item.ID) is { } view) item.UpdateItem(view);
        ShowOffer();
    }

    /// <summary>Updates the page and dresses the driver in what he wears, without what was only tried on.</summary>
    public void OnBought()
    {
        Refresh();
        Select(Worn);
    }

    protected override void OnCreated()
    {
        CustomizationRepository.Instance.Downloaded += OnLogin;
        OnlineServicePF.RewardedAdCountersModel.ModelUpdated += ShowOffer;
    }

    protected override void OnDestroyed()
    {
        CustomizationRepository.Instance.Downloaded -= OnLogin;
        OnlineServicePF.RewardedAdCountersModel.ModelUpdated -= ShowOffer;
    }

    private void Fill()
    {
        m_ViewModel = OnlineServicePF.GetCharacterCustomizationViewModel();
        var selected = SelectedItem?.ID ?? Worn;
        ContentArea.Clear();
        m_Items.Clear();
        SelectedItem = null;
        var gear = CustomizationRepository.Instance;
        foreach (var info in gear.GetInfos(CustomizationType)!)
        {
            // The catalogue is sorted so that gear which isn't for sale yet comes last.
            if (Find(info.Id) is not { } view) break;
            Add(info, view);
        }

        // If the catalogue couldn't be loaded, show the default piece, which every player owns.
        if (m_Items.Count == 0 && gear.GetDefault(CustomizationType) is { } plain) Add(plain, new PurchasableView { Id = plain.Id, Purchased = true });
        Select(selected);
    }

    private void Add(CustomizationInfo info, PurchasableView view)
    {
        var item = new CharacterCustomizationItem(info, view);
        item.Clicked += () => OnSelected(item);
        m_Items.Add(ContentArea.Add(item));
    }

    private PurchasableView? Find(int id) => m_ViewModel.GetItems(CustomizationType)?.Find(view => view.Id == id);

    private void OnSelected(CharacterCustomizationItem item)
    {
        SoundManager.Instance.PlayButtonClick();
        // For keys, a second press leads on to the button that sells it.
        var isAgain = item == SelectedItem && Focus.Current == item;
        Select(item.ID);
        if (isAgain && BuyButton.Shown) Focus.Suggest(BuyButton);
        if (!item.IsPurchased) return;
        m_ViewModel.Equip(CustomizationType, item.ID);
        OnlineServicePF.UpdateCharacterCustomizationViewModel(m_ViewModel, CustomizationType);
        ShowOffer();
    }

    private void Select(int id)
    {
        if (m_Items.Find(item => item.ID == id) is not { } selected) return;
        SelectedItem = selected;
        if (Character is { } figure && figure[CustomizationType] != id) figure[CustomizationType] = id;
        ShowOffer();
        ContentArea.Arrange();
        m_List.Reveal(selected);
        if (Shown) Focus.Suggest(selected);
    }

    /// <summary>Marks the worn and the selected piece, and shows how the selected one can be bought.</summary>
    private void ShowOffer()
    {
        foreach (var item in m_Items) (item.IsSelected, item.IsWorn) = (item == SelectedItem, item.IsPurchased && item.ID == Worn);
        m_Title.Text = SelectedItem?.Title ?? "";
        var kind = Localization.Localize($"ID_{Category}", GuiLocalize.CaseType.AllUpper);
        m_OwnedCount.Text = $"{kind}  {m_Items.Count(item => item.IsPurchased)}/{m_Items.Count}";
        BuyButton.Shown = SelectedItem is { IsPurchased: false, IsPending: false };
        RewardedButton.Shown = BuyButton.Shown && SelectedItem!.RewardedAdCost > 0;
        BuyButton.X = RewardedButton.Shown ? -BesideMiddle : 0;
        if (!BuyButton.Shown) return;
        var offer = SelectedItem!;
        BuyButton.Text = Localization.Localize("ID_Buy", GuiLocalize.CaseType.AllUpper);
        (BuyButton.Price, BuyButton.IsInDiamonds) = (offer.CashPrice + offer.DiamondPrice, offer.DiamondPrice > 0);
        RewardedButton.Text = Localization.Localize("ID_Free", GuiLocalize.CaseType.AllUpper);
        RewardedButton.Needed = offer.RewardedAdCost;
        RewardedButton.Watched = OnlineServicePF.RewardedAdCountersModel.GetWatchedRewardedAdCountForExpression(offer.ID, Category);
    }
}

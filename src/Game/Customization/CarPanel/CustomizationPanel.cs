using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Customization;

/// <summary>
/// The pages for upgrades, paints and skins of the car in the room. The panel can be folded up to leave more room for the car, as
/// it is at first at the dealer's.
/// </summary>
public sealed class CustomizationPanel : Element
{
    /// <summary>The width of the tabs, which are outside the panel's left edge.</summary>
    public const float TabsWidth = 123;

    private const float OpenWidth = 540;
    private const float ClosedWidth = 355;
    private const float Top = 200;
    private const float Bottom = 160;
    private const float MostHeight = 720;

    private const float SlideSeconds = 0.2f;

    private readonly Pressable m_Handle;
    private readonly Image m_HandleArrow;
    private Tween? m_Sequence;
    private bool m_IsUpgrade;

    public CustomizationPanel()
    {
        (Dock, Position, Size, CatchesPointers) = (Anchor.TopRight, new Vector2(0, -Top), new Vector2(OpenWidth, MostHeight), true);
        Children =
        [
            m_Handle = new IconButton
            {
                Anchor = Anchor.TopLeft, Pivot = new Vector2(1, 0.5f), Y = -70, Size = new Vector2(64, 84), OnClick = OnClosePressed,
                Children = [m_HandleArrow = new Image { Icon = Icons.Down, Size = new Vector2(40) }],
            },
            UpgradeTabButton = new PanelTab { Y = -193, Icon = Icons.Wrench, OnClick = OnUpgradeTabPressed }.Localized("ID_Upgrade"),
            PaintTabButton = new PanelTab { Y = -323, Icon = Icons.Roller, OnClick = OnPaintTabPressed }.Localized("ID_Paint"),
            SkinTabButton = new PanelTab { Y = -453, Icon = Icons.Livery, OnClick = OnSkinTabPressed }.Localized("ID_Skin"),
            Overall = new OverallScore(),
            UpgradePanel = new UpgradePanel(this),
            PaintPanel = new PaintPanel(),
            SkinPanel = new SkinPanel(),
        ];
    }

    public PanelTab UpgradeTabButton { get; }

    public PanelTab PaintTabButton { get; }

    public PanelTab SkinTabButton { get; }

    public OverallScore Overall { get; }

    public UpgradePanel UpgradePanel { get; }

    public PaintPanel PaintPanel { get; }

    public SkinPanel SkinPanel { get; }

    /// <summary>
    /// Whether the player sits in the car, or has just left it. The panel and what was tried on then stay as they were before.
    /// </summary>
    private static bool IsAboutSeat =>
        IngarageUI.Instance!.Screens is { Current: GarageScreen.CarInterior } or { Previous: GarageScreen.CarInterior };

    /// <summary>Whether the panel is folded up.</summary>
    public bool Closed
    {
        get;
        private set
        {
            field = value;
            UpgradePanel.UpdateItem(value);
        }
    }

    /// <summary>The element to press next on the way to an upgrade.</summary>
    public Element? WayToUpgrade => !Shown ? null : Closed ? m_Handle : UpgradePanel.Shown ? UpgradePanel.FirstKey : UpgradeTabButton;

    public void OnUpgradeTabPressed() => OnTabPressed(UpgradePanel);

    public void OnPaintTabPressed() => OnTabPressed(PaintPanel);

    public void OnSkinTabPressed() => OnTabPressed(SkinPanel);

    public void OnClosePressed()
    {
        OpenClosePanel();
        SoundManager.Instance.PlayButtonClick();
    }

    public void OpenClosePanel()
    {
        if (m_Sequence is { IsPlaying: true }) return;
        Closed = !Closed;
        if (!Closed) UpgradePanel.Refresh();
        m_Sequence = new Sequence()
            .Append(this.SizeTo(Size with { X = Closed ? ClosedWidth : OpenWidth }, SlideSeconds).With(Ease.InSine))
            .Join(m_HandleArrow.TurnTo(ArrowTurn, SlideSeconds).With(Ease.InSine));
    }

    /// <summary>Opens or folds the panel without animation.</summary>
    public void Reset(bool isForceClose)
    {
        m_Sequence?.Kill();
        Closed = isForceClose;
        Size = Size with { X = Closed ? ClosedWidth : OpenWidth };
        m_HandleArrow.Rotation = ArrowTurn;
    }

    /// <summary>Updates the open page with the car's latest data from the services.</summary>
    public void Refresh()
    {
        if (UpgradePanel.Shown) UpgradePanel.Refresh();
        if (PaintPanel.Shown) PaintPanel.Refresh();
        if (SkinPanel.Shown) SkinPanel.Refresh();
        RefreshOverall();
    }

    /// <summary>What the account before still waits for is no reason to keep another one from buying.</summary>
    public void ForgetOrders()
    {
        UpgradePanel.ForgetOrders();
        PaintPanel.ForgetOrder();
        SkinPanel.ForgetOrder();
    }

    public void RefreshOverall()
    {
        if (!m_IsUpgrade && GarageManager.Instance?.CurrentCar is { } car) Overall.CountTo(OverallOf(car), SlideSeconds);
    }

    /// <summary>Takes off looks that the player hasn't bought. True if there were any.</summary>
    public bool ResetLooks()
    {
        if (PaintPanel.IsSelectedOwned() && SkinPanel.IsSelectedOwned()) return false;
        PaintPanel.CurrentCarChanged();
        SkinPanel.CurrentCarChanged();
        return true;
    }

    /// <summary>Set during an upgrade's animation, which then controls the overall score.</summary>
    public void ChangeUpgradeControl(bool isUpgrade) => m_IsUpgrade = isUpgrade;

    protected override void OnStarted()
    {
        Show(UpgradePanel);
        // Open missions keep it from starting until the player has gone on to the dealer.
        Reset(IngarageUI.Instance!.GarageScreen == GarageScreen.Shop);
        GarageManager.Instance!.CurrentCarChanged += OnCurrentCarChanged;
        AdManager.Instance.OnRewardedAvailabilityChanged += UpgradePanel.UpdateRewardedButtonAvailability;
        var screens = IngarageUI.Instance.Screens;
        screens.OnGarageScreenPreChange += OnGarageScreenPreChange;
        screens.OnGarageScreenChanged += OnGarageScreenChanged;
    }

    /// <summary>The pages aren't updated while the panel is hidden.</summary>
    protected override void OnEnabled()
    {
        if (!IsAboutSeat) Refresh();
    }

    /// <summary>Unsubscribes only from what outlives the panel; the room and the menus end together with it.</summary>
    protected override void OnDestroyed() =>
        AdManager.Instance.OnRewardedAvailabilityChanged -= UpgradePanel.UpdateRewardedButtonAvailability;

    protected override void OnArrange()
    {
        if (Parent is not { } parent) return;
        var height = MathF.Min(MostHeight, parent.Height - Top - Bottom);
        if (height == Size.Y) return;
        Size = Size with { Y = height };
        AdjustPanelLayout();
    }

    protected override void OnDraw(Painter painter) =>
        // Its right corners stay hidden behind the screen's edge.
        painter.Glass(painter.Area with { Width = painter.Area.Width + Measure.Radius }, 0.84f);

    private void OnTabPressed(Element page)
    {
        Canvas.FadeChanges();
        Show(page);
        SoundManager.Instance.PlayButtonClick();
        if (Closed) OpenClosePanel();
    }

    private void Show(Element page)
    {
        (PanelTab Tab, Element Page)[] pages = [(UpgradeTabButton, UpgradePanel), (PaintTabButton, PaintPanel), (SkinTabButton, SkinPanel)];
        // A look that was only tried on is taken off when its page closes.
        ResetLooks();
        foreach (var (tab, other) in pages) tab.Show(other.Shown = other == page);
        Overall.Shown = page == UpgradePanel;
        AdjustPanelLayout();
        Refresh();
    }

    /// <summary>The score of a car that is still being downloaded comes from the catalogue.</summary>
    private static float OverallOf(GameCar car)
    {
        if (car.GetOverallScore(-1) is > 0 and var score) return score;
        var known = OnlineServicePF.GetOwnedVehicle(car.Object.Name) ?? new OwnedVehicle(car.Object.Name);
        return OnlineServicePF.GetCatalogItem(known.Name)?.GetOverallScore(known) ?? 0;
    }

    private void AdjustPanelLayout() => UpgradePanel.AdjustPanelLayout(Overall.Height, Size.Y);

    private void OnCurrentCarChanged()
    {
        UpgradePanel.KillUpgradeAnimationOnCarChange();
        Refresh();
    }

    /// <summary>Delays the next screen, so that the player sees the car change back.</summary>
    private void OnGarageScreenPreChange(GarageScreen? from, GarageScreen to)
    {
        if (to != GarageScreen.CarInterior && ResetLooks() && to == GarageScreen.ModeSelection) IngarageUI.Instance!.GameModeSelectionDelay = true;
    }

    private void OnGarageScreenChanged(GarageScreen screen)
    {
        if (IsAboutSeat) return;
        if (screen is GarageScreen.Main or GarageScreen.Shop) Reset(screen == GarageScreen.Shop);
        Refresh();
    }

    private Vector3 ArrowTurn => new(0, 0, Closed ? -90 : 90);
}

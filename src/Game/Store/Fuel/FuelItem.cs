using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>A card that sells fuel for diamonds or a video.</summary>
public abstract class FuelItem : Element
{
    private const float ButtonHeight = 80;
    private const float Edge = 14;
    private const float SignSize = 58;
    private const int FramesBetweenLooks = 30;

    private bool m_IsWaiting;

    protected FuelItem(Pressable button)
    {
        ClaimButton = button;
        (button.Anchor, button.Y, button.Size) = (Anchor.AlongBottom, Edge + ButtonHeight / 2, new Vector2(-2 * Edge, ButtonHeight));
        button.Clicked += OnClaimClicked;
        Children = [button];
    }

    /// <summary>
    /// Raised after a purchase, with the number of added units. If the player has begun a video meanwhile, not before its end, since a
    /// race may follow.
    /// </summary>
    public event Action<int>? Bought;

    public Pressable ClaimButton { get; }

    protected Icon Sign { get; set => Change(ref field, value); } = Icons.Fuel;

    protected string TitleText { get; set => Change(ref field, value); } = "";

    protected string InfoText { get; set => Change(ref field, value); } = "";

    /// <summary>The key of the text that says what it is.</summary>
    protected virtual string Kind => "ID_Fuel";

    /// <summary>Whether buying it would have an effect now.</summary>
    protected virtual bool IsOfUse => true;

    /// <summary>The scene's interface, for questions to the player.</summary>
    private ISalesFloor Floor
    {
        get
        {
            var above = Parent;
            while (above is not ISalesFloor) above = above!.Parent;
            return (ISalesFloor)above;
        }
    }

    /// <summary>Updates the card's contents and price.</summary>
    public void Refresh()
    {
        Fill();
        ClaimButton.Usable = !m_IsWaiting && IsOfUse;
        if (ClaimButton is PriceKey key) key.IsPending = m_IsWaiting;
    }

    protected abstract void Fill();

    protected abstract void OnClaimClicked();

    protected override void OnEnabled() => Refresh();

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks == 0) Refresh();
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, Palette.Chalk.WithAlpha(0.07f));
        var room = area with { Height = area.Height - ButtonHeight - Edge };
        var middle = room.Center.Y - 16;
        painter.Icon(Sign, new Vector2(area.X + 30 + SignSize / 2, middle), SignSize, Sign == Icons.Endless ? Palette.Gold : Palette.Chalk);
        painter.Caption(
            new Area(area.X + 106, middle - 40, area.Width - 120, 80), TitleText, TextSize.Title, FontWeight.ExtraBold, Palette.Chalk, leans: true,
            align: TextAlign.Left);
        painter.Caption(
            new Area(area.X + 26, room.Bottom - 44, area.Width - 40, 30), InfoText, TextSize.Label, FontWeight.Bold, Palette.Paper, align: TextAlign.Left);
    }

    /// <summary>Sells something for diamonds.</summary>
    /// <param name="item">The item's name in reports.</param>
    /// <param name="price">In diamonds.</param>
    /// <param name="buy">Sends the request, with callbacks for success and failure.</param>
    protected void Sell(string item, int price, Action<Action, Action> buy)
    {
        SoundManager.Instance.PlayButtonClick();
        if (!Floor.CheckOnline()) return;
        var difference = Floor.Offer($"{Localization.Localize(Kind)} {TitleText}", 0, price, () => Buy(item, price, buy));
        Analytics.Instance.SendShopItemTapped(ShopCategory.Fuel, item, 0, price, difference);
    }

    /// <summary>Fills the tank for a video.</summary>
    protected void Watch(RewardType reason)
    {
        SoundManager.Instance.PlayButtonClick();
        if (!Floor.CheckOnline()) return;
        var before = OnlineServicePF.Fuel.CurrentFuel;
        AdManager.Instance.ShowRewardedVideo(reason, callback: () => Finish(before));
    }

    private void Buy(string item, int price, Action<Action, Action> buy)
    {
        var before = OnlineServicePF.Fuel.CurrentFuel;
        Wait(true);
        buy(() =>
        {
            Analytics.Instance.SendShopItemBuy(ShopCategory.Fuel, item, 0, price, "");
            Analytics.Instance.SendCurrencySpent(EconomyCurrencySpent.Fuel, 0, price, isFinalDif: false);
            if (Alive) SoundManager.Instance.PlayMoneySound();
            Finish(before);
        }, () =>
        {
            if (!Alive) return;
            Wait(false);
            Floor.Tell(OnlineServicePF.PurchaseFailure);
        });
    }

    /// <summary>Disables the button until the services have answered.</summary>
    private void Wait(bool isWaiting)
    {
        m_IsWaiting = isWaiting;
        if (Alive) Refresh();
    }

    private void Finish(int before)
    {
        if (!Alive) return;
        Wait(false);
        var units = OnlineServicePF.Fuel.CurrentFuel - before;
        AdManager.Instance.AfterVideo(this, () => Bought?.Invoke(units));
    }
}

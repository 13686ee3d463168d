using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Race.Interface;

/// <summary>The player's coins and diamonds, to which rewards fly after a race.</summary>
public sealed class MoneyCounters : Element
{
    private readonly CoinFlight m_CoinFlight;
    private int m_Expected;

    public MoneyCounters()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            new Row
            {
                Dock = Anchor.TopRight, Position = new Vector2(-32, -47), Spacing = 28,
                Children = [UserDiamond = new Balance(Icons.Diamond, Palette.Gem), UserGold = new Balance(Icons.Coin, Palette.Gold)],
            },
            m_CoinFlight = new CoinFlight(),
        ];
    }

    public Balance UserGold { get; }

    public Balance UserDiamond { get; }

    protected override void OnCreated()
    {
        OnlineServicePF.BalanceChanged += Update;
        PracticeShop.Instance.MoneyRevealed += OnMoneyRevealed;
    }

    protected override void OnDestroyed()
    {
        OnlineServicePF.BalanceChanged -= Update;
        PracticeShop.Instance.MoneyRevealed -= OnMoneyRevealed;
    }

    /// <summary>Updates the counters with the player's balances.</summary>
    public void Update() => (UserGold.Total, UserDiamond.Total) = PracticeShop.Instance.SeenMoney;

    /// <summary>Subtracts coins from the counter that the player already has but that will only fly later.</summary>
    public void Expect(int coins)
    {
        m_Expected += coins;
        UserGold.InFlight += coins;
        Update();
    }

    /// <summary>Animates granted coins or diamonds from an element to their counter.</summary>
    public void Fly(bool isGold, Element from, int amount)
    {
        Expect(-m_Expected);
        if (amount <= 0) return;
        var counter = isGold ? UserGold : UserDiamond;
        counter.InFlight += amount;
        // A screen that opens in this frame is only laid out at its end.
        Timers.AfterReal(Clock.FrameLength, () =>
        {
            counter.InFlight -= amount;
            Launch(isGold, from, amount);
        }, this);
    }

    private void OnMoneyRevealed(int coins, int diamonds)
    {
        if (!Shown) return;
        Launch(isGold: true, this, coins);
        Launch(isGold: false, this, diamonds);
    }

    private void Launch(bool isGold, Element from, int amount) => m_CoinFlight.Start(
        isGold ? UserGold : UserDiamond, ResourceManager.Instance.GameResources.CurrencySprites.ElementAtOrDefault(isGold ? 0 : 1),
        from.CanvasPosition, amount);
}

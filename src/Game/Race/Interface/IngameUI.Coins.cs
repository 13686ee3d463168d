/*
 * Keeps running totals of coins and diamonds for the bar at the top, apart from the labels that
 * show them. The totals are loaded from the inventory or the online service, and
 * UpdateCurrencyTexts copies them to the labels. Animate splits an amount over a few icons, and
 * each adds its share to a total as it lands. CreateCounters has to be enumerated first, since it
 * builds the labels and landing places that the rest relies on.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Core;

namespace Duneshift.Game.Race.Interface;

/// <summary>The counters of coins and diamonds, and the coins that fly into them.</summary>
public sealed partial class IngameUI
{
    private const int MostFlyingCoins = 5;

    /// <summary>
    /// Landed coins stay in here, hidden, until the next Animate destroys them.
    /// </summary>
    private readonly List<Element> m_moneyList = [];
    private int m_UserGoldInFinish;
    private int m_UserDiamondInFinish;
    private Tween? m_MoneySequence;

    public Element TopPanel { get; private set; } = null!;

    public NumberLabel UserGold { get; private set; } = null!;

    public NumberLabel UserDiamond { get; private set; } = null!;

    /// <summary>Where flying coins land.</summary>
    public Element GoldPosition { get; private set; } = null!;

    public Element DiamondPosition { get; private set; } = null!;

    /// <summary>Lies below the result, whose own texts need no darkness.</summary>
    private Element TopScrim { get; }

    /// <summary>
    /// Loads the totals only; the labels keep their old numbers until UpdateCurrencyTexts(true)
    /// runs.
    /// </summary>
    public void UpdateStaticCurrencies() => (m_UserGoldInFinish, m_UserDiamondInFinish) = (Inventory.Instance.Coins, Inventory.Instance.Diamonds);

    public void UpdateOnlineServiceMoney()
    {
        (m_UserGoldInFinish, m_UserDiamondInFinish) = (OnlineServicePF.Coins, OnlineServicePF.Diamonds);
        UpdateCurrencyTexts(true);
    }

    public void UpdateCurrencyTexts(bool isEnabled)
    {
        TopPanel.Shown = TopScrim.Shown = isEnabled;
        if (isEnabled) (UserGold.Value, UserDiamond.Value) = (m_UserGoldInFinish, m_UserDiamondInFinish);
    }

    public void UpdateCurrencyText(NumberLabel currencyText, bool animate)
    {
        // Coins land 0.16 s apart, so a pulse may still be running; it is stopped and the scale
        // reset, or the label could stay enlarged.
        m_MoneySequence?.Kill();
        currencyText.Scale = Vector2.One;
        if (animate) m_MoneySequence = currencyText.ScaleTo(1.2f, 0.08f).Loop(2, LoopKind.Yoyo);
    }

    /// <summary>Lets coins or diamonds spread from an element and fly into their counter, which grows as they arrive.</summary>
    public void Animate(bool isGold, Element from, int moneyAmount)
    {
        if (moneyAmount <= 0) return;
        foreach (var coin in m_moneyList) coin.Destroy();
        m_moneyList.Clear();
        var count = Math.Min(moneyAmount, MostFlyingCoins);
        for (var i = 0; i < count; i++)
        {
            // The last coin also carries the remainder, so the shares add up to the amount: 23
            // over five coins gives 4, 4, 4, 4 and 7.
            var share = moneyAmount / count + (i == count - 1 ? moneyAmount % count : 0);
            m_moneyList.Add(StartCoin(isGold, from, i, share));
        }
    }

    private Image StartCoin(bool isGold, Element from, int index, int share)
    {
        var coin = Add(new Image { Size = new Vector2(64), Icon = isGold ? Icons.Coin : Icons.Diamond, Color = isGold ? Palette.Gold : Palette.Gem });
        coin.CanvasPosition = from.CanvasPosition;
        // Fans the coins out to alternate sides, each 40 further along: offsets (0, 0), (-20, 40),
        // (40, 80), (-60, 120), (80, 160).
        coin.MoveBy(new Vector2(index % 2 == 0 ? 20 * index : -20 * index, 40 * index), 0.45f).With(Ease.OutQuint);
        var target = isGold ? GoldPosition : DiamondPosition;
        // Coin 0 leaves after 0.15 s and coin 4 after 0.79 s, landing at about 1.59 s. The target
        // is read now, so a counter that moves later is not followed.
        new Sequence()
            .AppendInterval(0.16f * index + 0.15f)
            .Append(coin.FlyTo(target.CanvasPosition, 0.8f).With(Ease.OutQuint))
            .AppendCallback(() => OnCoinArrived(isGold, share, coin));
        return coin;
    }

    private void OnCoinArrived(bool isGold, int share, Element coin)
    {
        if (isGold) UserGold.Value = m_UserGoldInFinish += share;
        else UserDiamond.Value = m_UserDiamondInFinish += share;
        UpdateCurrencyText(isGold ? UserGold : UserDiamond, true);
        coin.Shown = false;
    }

    private IEnumerable<Element> CreateCounters()
    {
        yield return TopPanel = new Element
        {
            Anchor = Anchor.AlongTop, Y = -72, Size = new Vector2(0, 80), Shown = false,
            Children =
            [
                GoldPosition = new Image { Anchor = Anchor.Right, X = -330, Size = new Vector2(40), Icon = Icons.Coin, Color = Palette.Gold },
                UserGold = Counter(-296),
                DiamondPosition = new Image
                {
                    Anchor = Anchor.Right, X = -140, Size = new Vector2(40), Icon = Icons.Diamond, Color = Palette.Gem,
                },
                UserDiamond = Counter(-106),
            ],
        };
    }

    /// <summary>
    /// The pivot at the left edge makes x the start of the number, 34 units right of its icon's X.
    /// </summary>
    private static NumberLabel Counter(float x) => new()
    {
        Anchor = Anchor.Right, Pivot = new Vector2(0, 0.5f), X = x, Size = new Vector2(140, 50), FontSize = TextSize.Balance,
        Weight = FontWeight.Bold, Leans = false, Outline = 2,
    };
}

using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Race.Interface;

/// <summary>What the player has in coins and diamonds, and what flies into it after a race.</summary>
public sealed class MoneyCounters : Element
{
    private const int MostFlyingCoins = 5;

    private readonly List<Element> m_FlyingCoins = [];
    private int m_Gold;
    private int m_Diamonds;
    private Tween? m_MoneySequence;

    public MoneyCounters()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            GoldPosition = Sign(Icons.Coin, Palette.Gold, -330),
            UserGold = Counter(-296),
            DiamondPosition = Sign(Icons.Diamond, Palette.Gem, -140),
            UserDiamond = Counter(-106),
        ];
    }

    public NumberLabel UserGold { get; }

    public NumberLabel UserDiamond { get; }

    /// <summary>Where flying coins land.</summary>
    public Element GoldPosition { get; }

    public Element DiamondPosition { get; }

    /// <summary>Takes over what the player has now.</summary>
    public void Update()
    {
        (m_Gold, m_Diamonds) = (Inventory.Instance.Coins, Inventory.Instance.Diamonds);
        (UserGold.Value, UserDiamond.Value) = (m_Gold, m_Diamonds);
    }

    /// <summary>Lets coins or diamonds spread from an element and fly into their counter, which grows as they arrive.</summary>
    public void Fly(bool isGold, Element from, int amount)
    {
        if (amount <= 0) return;
        // The balance holds already what is about to arrive.
        Update();
        if (isGold) UserGold.Value = m_Gold -= amount;
        else UserDiamond.Value = m_Diamonds -= amount;
        foreach (var coin in m_FlyingCoins) coin.Destroy();
        m_FlyingCoins.Clear();
        var count = Math.Min(amount, MostFlyingCoins);
        for (var i = 0; i < count; i++) m_FlyingCoins.Add(Start(isGold, from, i, amount / count + (i == count - 1 ? amount % count : 0)));
    }

    private static Image Sign(Icon icon, Color color, float x) =>
        new() { Anchor = Anchor.TopRight, Position = new Vector2(x, -72), Size = new Vector2(40), Icon = icon, Color = color };

    private static NumberLabel Counter(float x) => new()
    {
        Anchor = Anchor.TopRight, Pivot = new Vector2(0, 0.5f), Position = new Vector2(x, -72), Size = new Vector2(140, 50),
        FontSize = TextSize.Balance, Weight = FontWeight.Bold, Leans = false, Outline = 2,
    };

    private Image Start(bool isGold, Element from, int index, int share)
    {
        var (icon, color, target) = isGold ? (Icons.Coin, Palette.Gold, GoldPosition) : (Icons.Diamond, Palette.Gem, DiamondPosition);
        var coin = Add(new Image { Size = new Vector2(64), Icon = icon, Color = color });
        coin.CanvasPosition = from.CanvasPosition;
        coin.MoveBy(new Vector2(index % 2 == 0 ? 20 * index : -20 * index, 40 * index), 0.45f).With(Ease.OutQuint);
        new Sequence()
            .AppendInterval(0.16f * index + 0.15f)
            .Append(coin.FlyTo(target.CanvasPosition, 0.8f).With(Ease.OutQuint))
            .AppendCallback(() => OnArrived(isGold, share, coin));
        return coin;
    }

    private void OnArrived(bool isGold, int share, Element coin)
    {
        if (isGold) UserGold.Value = m_Gold += share;
        else UserDiamond.Value = m_Diamonds += share;
        Punch(isGold ? UserGold : UserDiamond);
        coin.Shown = false;
        SoundManager.Instance.Play(MenuSound.Coin, m_FlyingCoins.IndexOf(coin));
    }

    private void Punch(NumberLabel counter)
    {
        m_MoneySequence?.Kill();
        counter.Scale = Vector2.One;
        m_MoneySequence = counter.ScaleTo(1.2f, 0.08f).Loop(2, LoopKind.Yoyo);
    }
}

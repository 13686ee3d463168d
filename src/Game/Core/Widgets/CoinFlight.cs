using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Core.Widgets;

/// <summary>
/// Coins, diamonds or cans of fuel that fan out and fly to their counter. The counter subtracts what hasn't landed yet, so that
/// it always ends on the true balance, even if that changes meanwhile.
/// </summary>
public sealed class CoinFlight : Element
{
    private const int MostCoins = 5;
    private const float SizeAtStart = 78;
    private const float ScaleAtEnd = 0.5f;
    private const float FanSeconds = 0.45f;
    private const float FlightSeconds = 0.8f;
    private const float SecondsBetween = 0.16f;

    public CoinFlight() => (Anchor, Reachable) = (Anchor.Fill, false);

    /// <summary>Whether any coin is still flying.</summary>
    public bool IsUnderWay => Children.Count > 0;

    /// <param name="counter">Must have the new balance before the first coin lands.</param>
    /// <param name="picture">The picture of each coin.</param>
    /// <param name="from">The start, in canvas units.</param>
    /// <param name="amount">The value of all coins together.</param>
    public void Start(ICounter counter, Texture? picture, Vector2 from, int amount)
    {
        if (amount <= 0) return;
        counter.InFlight += amount;
        var count = Math.Min(amount, MostCoins);
        for (var i = 0; i < count; i++) Launch(i, amount / count + (i == count - 1 ? amount % count : 0));

        void Launch(int index, int share)
        {
            var coin = Add(new Image { Size = new Vector2(SizeAtStart), Texture = picture, KeepsAspect = true });
            coin.CanvasPosition = from;
            coin.MoveBy(new Vector2(index % 2 == 0 ? 20 * index : -20 * index, 40 * index), FanSeconds).With(Ease.OutQuint);
            new Sequence()
                .AppendInterval(SecondsBetween * index + 0.15f)
                .Append(coin.FlyTo(counter.Sign, FlightSeconds).With(Ease.OutQuint))
                .Join(coin.ScaleTo(ScaleAtEnd, FlightSeconds).With(Ease.OutQuint))
                .AppendCallback(() => Land(coin, index, share));
        }

        void Land(Element coin, int index, int share)
        {
            coin.Destroy();
            counter.InFlight -= share;
            counter.Swell();
            SoundManager.Instance.Play(MenuSound.Coin, index);
        }
    }
}

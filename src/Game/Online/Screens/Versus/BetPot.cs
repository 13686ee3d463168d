using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Online.Screens;

/// <summary>The pot in the middle: both players' coins fly there, and the prize counts up.</summary>
public sealed class BetPot : Element, ICounter
{
    private const float StakeAt = 366;
    private const float SecondsToStart = 0.2f;
    private const float SecondsOfFlight = 1.9f;

    private readonly Label m_Title;
    private readonly Sum m_BetMoney;
    private readonly Sum m_PlayerBet;
    private readonly Sum m_OpponentBet;
    private readonly CoinFlight m_Coins;
    private Tween? m_BetMoneySequence;

    /// <param name="coins">Lies over the whole screen.</param>
    public BetPot(CoinFlight coins)
    {
        (m_Coins, Size, Anchor) = (coins, new Vector2(900, 200), Anchor.Bottom);
        Children =
        [
            m_Title = new Label
            {
                Y = 82, Size = new Vector2(300, 28), FontSize = TextSize.Label, Weight = FontWeight.SemiBold, Align = TextAlign.Center,
                Color = Palette.Paper,
            },
            m_BetMoney = new Sum { Size = new Vector2(640, 150), FontSize = TextSize.Reward, Align = TextAlign.Center },
            Sign = new Element(),
            m_PlayerBet = CreateStake(-StakeAt),
            m_OpponentBet = CreateStake(StakeAt),
        ];
        Shown = false;
    }

    public Element Sign { get; }

    public int InFlight
    {
        get;
        set
        {
            field = value;
            m_BetMoney.Value = Math.Max(0, Prize - value);
        }
    }

    private int Prize { get; set; }

    /// <summary>Shows what the race will cost, as long as the player can still go back.</summary>
    public void Announce(int fee)
    {
        m_BetMoneySequence?.Kill();
        m_Title.Localized("ID_Bet", GuiLocalize.CaseType.AllUpper);
        (Prize, InFlight, Shown) = (fee, 0, fee > 0);
        m_PlayerBet.Alpha = m_OpponentBet.Alpha = 0;
    }

    /// <param name="fee">What each of the two puts in.</param>
    /// <param name="prize">What the winner gets.</param>
    public void Collect(int fee, int prize)
    {
        m_Title.Localized("ID_Prize", GuiLocalize.CaseType.AllUpper);
        (Prize, InFlight, Shown) = (prize, 0, true);
        // The coins land where the sign will stand in the end.
        Sign.X = m_BetMoney.SignX;
        InFlight = prize;
        foreach (var stake in (Sum[])[m_PlayerBet, m_OpponentBet]) (stake.Value, stake.Alpha) = (fee, 1);
        m_BetMoneySequence?.Kill();
        m_BetMoneySequence = new Sequence()
            .AppendInterval(SecondsToStart)
            .AppendCallback(() =>
            {
                InFlight = 0;
                Launch(m_PlayerBet, prize - prize / 2);
                Launch(m_OpponentBet, prize / 2);
            })
            .AppendInterval(SecondsOfFlight)
            .Append(m_PlayerBet.FadeTo(0, 0.3f))
            .Join(m_OpponentBet.FadeTo(0, 0.3f));
    }

    public void Hide()
    {
        m_BetMoneySequence?.Kill();
        Shown = false;
    }

    /// <summary>The prize alone counts, without a bounce.</summary>
    public void Swell() { }

    private static Sum CreateStake(float x) => new()
    {
        X = x, Y = 2, Size = new Vector2(200, 44), FontSize = TextSize.Balance, Align = TextAlign.Center, Color = Palette.Chalk,
    };

    private void Launch(Element from, int amount) => m_Coins.Start(
        this, ResourceManager.Instance.GameResources.CurrencySprites.ElementAtOrDefault(0), from.CanvasPosition, amount);
}

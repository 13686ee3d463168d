/*
 * Lets the player claim a room's reward and waits for the services to answer. OnOpened resets the
 * state and shows the amount, and OnClaimPressed sends the request. Success leads to Finish, which
 * starts the coins, closes the panel and raises Claimed; failure shows Fault and frees the button
 * for another try. IsPending links these steps: while it is set, neither another claim nor closing
 * by the player gets through.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>A room's prize, earned and ready to be taken, in the garage or right after the race. Its coins fly once the services have paid.</summary>
public sealed class ClaimPrizePanel : RoomPopup
{
    private const float HeadHeight = 400;
    private const float DegreesPerSecond = -200;

    private readonly Prize m_Prize;
    private readonly Sum m_RewardsText;
    private readonly MainButton m_Claim;
    private readonly Ring m_Busy;

    public ClaimPrizePanel() : base(960, 824) => Fill(
        m_Prize = new Prize(this) { Anchor = Anchor.Fill },
        m_RewardsText = new Sum
        {
            Anchor = Anchor.Top, Y = -526, Size = new Vector2(860, 160), FontSize = 152, Align = TextAlign.Center,
        },
        Fault = new Label
        {
            Anchor = Anchor.Bottom, Y = 190, Size = new Vector2(860, 34), FontSize = TextSize.Button, Align = TextAlign.Center,
            Color = Palette.Red,
        }
            .Localized("ID_PrizeNotClaimed"),
        m_Claim = new MainButton { Anchor = Anchor.Bottom, Y = 112, Icon = null, OnClick = OnClaimPressed },
        m_Busy = new Ring { Anchor = Anchor.Bottom, Y = 112, Size = new Vector2(64), Stroke = 7, Value = 0.3f, Color = Palette.Chalk });

    /// <summary>Raised when the services have paid the prize.</summary>
    public event Action? Claimed;

    /// <summary>Shown if nothing was paid.</summary>
    public Label Fault { get; }

    public MainButton ClaimButton => m_Claim;

    /// <summary>
    /// One switch for the whole waiting state: the ring takes the place of the button's text, and
    /// the button can't be used. Set it rather than the controls themselves, so that they don't
    /// drift apart.
    /// </summary>
    private bool IsPending
    {
        get;
        set
        {
            field = m_Busy.Shown = value;
            m_Claim.Usable = !value;
            m_Claim.Text = value ? "" : Localization.Localize("ID_Claim", GuiLocalize.CaseType.AllUpper);
        }
    }

    public void OnClaimPressed()
    {
        // A press while a claim is under way, or with no reward to take, does nothing.
        if (IsPending || Room?.GetTrophyOrKeyReward() is not { } reward) return;
        SoundManager.Instance.PlayButtonClick();
        (IsPending, Fault.Shown) = (true, false);
        // The amount comes from the reward read at the press, so the coins that fly don't depend
        // on what the room reports after the claim.
        OnlineServicePF.ClaimBetRoom(Index, () => Finish(reward.CO), () =>
        {
            // The answer may come after the panel is gone, so its controls are only touched while
            // it is alive.
            if (Alive) (IsPending, Fault.Shown) = (false, true);
        });
    }

    /// <summary>A claim that was already sent can't be cancelled.</summary>
    public override void OnClosePressed()
    {
        if (!IsPending) base.OnClosePressed();
    }

    /// <summary>
    /// Clears what an earlier opening left behind, such as a shown fault, before the new room's
    /// reward is filled in.
    /// </summary>
    protected override void OnOpened()
    {
        (IsPending, Fault.Shown) = (false, false);
        m_RewardsText.Value = Room?.GetTrophyOrKeyReward()?.CO ?? 0;
        // The picture is drawn from the panel's current room and index, so it has to be redrawn
        // for each opening.
        m_Prize.Touch();
        SoundManager.Instance.Celebrate(MenuSound.Gift);
        Focus.Suggest(m_Claim);
    }

    protected override void OnFrame()
    {
        // At 200 degrees per second, a full turn takes 1.8 seconds.
        if (IsPending) m_Busy.Rotation += new Vector3(0, 0, DegreesPerSecond * Clock.RealDelta);
    }

    private void Finish(int coins)
    {
        // If the panel is gone by now, no coins fly and Claimed isn't raised, though the services
        // have paid.
        if (!Alive) return;
        // The coins start from the sum on this panel, so they are sent off before it closes. The
        // garage is preferred when it exists; otherwise the race's interface animates them, if
        // there is one.
        if (IngarageUI.Instance is { } garage) garage.Animate(AnimationCurrencyType.Cash, m_RewardsText.CanvasPosition, coins);
        else IngameUI.Instance?.Animate(true, m_RewardsText, coins);
        UpdatePanel(false);
        Claimed?.Invoke();
    }

    private sealed class Prize(ClaimPrizePanel panel) : Element
    {
        protected override void OnDraw(Painter painter)
        {
            if (panel.Room is not { } room) return;
            var area = painter.Area;
            RoomHead.DrawRoad(painter, area with { Height = HeadHeight }, panel.Index, Color.White);
            var middle = new Vector2(area.Center.X, 168);
            painter.Circle(middle, 116, Palette.Ink.WithAlpha(0.86f));
            // Without a key icon for this index, just the dark disc is seen.
            if (ResourceManager.Instance.GetIcon($"KeyIcon_{panel.Index}") is { } key)
                painter.Picture(key, Area.Around(middle, 150, 150), Color.White, keepsAspect: true);
            painter.Caption(new Area(0, 318, area.Width, 28), DescribeGoal(room), TextSize.Label, FontWeight.SemiBold, Palette.Paper);
            painter.Caption(
                new Area(40, 344, area.Width - 80, 84), room.Heading,
                TextSize.Title, FontWeight.ExtraBold, Palette.Chalk, leans: true);
        }
    }
}

using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>A game for more coins: drive the needle into a good zone and claim while it is there.</summary>
public sealed partial class MultiplierPanel : Element
{
    /// <summary>On lower screens, the notice of a completed mission appears where the title is.</summary>
    private const float LeastHeightBelowNotice = 1040;

    private readonly Label m_Title;
    private readonly FocusMemory m_FocusMemory = new();
    private readonly MouseThrottle m_MouseThrottle = new();
    private int m_TotalAmount;
    private int m_CoinsBefore;
    private MultiplierPanelIndicator m_MultiplierIndicator = new();
    private bool m_GasPressed;
    private bool m_IsPedalDown;
    private bool m_IsKeyHeld;
    private bool m_IsClaimPressed;

    /// <summary>From the claim until the services have paid for its video, or the player has skipped it or waits no longer.</summary>
    private bool m_IsVideoOn;
    private bool m_ArrowAnimActive;
    private Tween? m_LeftArrowLoop;

    public MultiplierPanel()
    {
        Anchor = Anchor.Fill;
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.7f), CatchesPointers = true },
            MainPanel = new Plate
            {
                Size = new Vector2(1240, 820), CatchesPointers = true,
                Children =
                [
                    m_Title = new Label
                    {
                        Anchor = Anchor.Top, Y = -54, Size = new Vector2(1000, 70), FontSize = TextSize.MainButton,
                        Weight = FontWeight.ExtraBold, Leans = true, Align = TextAlign.Center,
                    }
                        .Localized("ID_MultiplyCoins", GuiLocalize.CaseType.AllUpper),
                    new Label
                    {
                        Anchor = Anchor.Top, Y = -104, Size = new Vector2(1160, 40), FontSize = TextSize.Button, Align = TextAlign.Center,
                        Color = Palette.Paper,
                    }
                        .Localized("ID_MultiplyCoinsHow"),
                    Indicator = new MultiplierGauge { Position = new Vector2(-300, 40) },
                    MultiplierText1 = new NumberLabel
                    {
                        Position = new Vector2(-300, -130), Size = new Vector2(160, 70), FontSize = TextSize.MainButton,
                        Suffix = "X", Align = TextAlign.Center,
                    },
                    new Image { Position = new Vector2(160, 120), Size = new Vector2(70), Icon = Icons.Coin, Color = Palette.Gold },
                    RewardText = new NumberLabel
                    {
                        Pivot = new Vector2(0, 0.5f), Position = new Vector2(214, 120), Size = new Vector2(330, 110),
                        FontSize = TextSize.Headline, Color = Palette.Gold,
                    },
                    GasMain = new Pedal
                    {
                        Icon = Icons.GasPedal, Position = new Vector2(300, -60),
                        Children = [new Keycap { Text = "\u2191", Anchor = Anchor.Bottom, Y = 2 }],
                    },
                    LeftArrow = Arrow(Icons.Right, 120, -60),
                    RightArrow = Arrow(Icons.Down, 300, -196),
                    ClaimButton = new MainButton
                    {
                        Anchor = Anchor.Bottom, Position = new Vector2(300, 92), Size = new Vector2(460, 112),
                        Icon = Icons.Video, OnClick = OnClaimButtonPressed,
                    }
                        .Localized("ID_Claim", GuiLocalize.CaseType.AllUpper),
                    new Button
                    {
                        Anchor = Anchor.Bottom, Position = new Vector2(-300, 92), Size = new Vector2(300, 84),
                        OnClick = OnClosePressed,
                    }
                        .Localized("ID_NoThanks", GuiLocalize.CaseType.AllUpper),
                ],
            },
        ];
        GasMain.Held += PressGas;
    }

    public Element MainPanel { get; }

    public MultiplierGauge Indicator { get; }

    public NumberLabel MultiplierText1 { get; }

    public NumberLabel RewardText { get; }

    public Pedal GasMain { get; }

    /// <summary>Points at the pedal while there is nothing to claim.</summary>
    public Element LeftArrow { get; }

    /// <summary>Points at the button.</summary>
    public Element RightArrow { get; }

    public MainButton ClaimButton { get; }

    public void UpdatePanel(bool active, int amount)
    {
        m_TotalAmount = amount;
        Shown = active;
        m_LeftArrowLoop?.Kill();
        if (!active)
        {
            MainPanel.Scale = Vector2.One;
            // Who doesn't wait for the payment sees the result without it, and it must not open the result once more.
            m_IsVideoOn = false;
            StopSounds();
            return;
        }

        MainPanel.Scale = Vector2.Zero;
        MainPanel.ScaleTo(1, 0.3f).With(Ease.OutBack);
        m_MultiplierIndicator = new MultiplierPanelIndicator();
        m_IsClaimPressed = m_IsVideoOn = false;
        m_FocusMemory.Remember();
        RightArrow.Shown = false;
        LeftArrow.Shown = true;
        Focus.Suggest(ClaimButton);
        m_LeftArrowLoop = LeftArrow.MoveBy(new Vector2(30, 0), 0.3f).Loop(-1, LoopKind.Yoyo);
    }

    public void OnGasDown()
    {
        m_GasPressed = true;
        LeftArrow.Shown = false;
        RightArrow.Shown = true;
        if (!m_ArrowAnimActive)
        {
            m_ArrowAnimActive = true;
            RightArrow.MoveBy(new Vector2(0, -24), 0.3f).Loop(-1, LoopKind.Yoyo);
        }
    }

    public void OnGasUp() => m_GasPressed = false;

    public void OnClaimButtonPressed()
    {
        if (m_IsVideoOn || m_MultiplierIndicator.GetMultiplier(out _) <= 1 || !AdManager.Instance.IsRewardedVideoAvailable()) return;
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendMultiplierUsed();
        (m_IsClaimPressed, m_IsVideoOn, m_CoinsBefore) = (true, true, OnlineServicePF.Coins);
        Timers.AfterReal(0.5f, () =>
        {
            if (Shown) m_MultiplierIndicator.OnPressed(m_TotalAmount, callIfSkipped: () => m_IsVideoOn = false);
        }, this);
    }

    public void OnClosePressed()
    {
        if (!Shown) return;
        SoundManager.Instance.PlayButtonClick();
        Close(paidMultiplier: 1);
    }

    protected override void OnCreated() => OnlineServicePF.RewardedAdWatchFinished += RewardedFinish;

    protected override void OnDestroyed() => OnlineServicePF.RewardedAdWatchFinished -= RewardedFinish;

    protected override void OnFrame()
    {
        m_Title.Alpha = Height < LeastHeightBelowNotice && IngameUI.Instance is { MissionNotifPanel.Shown: true } ? 0 : 1;
        TakeKeys();
        m_MouseThrottle.Update(GasMain.IsHeld, steers: ClaimButton.IsHeld, brakes: false);
        // A mouse can't hold the pedal and claim at once: the needle stands until it is there.
        var waits = m_MouseThrottle.IsOnItsWay && !m_GasPressed;
        ShowPedal(m_GasPressed || waits);
        if (!m_IsClaimPressed && !waits) m_MultiplierIndicator.Update(m_GasPressed);
        var multiplier = m_MultiplierIndicator.GetMultiplier(out var zone);
        (Indicator.Needle, Indicator.Zone) = (m_MultiplierIndicator.Angle, zone);
        MultiplierText1.Value = multiplier;
        RewardText.Value = m_TotalAmount * multiplier;
        ClaimButton.Usable = multiplier > 1 && !m_IsVideoOn;
        // Who still held the pedal at the end of the race has to be told that it is needed again.
        if (!m_GasPressed && multiplier == 1) (LeftArrow.Shown, RightArrow.Shown) = (true, false);
        if (m_IsClaimPressed) StopSounds();
        else PlayEngine(m_MultiplierIndicator.GetValue());
    }

    private static Element Arrow(Icon icon, float x, float y) =>
        new Image { Position = new Vector2(x, y), Size = new Vector2(64), Icon = icon, Color = Palette.Orange };

    private void Close(int paidMultiplier)
    {
        UpdatePanel(false, m_TotalAmount);
        m_FocusMemory.Restore();
        if (IngameUI.Instance is { } screen)
        {
            var added = (paidMultiplier - 1) * m_TotalAmount;
            if (GameManager.IsDuel)
            {
                // Its result is already open, and shows the coins without the video's.
                screen.MultiResultPanel.PlayerResultPanel.Earnings.Add("ID_Reward", added);
                if (added > 0) screen.Animate(true, RewardText, added);
            }
            else
            {
                screen.Money.Expect(added);
                if (GameManager.IsChallenge) screen.ChallengeResultPanel.UpdatePanel(true, paidMultiplier);
                else screen.SinglePanel.OpenPanel(paidMultiplier, true);
            }
        }

        Analytics.Instance.SendMultiplierDismissed();
    }

    /// <summary>The key and the trigger that accelerate on the road do it here too.</summary>
    private void TakeKeys()
    {
        var isHeld = Input.IsDown(Key.Up) || Input.Axis(PadAxis.RightTrigger) > 0.1f;
        if (isHeld == m_IsKeyHeld) return;
        m_IsKeyHeld = isHeld;
        PressGas(isHeld);
    }

    private void ShowPedal(bool isDown)
    {
        if (isDown == m_IsPedalDown) return;
        m_IsPedalDown = isDown;
        GasMain.PressTo(new Vector2(0.95f, isDown ? 0.7f : 1), isDown ? 1 : 0);
    }

    private void PressGas(bool isHeld)
    {
        if (isHeld) OnGasDown();
        else OnGasUp();
    }

    /// <summary>The services have paid, perhaps only now for an earlier race; a video that was skipped, failed or refused never leads here.</summary>
    private void RewardedFinish()
    {
        if (m_IsVideoOn && AdManager.Instance.LastRewardType == RewardType.RaceMultiplier)
            Close(1 + (OnlineServicePF.Coins - m_CoinsBefore) / m_TotalAmount);
    }
}

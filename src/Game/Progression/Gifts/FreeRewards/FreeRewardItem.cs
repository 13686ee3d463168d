/*
 * Shows one kind of free reward with its amount and, in the same place, a free button, a video
 * button or the time left. Refresh takes all of this from the status in FreeRewardsModel and must
 * be called again for the countdown to move. Both buttons lead to Claim, which blocks them until
 * the model calls back, then reports the gain, starts the animation and refreshes the item for the
 * next stage.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Progression;

/// <summary>A small extra reward for the time until the next gift.</summary>
public sealed class FreeRewardItem : Element
{
    private readonly MultiStageClaimableRewardType m_Type;
    private readonly Label m_Amount;
    private readonly GainButton m_FreeButton;
    private readonly Button m_VideoButton;
    private readonly Label m_RemainingText;
    /// <summary>
    /// True between a claim and its answer; Refresh keeps both buttons unusable meanwhile, which
    /// prevents a second claim.
    /// </summary>
    private bool m_IsWaiting;

    public FreeRewardItem(MultiStageClaimableRewardType type)
    {
        m_Type = type;
        Size = new Vector2(210, 128);
        Children =
        [
            m_Amount = new Label
            {
                Anchor = Anchor.AlongTop, Y = -20, Size = new Vector2(0, 40), FontSize = TextSize.Row, Weight = FontWeight.ExtraBold, GroupsDigits = true,
                Align = TextAlign.Center,
            },
            m_FreeButton = new GainButton
            {
                Dock = Anchor.AlongBottom, Size = new Vector2(0, 76), OnClick = Claim,
            }.Localized("ID_Free", GuiLocalize.CaseType.AllUpper),
            m_VideoButton = new Button { Dock = Anchor.AlongBottom, Size = new Vector2(0, 76), Icon = Icons.Video, OnClick = Claim }
                .Localized("ID_Claim", GuiLocalize.CaseType.AllUpper),
            m_RemainingText = new Label
            {
                Dock = Anchor.AlongBottom, Size = new Vector2(0, 76), FontSize = TextSize.Button, Weight = FontWeight.SemiBold, Color = Palette.Ash,
                Align = TextAlign.Center,
            },
        ];
    }

    /// <summary>The button that claims it now: directly or with a video.</summary>
    public Pressable Button => m_VideoButton.Shown ? m_VideoButton : m_FreeButton;

    public void Refresh()
    {
        // One status is used for the whole refresh, so at most one button is shown, and neither
        // during a cooldown. The amount is then that of the stage after the wait, drawn paler.
        var status = OnlineServicePF.FreeRewardsModel.GetStatus(m_Type);
        m_Amount.Text = RewardWords.Of(m_Type, status.Amount);
        m_Amount.Alpha = status is IMultiStageRewardStatus.OnCooldown ? 0.6f : 1;
        m_FreeButton.Shown = status is IMultiStageRewardStatus.Free;
        m_VideoButton.Shown = status is IMultiStageRewardStatus.Rewarded;
        m_FreeButton.Usable = !m_IsWaiting;
        // A video that waits for the connection brings this reward already, also if the page was closed meanwhile.
        m_VideoButton.Usable = !m_IsWaiting && AdManager.Instance.IsRewardedVideoAvailable()
            && OnlineServicePF.CountUnsentVideos(RewardType.FreeReward, (int)m_Type) == 0;
        m_RemainingText.Text = status is IMultiStageRewardStatus.OnCooldown { SecondsLeft: var seconds } ? Utility.FormatTime_hhmmss(seconds) : "";
    }

    /// <summary>Enables the buttons again, in case an answer never came.</summary>
    protected override void OnEnabled() => m_IsWaiting = false;

    /// <summary>Disables the buttons until the services have answered.</summary>
    private void Wait(bool isWaiting)
    {
        m_IsWaiting = isWaiting;
        // The answer can come after the item was destroyed, when there is nothing left to refresh.
        if (Alive) Refresh();
    }

    private void Claim()
    {
        SoundManager.Instance.PlayButtonClick();
        // Read before the claim, because by the time of the callback the model may already hold
        // the next stage with another amount.
        var amount = OnlineServicePF.FreeRewardsModel.GetStatus(m_Type).Amount;
        Wait(true);
        // The model claims directly or shows a video first, depending on the status. The first
        // callback runs once the reward is granted, and the second only makes the buttons usable
        // again.
        OnlineServicePF.FreeRewardsModel.Claim(m_Type, () =>
        {
            var (coins, diamonds) = m_Type switch
            {
                MultiStageClaimableRewardType.Cash => (amount, 0),
                MultiStageClaimableRewardType.Diamond => (0, amount),
                _ => (0, 0),
            };
            // Fuel counts as neither currency and is not reported here. This comes before the
            // check for a living item, so that a gain is also reported when the page was closed in
            // the meantime.
            if (coins + diamonds > 0) Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.FreeRewards, coins, diamonds, false);
            if (!Alive || IngarageUI.Instance is not { } ui) return;
            // The animation starts from the amount's place on the canvas, so it needs both this
            // item and the garage's interface to exist.
            ui.Animate(m_Type switch
            {
                MultiStageClaimableRewardType.Cash => AnimationCurrencyType.Cash,
                MultiStageClaimableRewardType.Diamond => AnimationCurrencyType.Diamond,
                _ => AnimationCurrencyType.Fuel,
            }, m_Amount.CanvasPosition, amount);
            Wait(false);
            // The button for the next one, with a video, has come to this place.
            HastyPresses.Ignore();
        }, () => Wait(false));
    }
}

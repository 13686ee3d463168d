/*
 * Keeps the gift button's mark and wobble in step with what can be claimed. Refresh asks the
 * services when the button is enabled and at intervals after that, and UpdateRewardedAnimation
 * acts only on a change.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;

namespace Duneshift.Game.Progression;

/// <summary>The button that opens the gifts. It wobbles and has a mark while one can be claimed.</summary>
public sealed class GiftsButton : SideButton
{
    private const int FramesBetweenLooks = 60;

    private Tween? m_RewardedImageSequence;

    public GiftsButton() : base(Icons.Gift, "ID_Gifts", () => IngarageUI.Instance!.OnRewardedPressed()) { }

    protected override void OnEnabled() => Refresh();

    /// <summary>
    /// Clears the mark as well as the tween, so the next Refresh sees a change and can start the
    /// wobble again.
    /// </summary>
    protected override void OnDisabled() => UpdateRewardedAnimation(false);

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks == 0) Refresh();
    }

    private void Refresh()
    {
        var hasVideo = AdManager.Instance.IsRewardedVideoAvailable();
        // The daily gift counts without a video, while coins and diamonds need one available.
        UpdateRewardedAnimation(
            OnlineServicePF.IsLoggedIn() && (GiftWeek.Now().HasNews || hasVideo && (OnlineServicePF.IsGiftAvailableCO || OnlineServicePF.IsGiftAvailableDI)));
    }

    private void UpdateRewardedAnimation(bool animate)
    {
        // The mark doubles as the animation's state. Without this check, each Refresh would
        // restart the sequence at its 3 second pause.
        if (animate == Button.HasNews) return;
        Button.HasNews = animate;
        m_RewardedImageSequence?.Kill();
        // The stopped sequence may have left the button tilted.
        Button.Rotation = Vector3.Zero;
        if (!animate) return;
        m_RewardedImageSequence = new Sequence()
            .AppendInterval(3)
            .Append(Button.TurnTo(new Vector3(0, 0, 14), 0.1f))
            .Append(Button.TurnTo(new Vector3(0, 0, -14), 0.2f))
            .Append(Button.TurnTo(new Vector3(0, 0, 8), 0.15f))
            .Append(Button.TurnTo(Vector3.Zero, 0.1f))
            .Loop(-1);
    }
}

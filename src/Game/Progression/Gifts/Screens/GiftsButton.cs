using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;

namespace Duneshift.Game.Progression;

/// <summary>The way to the gifts. It wobbles and carries a mark while one of them can be taken.</summary>
public sealed class GiftsButton : Element
{
    private const int FramesBetweenLooks = 60;

    private readonly IconButton m_Button;
    private Tween? m_RewardedImageSequence;

    public GiftsButton()
    {
        Size = new Vector2(84, 120);
        Children =
        [
            m_Button = new IconButton { Anchor = Anchor.Top, Y = -42, Size = new Vector2(84), Icon = Icons.Gift, OnClick = OnRewardedPressed },
            new Label
            {
                Anchor = Anchor.Bottom, Y = 12, Size = new Vector2(120, 28), FontSize = TextSize.Label, Weight = FontWeight.Bold, Outline = 2, Align = TextAlign.Center,
            }
                .Localized("ID_Gifts"),
        ];
    }

    public IconButton Button => m_Button;

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled() => UpdateRewardedAnimation(false);

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks == 0) Refresh();
    }

    private void Refresh()
    {
        var hasVideo = AdManager.Instance.IsRewardedVideoAvailable();
        UpdateRewardedAnimation(
            OnlineServicePF.IsLoggedIn() && (GiftWeek.Now().IsDue || hasVideo && (OnlineServicePF.IsGiftAvailableCO || OnlineServicePF.IsGiftAvailableDI)));
    }

    private void UpdateRewardedAnimation(bool animate)
    {
        if (animate == m_Button.HasNews) return;
        m_Button.HasNews = animate;
        m_RewardedImageSequence?.Kill();
        m_Button.Rotation = Vector3.Zero;
        if (!animate) return;
        m_RewardedImageSequence = new Sequence()
            .AppendInterval(3)
            .Append(m_Button.TurnTo(new Vector3(0, 0, 14), 0.1f))
            .Append(m_Button.TurnTo(new Vector3(0, 0, -14), 0.2f))
            .Append(m_Button.TurnTo(new Vector3(0, 0, 8), 0.15f))
            .Append(m_Button.TurnTo(Vector3.Zero, 0.1f))
            .Loop(-1);
    }

    private static void OnRewardedPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        if (OnlineServicePF.IsLoggedIn()) IngarageUI.Instance!.ChangeScreen(GarageScreen.GiftCash, ScreenTransition.Modal);
        else IngarageUI.Instance!.ShowMessage(Localization.Localize("ID_Title"), Localization.Localize("ID_RewardsOflineText"));
    }
}

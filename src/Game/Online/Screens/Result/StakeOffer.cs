using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Store;

namespace Duneshift.Game.Online.Screens;

/// <summary>The offer to get a lost stake back for a video.</summary>
public sealed class StakeOffer : Pressable
{
    public StakeOffer() => Size = new Vector2(560, 120);

    /// <summary>Raised when the stake has been paid back.</summary>
    public event Action<int>? Returned;

    /// <summary>The button below, to which arrows alone wouldn't find: the way home is nearer.</summary>
    public required Func<Element> Below { private get; init; }

    public int Stake { get; private set => Change(ref field, value); }

    /// <summary>Whether a stake is offered back this time.</summary>
    public static bool IsDue(int stake) => IsPossible(stake) && Chance.Value <= Config.Instance.GetBetTakebackData().Probability;

    /// <summary>Whether such a stake is sometimes offered back. The highest ones never are.</summary>
    public static bool IsPossible(int stake) =>
        stake > 0 && Config.Instance.GetBetTakebackData() is { Probability: > 0 } offer && stake <= offer.MaxEntryFee
        && AdManager.Instance.IsRewardedVideoAvailable();

    public void Offer(int stake)
    {
        (Stake, Shown, Scale) = (stake, true, Vector2.Zero);
        this.ScaleTo(1, 0.3f).With(Ease.OutBack);
    }

    protected override bool OnInput(in InputEvent what)
    {
        if (what is not { Kind: InputKind.KeyDown, Key: Key.Down or Key.PadDown }) return base.OnInput(what);
        Focus.Set(Below());
        return true;
    }

    /// <summary>The services pay when the video was watched.</summary>
    protected override void OnUsed()
    {
        if (!AdManager.Instance.IsRewardedVideoAvailable()) return;
        SoundManager.Instance.PlayButtonClick();
        // The answer may take a while, and a second video would pay nothing.
        Usable = false;
        // Who has found the offer needs no tip about it in the garage.
        Registry.MultiBonusAdShown = true;
        AdManager.Instance.ShowRewardedVideo(RewardType.ForgiveLostBet, null, () =>
        {
            if (!Alive) return;
            IngameUI.Instance!.Animate(true, this, Stake);
            Shown = false;
            Returned?.Invoke(Stake);
        }, callIfSkipped: () => Usable = true);
    }

    protected override void OnFrame()
    {
        if (!Usable) Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        painter.Glass(area, 0.78f);
        painter.Box(area, Palette.Chalk.WithAlpha(0.1f * Hover));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        var place = new Vector2(62, area.Center.Y);
        if (Usable) painter.Icon(Icons.Video, place, 50, Palette.Chalk);
        else Spinner.Draw(painter, place, 22, 6);
        var line = Texts.Lay(Localization.Localize("ID_StakeForVideo"), new TextFormat(TextSize.Button, FontWeight.SemiBold, WrapsAt: 280, MaxLines: 2));
        painter.Text(line, new Vector2(112, area.Center.Y - line.Height / 2), Palette.Chalk);
        Sum.Draw(
            painter, new Area(area.Right - 178, 0, 146, area.Height), Icons.Coin, Palette.Gold, $"{Stake}", Palette.Green, TextSize.MainButton,
            TextAlign.Right);
        painter.EndTransform();
    }
}

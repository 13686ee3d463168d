/*
 * Draws one power-up's button and passes presses on to its view model, which owns the state. A
 * press calls TryChangeState; the resulting change comes back as PropertyChanged and causes a
 * redraw, while Bought and BuyFailed tell how a purchase ended. Refused hands on both missing
 * money and failed purchases as text. The button listens to the model only while it is enabled.
 */
using System.ComponentModel;
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>Buys a power-up, or chooses one for the next race.</summary>
public sealed class PowerUpButton(PowerUpBuyViewModel model, Icon icon, Color color) : Pressable
{
    private const float ChipSize = 44;

    /// <summary>Raised with a text that says what is missing or went wrong.</summary>
    public event Action<string>? Refused;

    /// <summary>
    /// The chip with the count is centred 4 inside the upper right corner and reaches 22 - 4 = 18
    /// beyond the edges, which these 24 cover.
    /// </summary>
    protected override float Overhang => ChipSize / 2 + 2;

    protected override void OnUsed()
    {
        // False means that the money doesn't suffice, and the text then names the missing amount.
        // A purchase that fails later arrives through OnBuyFailed instead.
        if (model.TryChangeState(out var missing))
        {
            SoundManager.Instance.PlayButtonClick();
            // Whoever clicks twice by habit hasn't seen the question yet, and mustn't pay. With keys nobody does, and time is short here.
            if (!IsFocused && model.State == PowerUpButtonState.WaitingConfirm) HastyPresses.Ignore();
            return;
        }

        SoundManager.Instance.Play(MenuSound.Locked);
        Refused?.Invoke(missing);
    }

    protected override void OnEnabled()
    {
        model.PropertyChanged += OnChanged;
        model.BuyFailed += OnBuyFailed;
        model.Bought += OnBought;
        // The state may have changed while nobody listened.
        Touch();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        model.PropertyChanged -= OnChanged;
        model.BuyFailed -= OnBuyFailed;
        model.Bought -= OnBought;
    }

    protected override void OnFrame()
    {
        // The spinner moves without any change in the model, so it needs a redraw on each frame.
        if (model.State == PowerUpButtonState.WaitingResponse) Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        // Paired with EndTransform at the end, so don't return in between.
        BeginPressed(painter);
        var (area, isChosen) = (painter.Area, model.State == PowerUpButtonState.Selected);
        painter.Glass(area);
        painter.Box(area, Palette.Chalk.WithAlpha(0.1f + 0.1f * Hover));
        painter.Icon(icon, new Vector2(area.Center.X, area.Height * 0.34f), 76, color);
        painter.Caption(
            new Area(4, area.Height * 0.58f, area.Width - 8, 34), Localization.Localize($"ID_{model.PowerUpType}", GuiLocalize.CaseType.AllUpper),
            TextSize.Label, FontWeight.SemiBold, Palette.Paper);
        DrawState(painter, new Area(8, area.Height * 0.75f, area.Width - 16, 40));
        // Focus wins over choice: a button that is both gets the frame in Chalk, not in Orange.
        if (isChosen || IsFocused) painter.Frame(area, IsFocused ? Palette.Chalk : Palette.Orange, 4);
        // A chosen one counts as already used.
        var left = isChosen ? model.OwnedCount - 1 : model.OwnedCount;
        // With 1 owned and chosen, 0 are left and no chip appears; unselected, it shows 1. The
        // "or" belongs to the pattern, so the check for more than 0 holds for both states.
        if (left > 0 && model.State is PowerUpButtonState.Selected or PowerUpButtonState.UnSelected) DrawCount(painter, left);
        painter.EndTransform();
    }

    private void DrawState(Painter painter, in Area line)
    {
        switch (model.State)
        {
            case PowerUpButtonState.NeedBuy:
                // Without a known price both parts are 0. PriceType is 1 on a tie, so this shows
                // as 0 diamonds.
                var (sign, tint) = Sum.Money(inDiamonds: model.PriceType == 1);
                var price = $"{model.PriceCO + model.PriceDI}";
                // If it is too dear, only the figure turns to Ash; the sign keeps its tint.
                Sum.Draw(painter, line, sign, tint, price, model.IsTooDear ? Palette.Ash : tint, TextSize.Row, TextAlign.Center, leans: false);
                break;
            case PowerUpButtonState.WaitingConfirm:
                Write(painter, line, "ID_Confirm", Palette.Orange);
                break;
            case PowerUpButtonState.WaitingResponse:
                Spinner.Draw(painter, line.Center, 14, 4);
                break;
            case PowerUpButtonState.Selected:
                Write(painter, line, "ID_Selected", Palette.Green);
                break;
            // Only UnSelected is left for this case.
            default:
                Write(painter, line, "ID_Select", Palette.Chalk);
                break;
        }
    }

    private static void Write(Painter painter, in Area line, string key, Color color) =>
        painter.Caption(line, Localization.Localize(key, GuiLocalize.CaseType.AllUpper), TextSize.Button, FontWeight.ExtraBold, color);

    private static void DrawCount(Painter painter, int count)
    {
        var chip = Area.Around(new Vector2(painter.Area.Right - 4, 4), ChipSize, ChipSize);
        painter.Box(chip, Palette.Chalk, Measure.InnerRadius);
        painter.Caption(chip, $"{count}", TextSize.Button, FontWeight.ExtraBold, Palette.Ink);
    }

    private static void OnBought() => SoundManager.Instance.PlayMoneySound();

    /// <summary>
    /// PurchaseFailure is a key, while listeners of Refused expect a finished text, so it is
    /// translated here.
    /// </summary>
    private void OnBuyFailed() => Refused?.Invoke(Localization.Localize(OnlineServicePF.PurchaseFailure));

    private void OnChanged(object? sender, PropertyChangedEventArgs change) => Touch();
}

/*
 * Draws a round sign for the current purchase step: a spinner on a faint ring while the purchase
 * is on its way, otherwise a filled disc with an icon.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>An icon for the result of a purchase, or for one that isn't known yet.</summary>
public sealed class CheckoutSign : Element
{
    public CheckoutSign() => Size = new Vector2(120);

    public PurchaseStep Step { get; set => Change(ref field, value); }

    protected override void OnFrame()
    {
        // The other steps draw a still picture, so the work per frame ends with the spinner.
        if (Step == PurchaseStep.OnItsWay) Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        var (center, radius) = (painter.Area.Center, painter.Area.Width / 2);
        if (Step == PurchaseStep.OnItsWay)
        {
            painter.Arc(center, radius - 6, 0, 360, Palette.Chalk.WithAlpha(0.2f), 10);
            Spinner.Draw(painter, center, radius - 6, 10);
            return;
        }

        // Failed and Offered both come out red here, and Offered is what Step holds until it is
        // set.
        var isBought = Step == PurchaseStep.Bought;
        painter.Circle(center, radius, isBought ? Palette.Green : Palette.Red);
        painter.Icon(isBought ? Icons.Check : Icons.Close, center, 70, Palette.Ink);
    }
}

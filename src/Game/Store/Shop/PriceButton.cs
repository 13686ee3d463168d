using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>
/// The main button. At the dealer's it also shows the price, and the required level if the player hasn't reached it.
/// </summary>
public sealed class PriceButton : MainButton
{
    private const float SignPlace = 80;
    private const float SignSize = 60;
    private const float LockSize = 26;
    private const float PriceSize = 46;

    /// <summary>Null if the button doesn't buy anything.</summary>
    public int? Price { get; set => Change(ref field, value); }

    public bool IsInDiamonds { get; set => Change(ref field, value); }

    /// <summary>Whether a purchase is waiting for the services' answer.</summary>
    public bool IsPending { get; set => Change(ref field, value); }

    /// <summary>Without a price it leads on, and many know where.</summary>
    public override bool IsExpected => Price == null;

    protected override void OnFrame()
    {
        if (IsPending) Touch();
    }

    protected override void DrawContent(Painter painter, in Area area, Color color)
    {
        if (Price is not { } price)
        {
            base.DrawContent(painter, area, color);
            return;
        }

        var heading = Texts.Lay(Text, new TextFormat(TextSize.Button, FontWeight.ExtraBold, Leans: true));
        var amount = Texts.Lay($"{price}", new TextFormat(PriceSize, FontWeight.ExtraBold, Leans: true, GroupsDigits: true));
        var (x, place) = (area.X + SignPlace + 8, new Vector2(area.X + SignPlace / 2, area.Center.Y));
        if (IsPending) Spinner.Draw(painter, place, SignSize * 0.36f, 7);
        else painter.Icon(Sum.Money(IsInDiamonds).Sign, place, SignSize, color);
        // Beside the level: the price needs its sign, since a few hundred diamonds would look like a bargain in coins.
        if (Locked) painter.Icon(Icons.Lock, new Vector2(x + LockSize / 2, area.Center.Y - 26), LockSize, color);
        painter.Text(heading, new Vector2(x + (Locked ? LockSize + 8 : 0), area.Center.Y - 26 - heading.Height / 2), color);
        painter.Text(amount, new Vector2(x, area.Center.Y + 13 - amount.Height / 2), color);
    }
}

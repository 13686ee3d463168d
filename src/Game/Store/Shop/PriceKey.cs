using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>
/// A button that buys something. It shows the price, whether the player can afford it, and whether a purchase is pending.
/// </summary>
public sealed class PriceKey : Pressable, IHasText
{
    /// <summary>Text before the price; empty on small buttons, which only show the price.</summary>
    public string Text { get; set => Change(ref field, value); } = "";

    /// <summary>Null if there is no price or it isn't known.</summary>
    public int? Price { get; set => Change(ref field, value); }

    public bool IsInDiamonds { get; set => Change(ref field, value); }

    /// <summary>Whether the player can't afford it. The button still works, to tell them so.</summary>
    public bool IsTooDear { get; private set => Change(ref field, value); }

    /// <summary>Whether a purchase is waiting for the services' answer.</summary>
    public bool IsPending { get; set => Change(ref field, value); }

    /// <summary>Whether it lies over the room, not on a panel.</summary>
    public bool HasGlass { get; init; }

    /// <summary>The font size of the price; the icon is scaled with it.</summary>
    public float FontSize { get; init; } = TextSize.Button;

    protected override void OnFrame()
    {
        IsTooDear = Price > (IsInDiamonds ? Inventory.Instance.Diamonds : Inventory.Instance.Coins);
        if (IsPending) Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        if (HasGlass) painter.Glass(area);
        painter.Box(area, Palette.Chalk.WithAlpha(Usable ? 0.13f + 0.09f * Hover - 0.09f * Press : 0.05f));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        var color = Usable || IsPending ? Palette.Chalk : Palette.Ash;
        var amount = Texts.Lay(Price is { } price ? $"{price}" : "–", new TextFormat(FontSize, FontWeight.Bold, GroupsDigits: true));
        var (sign, gap) = (FontSize * 1.05f, FontSize * 0.4f);
        var left = Text.Length > 0 ? area.Right - 28 - amount.Width - gap - sign : area.Center.X - (sign + gap + amount.Width) / 2;
        if (Text.Length > 0) painter.Caption(
            area.Inset(new Edges(28, 0, area.Right - left + gap, 0)), Text, TextSize.Button, FontWeight.Bold, color, align: TextAlign.Left);
        DrawSign(painter, new Vector2(left + sign / 2, area.Center.Y), sign);
        painter.Text(amount, new Vector2(left + sign + gap, area.Center.Y - amount.Height / 2), IsTooDear ? Palette.Ash : color);
        painter.EndTransform();
    }

    private void DrawSign(Painter painter, Vector2 center, float size)
    {
        var (sign, color) = Sum.Money(IsInDiamonds);
        if (IsPending) Spinner.Draw(painter, center, size * 0.4f, size * 0.13f);
        else painter.Icon(sign, center, size, Usable ? color : color.WithAlpha(0.5f));
    }
}

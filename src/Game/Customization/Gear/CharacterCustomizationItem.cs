/*
 * Draws a gear card from two sources: the catalogue info, fixed for the card's life, gives the
 * icon, while the PurchasableView gives price, tier and ownership. CharacterCustomizationPanel
 * swaps the view through UpdateItem when it refreshes, and sets IsSelected and IsWorn when it
 * shows its offer. OnDraw then picks the frame, tick and foot from these states.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Customization;

/// <summary>A card for a piece of gear, with its price or whether it is owned and worn.</summary>
public sealed class CharacterCustomizationItem : Pressable
{
    private const float FootHeight = 40;

    private readonly CustomizationInfo m_Info;
    private PurchasableView m_Item;

    public CharacterCustomizationItem(CustomizationInfo info, PurchasableView item)
    {
        (m_Info, m_Item, Size) = (info, item, new Vector2(200, 212));
        // Sets m_Item again, but is needed here because only UpdateItem works out IsAffordable.
        UpdateItem(item);
    }

    public int ID => m_Item.Id;

    public bool IsPurchased => m_Item.Purchased;

    /// <summary>
    /// At most one of the two prices isn't 0: a Cost of 50 in diamonds gives CashPrice 0 and
    /// DiamondPrice 50. The panel relies on this when it adds them up.
    /// </summary>
    public int CashPrice => m_Item.Coins;

    public int DiamondPrice => m_Item.Diamonds;

    /// <summary>How many videos unlock it; 0 if it is only sold for money.</summary>
    public int RewardedAdCost => m_Item.RewardedAdCost;

    public string Title => m_Item.Name is { } name ? Localization.Localize(name) : "";

    /// <summary>Whether the driver has it on now, perhaps only to try it.</summary>
    public bool IsSelected { get; set => Change(ref field, value); }

    /// <summary>Whether the player owns it and the driver wears it.</summary>
    public bool IsWorn { get; set => Change(ref field, value); }

    /// <summary>Whether a purchase is waiting for the services' answer.</summary>
    public bool IsPending { get; set => Change(ref field, value); }

    /// <summary>
    /// Holds the result of the last UpdateItem; a later change in the player's balance doesn't show
    /// until the next call.
    /// </summary>
    private bool IsAffordable { get; set => Change(ref field, value); }

    /// <summary>Updates the card with the services' data.</summary>
    public void UpdateItem(PurchasableView item)
    {
        m_Item = item;
        IsAffordable = Inventory.Instance.HasEnoughVirtualCurrencyForItemPrice(CashPrice, DiamondPrice, out _);
        // Ownership or price can change while IsAffordable stays the same, so the card is touched
        // in any case.
        Touch();
    }

    protected override void OnFrame()
    {
        // The spinner moves only if the card is drawn anew while the purchase is pending.
        if (IsPending) Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        painter.Box(area, Palette.Chalk.WithAlpha(IsSelected ? 0.17f : 0.06f + 0.07f * Hover));
        if (m_Info.Icon is { } icon) painter.Picture(icon, new Area(area.X + 18, area.Y + 8, 164, 164), Color.White);
        painter.Picture(CustomizationRepository.Instance.GetTier(m_Item.Tier), new Area(area.Right - 47, area.Y + 7, 40, 31), Color.White);
        if (IsPurchased) DrawTick(painter, area);
        // On a card of 200 by 212 the foot is 184 wide and runs from 169 to 209 down.
        DrawFoot(painter, new Area(area.X + 8, area.Bottom - FootHeight - 3, area.Width - 16, FootHeight));
        // Focus comes before selection, so a card with both gets the chalk frame, not the orange
        // one.
        if (IsFocused) painter.Frame(area, Palette.Chalk, 4);
        else if (IsSelected) painter.Frame(area, Palette.Orange, 4);
        else painter.Frame(area, Palette.Chalk.WithAlpha(0.12f + 0.3f * Hover));
        painter.EndTransform();
    }

    private static void DrawTick(Painter painter, in Area area)
    {
        var place = new Vector2(area.X + 25, area.Y + 25);
        painter.Circle(place, 15, Palette.Ink.WithAlpha(0.8f));
        painter.Icon(Icons.Check, place, 20, Palette.Green);
    }

    /// <summary>
    /// The first state that applies wins: pending, worn, then price. A piece that is owned but not
    /// worn leaves the foot empty, with only the tick to mark it.
    /// </summary>
    private void DrawFoot(Painter painter, in Area foot)
    {
        if (IsPending) Spinner.Draw(painter, foot.Center, 13, 4);
        else if (IsWorn)
            painter.Caption(foot, Localization.Localize("ID_Worn", GuiLocalize.CaseType.AllUpper), TextSize.Label, FontWeight.Bold, Palette.Green);
        else if (!IsPurchased) DrawPrice(painter, foot);
    }

    private void DrawPrice(Painter painter, in Area foot)
    {
        var (sign, color) = Sum.Money(m_Item.IsInDiamonds);
        Sum.Draw(
            painter, foot, sign, color, $"{m_Item.Cost}", IsAffordable ? Palette.Chalk : Palette.Ash, TextSize.Button, TextAlign.Center, leans: false);
    }
}

using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Customization;

/// <summary>A piece of gear on its card, with its price or with what the player has made of it.</summary>
public sealed class CharacterCustomizationItem : Pressable
{
    private const float FootHeight = 40;

    private readonly CustomizationInfo m_Info;
    private PurchasableView m_Item;

    public CharacterCustomizationItem(CustomizationInfo info, PurchasableView item)
    {
        (m_Info, m_Item, Size) = (info, item, new Vector2(200, 212));
        UpdateItem(item);
    }

    public int ID => m_Item.Id;

    public bool IsPurchased => m_Item.Purchased;

    public int CashPrice => m_Item.Coins;

    public int DiamondPrice => m_Item.Diamonds;

    /// <summary>The videos that it can be had for; 0 when it is sold for money only.</summary>
    public int RewardedAdCost => m_Item.RewardedAdCost;

    public string Title => m_Item.Name is { } name ? Localization.Localize(name) : "";

    /// <summary>The driver is seen in it.</summary>
    public bool IsSelected { get; set => Change(ref field, value); }

    /// <summary>The driver keeps it on.</summary>
    public bool IsWorn { get; set => Change(ref field, value); }

    /// <summary>It was paid for, and the services have not answered yet.</summary>
    public bool IsPending { get; set => Change(ref field, value); }

    private bool IsAffordable { get; set => Change(ref field, value); }

    /// <summary>Takes over what the services say about it.</summary>
    public void UpdateItem(PurchasableView item)
    {
        m_Item = item;
        IsAffordable = Inventory.Instance.HasEnoughVirtualCurrencyForItemPrice(CashPrice, DiamondPrice, out _);
        Touch();
    }

    protected override void OnFrame()
    {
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
        DrawFoot(painter, new Area(area.X + 8, area.Bottom - FootHeight - 3, area.Width - 16, FootHeight));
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

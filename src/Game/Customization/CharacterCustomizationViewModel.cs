using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Customization;

/// <summary>
/// The driver's gear while it is being chosen: what there is, what is owned, and what is worn. It reaches the services when
/// the screen keeps it.
/// </summary>
public sealed class CharacterCustomizationViewModel
{
    public List<PurchasableView> Helmets { get; set; } = [];

    public List<PurchasableView> Gloves { get; set; } = [];

    public List<PurchasableView> Suits { get; set; } = [];

    public int EquippedHelmet { get; set; }

    public int EquippedGlove { get; set; }

    public int EquippedSuit { get; set; }

    /// <summary>What was worn when the player came; only what differs was chosen.</summary>
    internal EquippedExpressions Before { get; set; } = new();

    internal static CharacterCustomizationViewModel CreateViewModel(
        EquippedExpressions equippedExpressions, UserExpressionsInventory expressionsInventory, ExpressionShop expressionShop) => new()
    {
        Helmets = PurchasableView.FromCategory(expressionShop.Helmets, expressionsInventory.Helmets),
        Gloves = PurchasableView.FromCategory(expressionShop.Gloves, expressionsInventory.Gloves),
        Suits = PurchasableView.FromCategory(expressionShop.Suits, expressionsInventory.Suits),
        EquippedHelmet = equippedExpressions.EquippedHelmet,
        EquippedGlove = equippedExpressions.EquippedGlove,
        EquippedSuit = equippedExpressions.EquippedSuit,
        Before = equippedExpressions,
    };

    /// <summary>Puts on the gear of one kind. What is worn of the others may be newer than what stands here.</summary>
    internal void Apply(EquippedExpressions equippedExpressions, CustomizationType type)
    {
        switch (type)
        {
            case CustomizationType.Helmet:
                equippedExpressions.EquippedHelmet = EquippedHelmet;
                break;
            case CustomizationType.Gloves:
                equippedExpressions.EquippedGlove = EquippedGlove;
                break;
            case CustomizationType.Skins:
                equippedExpressions.EquippedSuit = EquippedSuit;
                break;
        }
    }

    public void Equip(CustomizationType type, int id)
    {
        switch (type)
        {
            case CustomizationType.Helmet:
                EquippedHelmet = id;
                break;
            case CustomizationType.Gloves:
                EquippedGlove = id;
                break;
            case CustomizationType.Skins:
                EquippedSuit = id;
                break;
        }
    }

    public List<PurchasableView>? GetItems(CustomizationType type) => type switch
    {
        CustomizationType.Helmet => Helmets,
        CustomizationType.Gloves => Gloves,
        CustomizationType.Skins => Suits,
        _ => null,
    };
}

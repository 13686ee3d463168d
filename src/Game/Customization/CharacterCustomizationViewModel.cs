using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Customization;

/// <summary>
/// The driver's gear on the screen where it is chosen: what exists, what the player owns, and what the driver wears. Changes are
/// sent to the services when the screen applies them.
/// </summary>
public sealed class CharacterCustomizationViewModel
{
    public List<PurchasableView> Helmets { get; set; } = [];

    public List<PurchasableView> Gloves { get; set; } = [];

    public List<PurchasableView> Suits { get; set; } = [];

    public int EquippedHelmet { get; set; }

    public int EquippedGlove { get; set; }

    public int EquippedSuit { get; set; }

    /// <summary>The gear when the screen opened; only differences from it count as the player's choice.</summary>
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

    /// <summary>Sample gear, for previews of the screen that shows it.</summary>
    public static CharacterCustomizationViewModel GetMockValue()
    {
        return new CharacterCustomizationViewModel
        {
            Gloves = Three("Glove", 100), Helmets = Three("Helmet", 1000), Suits = Three("Suit", 2000), EquippedGlove = 1, EquippedSuit = 2,
        };

        static List<PurchasableView> Three(string kind, int cost) => [.. Enumerable.Range(0, 3).Select(id => new PurchasableView
        {
            Id = id, Name = $"{kind}_{id}", Cost = cost + id / 2, CCode = id == 1 ? Currency.Diamonds : Currency.Coins, Tier = id + 1, Purchased = id < 2,
        })];
    }

    /// <summary>Applies the gear of one kind only, since the others may have changed since this was created.</summary>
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

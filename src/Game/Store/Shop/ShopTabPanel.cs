using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>Turns the pages of the store, in their order there.</summary>
public sealed class ShopTabPanel() : PageTabs(
    (Icons.Star, "ID_SpecialOffer"), (Icons.Nitro, "ID_Supplies"), (Icons.Coin, "ID_Gold"), (Icons.Diamond, "ID_Diamond"));

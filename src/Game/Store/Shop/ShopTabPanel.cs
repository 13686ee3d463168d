using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>The tabs for the pages of the store, in the same order.</summary>
public sealed class ShopTabPanel() : PageTabs(
    (Icons.Star, "ID_SpecialOffer"), (Icons.Nitro, "ID_Supplies"), (Icons.Coin, "ID_Gold"), (Icons.Diamond, "ID_Diamond"));

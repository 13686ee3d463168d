using Duneshift.Engine.Interface;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;

namespace Duneshift.Game.Menus;

/// <summary>A button that leads to the shop's tab with more of the same kind.</summary>
public sealed class MoreButton : Button
{
    private readonly ShopTabType m_Shelf;

    public MoreButton(ShopTabType shelf) => (m_Shelf, Size, Icon) = (shelf, new Vector2(330, 68), Icons.Shop);

    protected override void OnUsed()
    {
        SoundManager.Instance.PlayButtonClick();
        var garage = IngarageUI.Instance!;
        garage.CloseModal(GarageScreen.Profile);
        garage.ChangeShopScreen(ShopType.Social, m_Shelf);
    }
}

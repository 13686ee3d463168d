/*
 * Supplies the look panel with skins: the overrides answer what the car wears, what a skin costs
 * and how it is put on or bought. CreateItems fills the list of tiles that TakePictures hands to
 * SkinPictures for their portraits. A change of car or enabling the panel starts the photographs,
 * and disabling it stops them.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Telemetry;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Customization;

/// <summary>All skins, each with a picture of the present car in it.</summary>
public sealed class SkinPanel : LookPanel
{
    private readonly SkinPictures m_Pictures = new();
    private readonly List<SkinItem> m_SkinItems = [];

    public SkinPanel()
        : base(new LookTerms("ID_Skin", "ID_Apply", "ID_DoYouWantoApplySkin", "ID_Skin_", ShopCategory.Skin, EconomyCurrencySpent.ApplySkin), gap: 15) { }

    public override void CurrentCarChanged()
    {
        base.CurrentCarChanged();
        TakePictures();
    }

    protected override IEnumerable<LookItem> CreateItems()
    {
        // The panel and SkinPictures must share the same tiles, so the field itself is returned.
        // AddRange appends, so a second call would add each skin again.
        m_SkinItems.AddRange(SkinManager.Instance.Skins?.Select(skin => new SkinItem(skin)) ?? []);
        return m_SkinItems;
    }

    protected override string OwnedBy(string car) => Inventory.Instance.GetCarSkin(car, out var skin) ? skin : SkinVehicleRequest.NoSkin;

    /// <summary>
    /// Going back to no skin is free.
    /// </summary>
    protected override int PriceOf(CatalogItem car, string look) => look == SkinVehicleRequest.NoSkin ? 0 : car.SkinPrice;

    protected override bool MayWear(GameCar car) => car.Skinnable;

    protected override void PutOn(GameCar car, LookItem item) => car.SetBodySkin(((SkinItem)item).SkinInfo);

    protected override int IndexOf(string look) => SkinManager.Instance.GetSkinIndex(look);

    protected override void Order(string car, string look, Action<int, int> bought, Action refused) =>
        OnlineServicePF.SkinVehicle(car, look, OnlineServicePF.BuyItemPaymentType.Currency, bought, refused);

    protected override void OrderForVideo(string car, string look, Action<int, int> bought, Action refused, Action skipped) =>
        OnlineServicePF.UnlockViaRewardedAdViewModel.SkinVehicleViaRewardedAd(car, look, bought, refused, skipped);

    protected override void OnEnabled() => TakePictures();

    /// <summary>
    /// A finished set of pictures stays valid, but an interrupted one is taken again from the first
    /// skin.
    /// </summary>
    protected override void OnDisabled() => m_Pictures.Stop();

    private void TakePictures()
    {
        // Show returns at once if this car in this paint is already done or in progress.
        if (Shown && m_SkinItems.Count > 0 && Car is { } car) m_Pictures.Show(car, m_SkinItems);
    }
}

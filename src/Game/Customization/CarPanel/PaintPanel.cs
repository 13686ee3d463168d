/*
 * Supplies LookPanel with what is particular to paints: the samples, their price, how one is put
 * on the car and how it is ordered. The base class decides when each is called; a click leads
 * through MayWear and PutOn to OnShown, which names the finish beside the title.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Telemetry;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Customization;

/// <summary>All paints, the same for every car.</summary>
public sealed class PaintPanel : LookPanel
{
    private readonly Label m_Finish;

    public PaintPanel()
        : base(new LookTerms("ID_Paint", "ID_Paint", "ID_DoYouWantoPaintFor", "ID_Color_", ShopCategory.Color, EconomyCurrencySpent.ApplyColor), gap: 6) =>
        m_Finish = Add(new Label
        {
            Dock = Anchor.TopRight, Position = new Vector2(-27, -56), Size = new Vector2(180, 28), Align = TextAlign.Right,
            FontSize = TextSize.Label, Weight = FontWeight.SemiBold, Color = Palette.Paper,
        });

    /// <summary>
    /// Without a colour list the page stays empty, and the base class calls this again at its next
    /// update, since it only keeps a list that has items.
    /// </summary>
    protected override IEnumerable<LookItem> CreateItems() => ColorManager.Instance.Colors?.Select(color => new PaintItem(color)) ?? [];

    protected override string OwnedBy(string car) => UpgradeManager.OwnedColor(car) ?? "";

    /// <summary>
    /// The price depends on the car alone, so each paint costs the same on it.
    /// </summary>
    protected override int PriceOf(CatalogItem car, string look) => car.PaintPrice;

    protected override bool MayWear(GameCar car) => car.Paintable;

    protected override void PutOn(GameCar car, LookItem item)
    {
        // The cast holds because CreateItems makes nothing but PaintItems.
        car.SetBodyColorInfo(((PaintItem)item).ColorInfo);
        // Only an owned skin that hides paint is taken off; with another skin, or none, the new
        // colour is enough.
        if (!Inventory.Instance.GetCarSkin(car.Object.Name, out var skin) || SkinManager.Instance.GetSkinInfo(skin) is not { HidesPaint: true }) return;
        // Show the paint without it, but don't let the player pay for what can't be seen afterwards.
        car.SetBodySkin(null);
        Ui.Tell("ID_SkinHidesPaint");
    }

    protected override int IndexOf(string look) => ColorManager.Instance.GetColorIndex(look);

    protected override void Order(string car, string look, Action<int, int> bought, Action refused) =>
        OnlineServicePF.PaintVehicle3(car, look, OnlineServicePF.BuyItemPaymentType.Currency, bought, refused);

    protected override void OrderForVideo(string car, string look, Action<int, int> bought, Action refused, Action skipped) =>
        OnlineServicePF.UnlockViaRewardedAdViewModel.PaintVehicleViaRewardedAd(car, look, bought, refused, skipped);

    /// <summary>
    /// The item is null when the look isn't among the samples, as with an empty name; the finish is
    /// then cleared.
    /// </summary>
    protected override void OnShown(LookItem? item) =>
        m_Finish.Text = item is PaintItem paint ? Localization.Localize($"ID_Finish_{paint.ColorInfo.Finish}") : "";
}

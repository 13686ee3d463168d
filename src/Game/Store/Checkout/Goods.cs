using Duneshift.Engine.Drawing;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Store;

/// <summary>The contents of products, with their names and pictures.</summary>
public static class Goods
{
    internal static ProcessedTitleDailyReward Of(string productId, BundleOfferView? offer = null)
    {
        if (offer != null) return offer.Reward;
        if (OnlineServicePF.FixedBundleOffersModel.Offers.Find(bundle => bundle.TokenId == productId) is { } bundle) return bundle.Reward.Evaluate2();
        var item = IAPManager.Instance.IapItems.Find(item => item.IapId == productId);
        return new ProcessedTitleDailyReward
        {
            EarnedCO = item?.GoldAmount ?? 0, EarnedDI = item?.DiamondAmount ?? 0, EarnedItems = productId == IAPItems.NoAds ? [productId] : [],
        };
    }

    /// <summary>The picture of the car in it, or else of its main currency; null if it has neither.</summary>
    internal static Texture? PictureOf(ProcessedTitleDailyReward goods)
    {
        if (goods.EarnedItems.Select(VehicleRepository.Instance.GetCarInfo).FirstOrDefault(car => car != null) is { } car) return car.CarIcon;
        return goods.EarnedCO > 0 ? PictureOf(isGold: true, goods.EarnedCO) : goods.EarnedDI > 0 ? PictureOf(isGold: false, goods.EarnedDI) : null;
    }

    /// <summary>The picture of the largest pack that doesn't hold more than the amount.</summary>
    public static Texture? PictureOf(bool isGold, int amount)
    {
        var resources = ResourceManager.Instance.GameResources;
        var pack = IAPManager.Instance.IapItems.FindLast(item =>
            item.Type == IAPTypes.StandardOffer && (isGold ? item.GoldAmount : item.DiamondAmount) is > 0 and var held && held <= amount);
        return (isGold ? resources.GoldSprites : resources.DiamondSprites).ElementAtOrDefault(Math.Max(1, pack?.PackNumber ?? 1) - 1);
    }

    /// <summary>The name of each thing with its icon on the same line, the most valuable first.</summary>
    internal static List<string> Name(ProcessedTitleDailyReward goods)
    {
        List<string> names = [.. goods.EarnedItems.Select(Name)];
        Add(goods.EarnedCO, TextPictures.Coin, $"{goods.EarnedCO}");
        Add(goods.EarnedDI, TextPictures.Diamond, $"{goods.EarnedDI}");
        Add(goods.EarnedFuel, TextPictures.Fuel, $"{goods.EarnedFuel}");
        Add(goods.EarnedLimitlessFuelDurationMinutes, TextPictures.FullTank, TimeTexts.Hours(goods.EarnedLimitlessFuelDurationMinutes));
        return names;

        void Add(int amount, string sign, string text)
        {
            if (amount > 0) names.Add($"{sign}\u00A0{text}");
        }
    }

    private static string Name(string item) => VehicleRepository.Instance.GetCarInfo(item) is { } car
        ? $"{TextPictures.Tier(car.Tier)} {car.Title}"
        : item == IAPItems.NoAds ? Localization.Localize("ID_NoAds") : item;
}

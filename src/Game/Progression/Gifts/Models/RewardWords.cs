using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Progression;

/// <summary>Rewards as texts with small icons, such as a coin with its amount, or a car's name.</summary>
public static class RewardWords
{
    /// <summary>Leaves out hidden rewards.</summary>
    public static string Of(IEnumerable<TitleDailyRewardView> views) =>
        string.Join("  ", views.Where(view => !view.IsHidden).Select(Of));

    public static string Of(MultiStageClaimableRewardType type, int amount) => type switch
    {
        MultiStageClaimableRewardType.Diamond => $"{TextPictures.Diamond} {amount}",
        MultiStageClaimableRewardType.Fuel => $"{TextPictures.Fuel} {amount}",
        _ => $"{TextPictures.Coin} {amount}",
    };

    /// <summary>Coins and diamonds in their colors, without amounts of 0.</summary>
    public static string Money(int coins, int diamonds)
    {
        var gold = coins > 0 ? $"<color=#FFC20B>{TextPictures.Coin}\u2009{coins}</color>" : "";
        var gems = diamonds > 0 ? $"<color=#8FB7FF>{TextPictures.Diamond}\u2009{diamonds}</color>" : "";
        return gold.Length > 0 && gems.Length > 0 ? $"{gold}  {gems}" : gold + gems;
    }

    public static string CarTitle(string? name) => VehicleRepository.Instance.GetCarInfo(name)?.Title ?? name ?? "";

    private static string Of(TitleDailyRewardView view) => view.Type switch
    {
        "Item" => CarTitle(view.ItemId),
        "Fuel" => $"{TextPictures.Fuel} {view.Amount}",
        "LimitlessFuelDurationMinutes" => $"{TextPictures.FullTank} {TimeTexts.Hours(view.Amount)}",
        _ => $"{TextPictures.Money(inDiamonds: view.Code != Currency.Coins)} {view.Amount}",
    };
}

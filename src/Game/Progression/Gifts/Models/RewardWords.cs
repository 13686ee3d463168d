using System.Globalization;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Progression;

/// <summary>Rewards as texts with small pictures: a coin and its amount, a car's name.</summary>
public static class RewardWords
{
    private const int Coin = 0;
    private const int Diamond = 1;
    private const int Can = 4;
    private const int FullTank = 5;

    /// <summary>What is kept secret says nothing.</summary>
    public static string Of(IEnumerable<TitleDailyRewardView> views) =>
        string.Join("  ", views.Where(view => !view.IsHidden).Select(Of));

    public static string Of(MultiStageClaimableRewardType type, int amount) => Signed(type switch
    {
        MultiStageClaimableRewardType.Diamond => Diamond,
        MultiStageClaimableRewardType.Fuel => Can,
        _ => Coin,
    }, Number(amount));

    /// <summary>Coins and diamonds in their colors; what is 0 isn't told.</summary>
    public static string Money(int coins, int diamonds)
    {
        var gold = coins > 0 ? $"<color=#FFC20B><sprite=\"QzAtlas\" index={Coin}>\u2009{coins}</color>" : "";
        var gems = diamonds > 0 ? $"<color=#8FB7FF><sprite=\"QzAtlas\" index={Diamond}>\u2009{diamonds}</color>" : "";
        return gold.Length > 0 && gems.Length > 0 ? $"{gold}  {gems}" : gold + gems;
    }

    public static string Hours(int minutes) =>
        string.Create(CultureInfo.InvariantCulture, $"{minutes / 60} {Localization.Localize("ID_Hours_Abbr")}");

    public static string CarTitle(string? name) => VehicleRepository.Instance.GetCarInfo(name)?.Title ?? name ?? "";

    private static string Of(TitleDailyRewardView view) => view.Type switch
    {
        "Item" => CarTitle(view.ItemId),
        "Fuel" => Signed(Can, Number(view.Amount)),
        "LimitlessFuelDurationMinutes" => Signed(FullTank, Hours(view.Amount)),
        _ => Signed(view.Code == "CO" ? Coin : Diamond, Number(view.Amount)),
    };

    private static string Signed(int sign, string amount) => $"<sprite=\"QzAtlas\" index={sign}> {amount}";

    private static string Number(int amount) => amount.ToString(CultureInfo.InvariantCulture);
}

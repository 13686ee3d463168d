/*
 * Chooses the texture for a reward by its position in the shared GiftSprites list. The simple way
 * goes by the kind and amount of the first reward, and the overload with other rewards ranks a
 * single currency reward among them or shows a car's own icon. A position beyond the list gives
 * null instead of an exception.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Progression;

/// <summary>The picture for a reward: the higher the amount, the larger the heap.</summary>
public static class RewardPicture
{
    /// <summary>
    /// These constants and the results of Money are positions in GiftSprites, so they must follow
    /// the order of that list.
    /// </summary>
    private const int Hidden = 0;
    private const int Item = 1;
    private const int Fuel = 10;
    private const int LimitlessFuel = 11;
    private const int Several = 13;

    public static Texture? Of(IReadOnlyList<TitleDailyRewardView> views)
    {
        if (views.Count == 0) return null;
        // The order of the cases matters: a hidden reward must not reveal that there are several,
        // and several share one picture whatever the first one is.
        return ResourceManager.Instance.GameResources.GiftSprites.ElementAtOrDefault(views[0] switch
        {
            { IsHidden: true } => Hidden,
            _ when views.Count > 1 => Several,
            { Type: "Item" } => Item,
            { Type: "Currency", Code: var code, Amount: var amount } => Money(code == Currency.Coins, amount),
            { Type: "LimitlessFuelDurationMinutes" } => LimitlessFuel,
            _ => Fuel,
        });
    }

    /// <summary>The picture for a reward. It is chosen so that it also shows which of several rewards is larger.</summary>
    public static Texture? Of(IReadOnlyList<TitleDailyRewardView> views, IEnumerable<IReadOnlyList<TitleDailyRewardView>> others)
    {
        // If no car or icon is found, the item goes on to the next line, which gives it the
        // general item picture.
        if (views is [{ Type: "Item", IsHidden: false } item] && VehicleRepository.Instance.GetCarInfo(item.ItemId)?.CarIcon is { } car) return car;
        if (views is not [{ Type: "Currency", IsHidden: false } money]) return Of(views);
        // Counts the single rewards of the same currency that are strictly smaller. For 300 among
        // 100, 300 and 500 that is one, so rank 2 is requested; the reward itself may be among the
        // others without changing the result.
        var smaller = others.Count(other => other is [{ Type: "Currency" } its] && its.Code == money.Code && its.Amount < money.Amount);
        return ResourceManager.Instance.FindGoldOrDiamondSprite(money.Code == Currency.Coins, smaller + 1);
    }

    public static Texture? OfMoney(bool isGold, int amount) =>
        ResourceManager.Instance.GameResources.GiftSprites.ElementAtOrDefault(Money(isGold, amount));

    /// <summary>
    /// The limits differ by currency: 299 gold gives 4, 300 gives 5 and 500 gives 6, while for
    /// diamonds 4 gives 7, 5 gives 8 and 15 gives 9.
    /// </summary>
    private static int Money(bool isGold, int amount) => isGold
        ? amount switch { < 300 => 4, < 500 => 5, _ => 6 }
        : amount switch { <= 4 => 7, <= 14 => 8, _ => 9 };
}

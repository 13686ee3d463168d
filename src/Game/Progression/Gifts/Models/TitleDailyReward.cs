using Duneshift.Engine;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>
/// A reward as described in the tables: an amount of something, several rewards together ("Multiple"), or the first of some
/// alternatives that the player doesn't own yet ("Fallback").
/// </summary>
public sealed class TitleDailyReward
{
    public string? Type;

    public string? Code;

    public int Amount;

    public List<TitleDailyReward>? Rewards;

    public List<TitleDailyReward>? Fallbacks;

    /// <summary>Whether the reward is hidden until it is claimed.</summary>
    public bool IsHidden;

    public bool BigFrame;

    public string? ItemId;

    internal static TitleDailyReward Of(RewardRow row) => new()
    {
        Type = row.Type, Code = row.Code, Amount = row.Amount, ItemId = row.ItemId, Rewards = row.Rewards?.Select(Of).ToList(),
        Fallbacks = row.Fallbacks?.Select(Of).ToList(),
    };

    public TitleDailyReward? EvaluateFallback() =>
        Fallbacks?.Find(reward => reward.Type != "Item" || !OnlineServicePF.ItemOwned(reward.ItemId ?? ""));

    /// <summary>Returns one entry for each reward to show.</summary>
    public List<TitleDailyRewardView> Evaluate(bool selectFirstOfFallbacks)
    {
        var views = Type switch
        {
            "Currency" or "Item" or "Fuel" or "LimitlessFuelDurationMinutes" => [new TitleDailyRewardView(this)],
            "Multiple" => (Rewards ?? []).ConvertAll(reward => new TitleDailyRewardView(reward)),
            "Fallback" => (selectFirstOfFallbacks ? Fallbacks?.FirstOrDefault() : EvaluateFallback())?.Evaluate(false) ?? [],
            _ => Unknown(),
        };
        foreach (var view in views) (view.IsHidden, view.BigFrame) = (IsHidden, BigFrame);
        return views;
    }

    /// <summary>Logs a reward that can't be read, and shows nothing for it.</summary>
    private List<TitleDailyRewardView> Unknown()
    {
        Log.Error("Unknown reward type: " + Type);
        return [];
    }

    /// <summary>Returns the total of everything in the reward.</summary>
    internal ProcessedTitleDailyReward Evaluate2()
    {
        var sums = new ProcessedTitleDailyReward();
        switch (Type)
        {
            case "Multiple":
                return MergeRewardViews((Rewards ?? []).ConvertAll(reward => reward.Evaluate2()));
            case "Fallback":
                return EvaluateFallback()?.Evaluate2() ?? sums;
            case "Currency" when Code is not (Currency.Coins or Currency.Diamonds):
                Log.Error("Unknown currency code in reward evaluation: " + Code);
                break;
            default:
                if (!sums.Add(Type, Code, Amount, ItemId)) Log.Error("Unknown reward type: " + Type);
                break;
        }

        return sums;
    }

    internal ProcessedTitleDailyReward MergeRewardViews(List<ProcessedTitleDailyReward> parts)
    {
        var merged = new ProcessedTitleDailyReward();
        foreach (var part in parts)
        {
            merged.EarnedCO += part.EarnedCO;
            merged.EarnedDI += part.EarnedDI;
            merged.EarnedFuel += part.EarnedFuel;
            merged.EarnedLimitlessFuelDurationMinutes += part.EarnedLimitlessFuelDurationMinutes;
            merged.EarnedItems.AddRange(part.EarnedItems);
        }

        merged.EarnedItems = [.. merged.EarnedItems.Distinct()];
        return merged;
    }

    internal static ProcessedTitleDailyReward MapToProcessedTitleDailyReward(IEnumerable<TitleDailyRewardView> views)
    {
        var sums = new ProcessedTitleDailyReward();
        foreach (var view in views)
        {
            if (sums.Add(view.Type, view.Code, view.Amount, view.ItemId)) continue;
            Log.Error("Unknown reward type: " + view.Type);
            return new ProcessedTitleDailyReward();
        }

        return sums;
    }
}

namespace Duneshift.Game.Store;

/// <summary>How many videos the player has watched for things that are unlocked by several.</summary>
public sealed class RewardedAdCountersModel
{
    private RewardedAdCountersDto m_Counters = new();

    public event Action? ModelUpdated;

    internal void Parse(RewardedAdCountersDto dto)
    {
        m_Counters = dto;
        ModelUpdated?.Invoke();
    }

    public int GetWatchedRewardedAdCountForItem(string itemId) => m_Counters.Items.Find(item => item.ItemId == itemId)?.Count ?? 0;

    public int GetWatchedRewardedAdCountForExpression(int expressionId, string category) =>
        m_Counters.Expressions.Find(thing => thing.Id == expressionId && thing.Category == category)?.Count ?? 0;
}

namespace Duneshift.Game.Backend;

/// <summary>A gift that the player sent. The next one to the same friend is possible after a while.</summary>
/// <param name="Date">Epoch seconds.</param>
public sealed record SentGift(string FriendId, int Date)
{
    public int CountdownSeconds =>
        (int)Math.Max(0, Date + OnlineServicePF.FriendGiftCooldownSeconds - OnlineServicePF.ServerTimeSecondsSinceEpoch);
}

namespace Duneshift.Game.Backend;

/// <summary>A gift that the player sent. The next one to the same friend is possible after a while.</summary>
/// <param name="Date">Epoch seconds.</param>
public sealed record SentGift(string FriendId, int Date)
{
    /// <summary>Never more than the whole time, even if the known time of the services is a little behind.</summary>
    public int CountdownSeconds => (int)Math.Clamp(
        Date + OnlineServicePF.FriendGiftCooldownSeconds - OnlineServicePF.ServerTimeSecondsSinceEpoch, 0, OnlineServicePF.FriendGiftCooldownSeconds);
}

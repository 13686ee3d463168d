namespace Duneshift.Game.Backend;

/// <summary>A gift that the player sent; the same friend gets the next one after a while.</summary>
/// <param name="Date">Epoch seconds.</param>
public sealed record SentGift(string FriendId, int Date)
{
    public int CountdownSeconds =>
        (int)Math.Max(0, Date + OnlineServicePF.FriendGiftCooldownSeconds - OnlineServicePF.ServerTimeSecondsSinceEpoch);
}

/*
 * Reads an avatar's id from its URL; false means AvatarManager couldn't.
 */
namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    public static bool TryGetPurchasableAvatarIdFromAvatarUrl(string url, out int avatarId) =>
        AvatarManager.TryReadUrl(url, out avatarId);
}

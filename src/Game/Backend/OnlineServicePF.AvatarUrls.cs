using System.Globalization;
using System.Text.RegularExpressions;

namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    /// <summary>A player who wears an avatar of the shop has an address that names it in place of a picture.</summary>
    public static bool TryGetPurchasableAvatarIdFromAvatarUrl(string url, out int avatarId)
    {
        avatarId = 0;
        return AvatarInUrl().Match(url) is { Success: true } match
            && int.TryParse(match.Groups[1].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out avatarId);
    }

    [GeneratedRegex("Avatar=([0-9]+)")]
    private static partial Regex AvatarInUrl();
}

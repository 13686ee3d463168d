using System.Globalization;
using System.Text.RegularExpressions;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Core.Avatars;

/// <summary>The avatars that the shop sells. Their pack holds a picture for each, named like "Avatar_12".</summary>
public sealed partial class AvatarManager
{
    private readonly Dictionary<int, AvatarInfo> m_Avatars = [];

    private static readonly OnePerRun<AvatarManager> m_Instance = new(() => new AvatarManager());

    private AvatarManager() { }

    public static AvatarManager Instance => m_Instance.Value;

    /// <summary>
    /// Reads the id from a picture address that stands for one of the shop's avatars. False for any other address.
    /// </summary>
    public static bool TryReadUrl(string url, out int avatarId)
    {
        avatarId = 0;
        return AvatarInUrl().Match(url) is { Success: true } match
            && int.TryParse(match.Groups[1].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out avatarId);
    }

    public static string WriteUrl(int avatarId) => "Avatar=" + avatarId;

    public AvatarInfo? GetAvatarInfo(int avatar)
    {
        if (m_Avatars.TryGetValue(avatar, out var known)) return known;
        if (PackLibrary.Load("avatars") is not { } pack || !pack.Has($"Avatar_{avatar}.png")) return null;
        return m_Avatars[avatar] = new AvatarInfo { Id = avatar, Avatar = pack.Texture($"Avatar_{avatar}") };
    }

    [GeneratedRegex("Avatar=([0-9]+)")]
    private static partial Regex AvatarInUrl();
}

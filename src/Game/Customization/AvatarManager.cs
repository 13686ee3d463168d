/*
 * Looks up avatars by number, building each from its picture in the "avatars" pack on first
 * request and returning the same object afterwards.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Customization;

/// <summary>The avatars of the shop; their pack holds a picture for each, named like "Avatar_12".</summary>
public sealed class AvatarManager
{
    private readonly Dictionary<int, AvatarInfo> m_Avatars = [];

    static AvatarManager() => HostReset.Register(() => Instance = new AvatarManager());

    private AvatarManager() { }

    public static AvatarManager Instance { get; private set; } = new();

    public AvatarInfo? GetAvatarInfo(int avatar)
    {
        if (m_Avatars.TryGetValue(avatar, out var known)) return known;
        // A miss isn't stored, so the pack is asked again at the next call.
        if (PackLibrary.Load("avatars") is not { } pack || !pack.Has($"Avatar_{avatar}.png")) return null;
        return m_Avatars[avatar] = new AvatarInfo { Id = avatar, Avatar = pack.Texture($"Avatar_{avatar}") };
    }
}

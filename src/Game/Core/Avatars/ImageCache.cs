using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;

namespace Duneshift.Game.Core.Avatars;

/// <summary>
/// Players' pictures by their address. The addresses come from other players' profiles, so only secure ones are loaded, and only
/// pictures of a sensible size.
/// </summary>
public sealed class ImageCache : Manager<ImageCache>
{
    private readonly int m_Capacity = 50;
    private readonly int m_SlidingTimeDifSeconds = 600;
    private const float Timeout = 15;
    private const int MostBytes = 2 << 20;
    private const int MostPixels = 1024 * 1024;

    private readonly Dictionary<string, ImageCacheItem> m_CacheDictinary = [];

    /// <summary>Sorted by last use, the latest at the end.</summary>
    private readonly List<ImageCacheItem> m_CacheList = [];

    /// <summary>The callbacks for each picture that is being loaded, so that it is loaded only once.</summary>
    private readonly Dictionary<string, List<Action<Texture?>>> m_Waiting = [];

    /// <summary>
    /// Passes the picture to the callback, at once or when it is loaded; the default one if it can't be loaded.
    /// </summary>
    public void FetchFromUrl(string url, Action<Texture?>? callback, Texture? defaultTexture, bool expire)
    {
        if (m_CacheDictinary.TryGetValue(url, out var item))
        {
            item.LastAccessTime = Clock.Real;
            m_CacheList.Remove(item);
            m_CacheList.Add(item);
            callback?.Invoke(item.Texture);
            return;
        }

        if (AvatarManager.TryReadUrl(url, out var avatar))
        {
            callback?.Invoke(AvatarManager.Instance.GetAvatarInfo(avatar)?.Avatar ?? defaultTexture);
            return;
        }

        void HandOver(Texture? texture) => callback?.Invoke(texture ?? defaultTexture);
        if (m_Waiting.TryGetValue(url, out var waiting))
        {
            waiting.Add(HandOver);
            return;
        }

        m_Waiting[url] = [HandOver];
        StartRoutine(Fetch(url, expire));
    }

    /// <summary>Removes pictures that weren't used for ten minutes.</summary>
    public void UpdateCache()
    {
        var oldest = Clock.Real - m_SlidingTimeDifSeconds;
        foreach (var item in m_CacheList.Where(item => item.Expire && item.LastAccessTime < oldest).ToList()) RemoveItem(item);
    }

    internal void AddItem(ImageCacheItem item)
    {
        if (m_CacheList.Count >= m_Capacity && m_CacheList.Find(old => old.Expire) is { } leastUsed) RemoveItem(leastUsed);
        m_CacheDictinary[item.Url] = item;
        m_CacheList.Add(item);
    }

    private void RemoveItem(ImageCacheItem item)
    {
        m_CacheDictinary.Remove(item.Url);
        m_CacheList.Remove(item);
    }

    private IEnumerator<Wait?> Fetch(string url, bool expire)
    {
        Texture? texture = null;
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme == Uri.UriSchemeHttps)
        {
            var request = WebRequest.Get(address, Timeout, MostBytes);
            yield return Wait.Until(() => request.Done);
            if (request.Succeeded) texture = PictureFile.ReadForeign(url, request.Content, MostPixels);
        }

        if (texture != null)
            AddItem(new ImageCacheItem { Texture = texture, Url = url, Expire = expire, LastAccessTime = Clock.Real });
        m_Waiting.Remove(url, out var waiting);
        foreach (var handOver in waiting!) handOver(texture);
    }
}

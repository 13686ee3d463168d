using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core;

/// <summary>Brings the content that did not come with the game: cars, maps, gear, horns and traffic, a pack each.</summary>
public sealed class AssetManager : Manager<AssetManager>
{
    private readonly List<string> m_DownloadingInProgressAssets = [];

    /// <summary>How far the deliveries on their way have come together, 0 to 1; nothing while there are none.</summary>
    public static float? Progress => Instance.m_DownloadingInProgressAssets is { Count: > 0 } names
        ? names.Average(name => PackLibrary.Deliver(name).Progress)
        : null;

    /// <summary>The pack if it is loaded, else nothing.</summary>
    public static Pack? GetLoadedAssetBundle(string bundleName) => PackLibrary.Loaded(bundleName);

    /// <summary>
    /// The pack if it is loaded already; the callback is then not called. Otherwise asks for it, and the callback gets
    /// it, or nothing when it could not be had. Who asks for a pack that is already on its way is not called back.
    /// </summary>
    public static Pack? GetOrRequestAssetBundle(string assetBundleName, Action<Pack?>? callback = null)
    {
        if (GetLoadedAssetBundle(assetBundleName) is { } loaded) return loaded;
        if (Instance.m_DownloadingInProgressAssets.Contains(assetBundleName)) return null;
        Instance.m_DownloadingInProgressAssets.Add(assetBundleName);
        Instance.StartRoutine(Instance.Request(assetBundleName, callback));
        return null;
    }

    /// <summary>Ends everything that came from the pack; its models become absent wherever they are held.</summary>
    public static void UnloadAssetBundle(string name) => PackLibrary.Unload(name);

    private IEnumerator<Wait?> Request(string name, Action<Pack?>? callback)
    {
        var delivery = PackLibrary.Deliver(name);
        // Even a pack that is there at once is handed over in a later frame.
        do yield return null;
        while (!delivery.Done);
        m_DownloadingInProgressAssets.Remove(name);
        if (delivery.Pack != null && !Registry.DownloadedAssets.Contains(name))
        {
            Registry.DownloadedAssets.Add(name);
            Registry.Save();
        }

        callback?.Invoke(delivery.Pack);
    }
}

using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Resources;

/// <summary>Brings the content that did not come with the game: cars, maps, gear, horns and traffic, a pack each.</summary>
public sealed class AssetManager : Manager<AssetManager>
{
    /// <summary>Developer setting: tells in the log which packs are asked for, on their way, loaded and unloaded.</summary>
    public static bool PrintInfo { get; set; }

    private readonly Dictionary<string, PackDelivery> m_DownloadingInProgressAssets = [];

    /// <summary>How far the deliveries on their way have come together, 0 to 1; nothing while there are none.</summary>
    public static float? Progress => Instance.m_DownloadingInProgressAssets is { Count: > 0 } running
        ? running.Values.Average(delivery => delivery.Progress)
        : null;

    /// <summary>How far a pack has come, 0 to 1; nothing while it is not on its way.</summary>
    public static float? ProgressOf(string name) => Instance.m_DownloadingInProgressAssets.GetValueOrDefault(name)?.Progress;

    /// <summary>Stops a delivery; whoever asked for the pack gets none.</summary>
    public static void Cancel(string name) => Instance.m_DownloadingInProgressAssets.GetValueOrDefault(name)?.Cancel();

    /// <summary>The pack if it is loaded, else nothing.</summary>
    public static Pack? GetLoadedAssetBundle(string bundleName) => PackLibrary.Loaded(bundleName);

    /// <summary>
    /// The pack if it is loaded already; the callback is then not called. Otherwise asks for it, and the callback gets
    /// it, or nothing when it could not be had. Who asks for a pack that is already on its way is not called back.
    /// </summary>
    public static Pack? GetOrRequestAssetBundle(string assetBundleName, Action<Pack?>? callback = null)
    {
        if (GetLoadedAssetBundle(assetBundleName) is { } loaded) return loaded;
        var running = Instance.m_DownloadingInProgressAssets;
        if (running.ContainsKey(assetBundleName)) return null;
        running[assetBundleName] = PackLibrary.Deliver(assetBundleName);
        Instance.StartRoutine(Instance.Request(running[assetBundleName], callback));
        return null;
    }

    /// <summary>Ends everything that came from the pack; its models become absent wherever they are held.</summary>
    public static void UnloadAssetBundle(string name)
    {
        PackLibrary.Unload(name);
        Tell($"Unloaded: {name}");
    }

    private static void Tell(string what)
    {
        if (PrintInfo) Log.Info("ASSETSYSTEM:" + what);
    }

    private IEnumerator<Wait?> Request(PackDelivery delivery, Action<Pack?>? callback)
    {
        Tell($"Requested: {delivery.Name}");
        // Even a pack that is there at once is handed over in a later frame.
        do
        {
            yield return null;
            Tell($"Downloading {delivery.Name} {delivery.Progress}");
        }
        while (!delivery.Done);
        Tell($"Loaded: {delivery.Name}");
        m_DownloadingInProgressAssets.Remove(delivery.Name);
        if (delivery.Pack != null && !Registry.DownloadedAssets.Contains(delivery.Name))
        {
            Registry.DownloadedAssets.Add(delivery.Name);
            Registry.Save();
        }

        callback?.Invoke(delivery.Pack);
    }
}

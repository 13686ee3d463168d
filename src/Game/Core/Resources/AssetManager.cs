using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Resources;

/// <summary>Downloads content that didn't come with the game: cars, maps, gear, horns and traffic, each in a pack.</summary>
public sealed class AssetManager : Manager<AssetManager>
{
    /// <summary>Developer setting: logs which packs are requested, downloaded, loaded and unloaded.</summary>
    public static bool PrintInfo { get; set; }

    private readonly Dictionary<string, PackDelivery> m_DownloadingInProgressAssets = [];

    private readonly HashSet<string> m_LoadingInProgressAssets = [];

    /// <summary>The progress of all running downloads together, 0 to 1; null if there are none.</summary>
    public static float? Progress => Instance.m_DownloadingInProgressAssets is { Count: > 0 } running
        ? running.Values.Average(delivery => delivery.Progress)
        : null;

    /// <summary>The progress of a pack's download, 0 to 1; null if it isn't being downloaded.</summary>
    public static float? ProgressOf(string name) => Instance.m_DownloadingInProgressAssets.GetValueOrDefault(name)?.Progress;

    /// <summary>Stops a pack's download. Its callback gets null.</summary>
    public static void Cancel(string name) => Instance.m_DownloadingInProgressAssets.GetValueOrDefault(name)?.Cancel();

    /// <summary>The pack if it is loaded, else null.</summary>
    public static Pack? GetLoadedAssetBundle(string bundleName) => PackLibrary.Loaded(bundleName);

    /// <summary>
    /// Returns the pack if it is loaded; the callback is then not called. Otherwise requests it, and the callback gets it, or
    /// null if that failed. If the pack was already requested, this callback is not called.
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

    /// <summary>Returns the pack if it is loaded, or else loads it from a folder of packs on the device, such as "cars".</summary>
    /// <param name="async">Loads it beside the game, and returns null.</param>
    /// <param name="callback">Called with a pack that was loaded beside the game.</param>
    public static Pack? LoadFromDisk(bool async, string path, string assetBundleName, Action<Pack>? callback = null)
    {
        var name = $"{path}/{assetBundleName}";
        if (GetLoadedAssetBundle(name) is { } loaded) return loaded;
        if (!async) return PackLibrary.Load(name);
        if (Instance.m_LoadingInProgressAssets.Add(name)) Instance.StartRoutine(Instance.Load(name, callback));
        return null;
    }

    /// <summary>Unloads the pack with everything that came from it, also models that are still in use.</summary>
    public static void UnloadAssetBundle(string name)
    {
        PackLibrary.Unload(name);
        Tell($"Unloaded: {name}");
    }

    private static void Tell(string what)
    {
        if (PrintInfo) Log.Info("ASSETSYSTEM:" + what);
    }

    private IEnumerator<Wait?> Load(string name, Action<Pack>? callback)
    {
        Tell($"Loading: {name}");
        var reading = Task.Run(() => PackLibrary.Load(name));
        do yield return null;
        while (!reading.IsCompleted);
        m_LoadingInProgressAssets.Remove(name);
        if (reading.Result is not { } pack) yield break;
        Tell($"Loaded: {name}");
        callback?.Invoke(pack);
    }

    private IEnumerator<Wait?> Request(PackDelivery delivery, Action<Pack?>? callback)
    {
        Tell($"Requested: {delivery.Name}");
        // Wait at least one frame, so that the callback never runs within the request.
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

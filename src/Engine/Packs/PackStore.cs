using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Packs;

/// <summary>
/// Hands out the packs that players fetch when they need them. The files lie in a folder beside the program and come
/// at the speed of an ordinary connection; what was delivered stays in the player's data folder.
/// </summary>
public sealed class PackStore(string folder)
{
    public const string FolderName = "on-demand";

    private readonly Dictionary<string, string> m_Offers = PackLibrary.List(folder);

    /// <summary>What came in this run while no data folder is open: such packs are read where they lie.</summary>
    private readonly HashSet<string> m_DeliveredForNow = [];

    public int BytesPerSecond { get; set; } = 6_000_000;

    /// <summary>The names of all packs that can be delivered.</summary>
    public IEnumerable<string> Offers => m_Offers.Keys;

    public bool IsDelivered(string name) => DeliveredPath(name) != null;

    /// <summary>The delivered file. One of another size than what is offered now comes from an older release and counts as absent.</summary>
    internal string? DeliveredPath(string name)
    {
        if (!m_Offers.TryGetValue(name, out var offer)) return null;
        if (Target(name) is not { } path)
            lock (m_DeliveredForNow) return m_DeliveredForNow.Contains(name) ? offer : null;
        var delivered = new FileInfo(path);
        return delivered.Exists && delivered.Length == new FileInfo(offer).Length ? path : null;
    }

    /// <summary>Copies the pack into the data folder.</summary>
    internal async Task Fetch(string name, Action<float> progress)
    {
        if (!m_Offers.TryGetValue(name, out var offer)) throw new PackException($"There is no pack named '{name}'.");
        await using var source = File.OpenRead(offer);
        if (Target(name) is not { } path)
        {
            await Copy(source, Stream.Null, progress).ConfigureAwait(false);
            lock (m_DeliveredForNow) m_DeliveredForNow.Add(name);
            return;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = path + ".part";
        await using (var target = File.Create(unfinished)) await Copy(source, target, progress).ConfigureAwait(false);
        File.Move(unfinished, path, overwrite: true);
    }

    private async Task Copy(Stream source, Stream target, Action<float> progress)
    {
        var portion = new byte[Math.Max(BytesPerSecond / 20, 1)];
        int read;
        while ((read = await source.ReadAsync(portion).ConfigureAwait(false)) > 0)
        {
            await target.WriteAsync(portion.AsMemory(0, read)).ConfigureAwait(false);
            progress((float)source.Position / source.Length);
            await Task.Delay(TimeSpan.FromSeconds((double)read / BytesPerSecond)).ConfigureAwait(false);
        }
    }

    private static string? Target(string name) => DataFolder.File(Path.Combine("packs", name + PackLibrary.Ending));
}

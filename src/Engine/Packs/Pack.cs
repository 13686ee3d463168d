using System.IO.Compression;
using System.Text.Json;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;

namespace Duneshift.Engine.Packs;

/// <summary>
/// One file of content: models, pictures, sounds and tables by name. What was asked for once is kept and shared until
/// the pack is unloaded.
/// </summary>
public sealed class Pack : IMortal
{
    private readonly string m_Path;

    /// <summary>
    /// What was made into an asset is nothing here, so that no content stands in memory twice. Neither are pictures and
    /// sounds: most of them are hardly ever needed, and together they are the largest part.
    /// </summary>
    private readonly Dictionary<string, byte[]?> m_Entries;

    private readonly Dictionary<(Type, string), object> m_Assets = [];

    private Pack(string path, Dictionary<string, byte[]?> entries) => (m_Path, m_Entries) = (path, entries);

    public string Name => Path.GetFileNameWithoutExtension(m_Path);

    public bool Alive { get; private set; } = true;

    public IEnumerable<string> Entries => m_Entries.Keys;

    /// <summary>Reads the file, apart from its pictures and sounds; safe on any thread.</summary>
    public static Pack Open(string path) => Access(path, archive => new Pack(path, archive.Entries.ToDictionary(
        entry => entry.FullName, entry => Path.GetExtension(entry.Name) is ".png" or ".wav" ? null : Read(entry))));

    public bool Has(string entry) => m_Entries.ContainsKey(entry);

    public byte[] Read(string entry)
    {
        if (!m_Entries.TryGetValue(entry, out var bytes)) throw new PackException($"The pack {Name} has no {entry}.");
        return bytes ?? ReadFromFile(entry);
    }

    /// <summary>A model as a template: never live itself, made to be copied.</summary>
    public SceneObject Model(string name) => Asset(name, () => ModelReader.Read(
        Take($"{name}.glb"), Has($"{name}.json") ? Take($"{name}.json") : null, this));

    public Texture Texture(string name) => Asset(name, () => PictureFile.Read(name, () => ReadFromFile($"{name}.png")));

    public Sound Sound(string name) => Asset(name, () => SoundFile.Read(name, Read($"{name}.wav")));

    public T Table<T>(string name) where T : class => Asset(name, () =>
        JsonSerializer.Deserialize<T>(Read($"{name}.json"), PackJson.Options)
            ?? throw new PackException($"The table {name} of {Name} is empty."));

    /// <summary>An asset of any kind, decoded at its first use.</summary>
    public T Asset<T>(string name, Func<T> decode) where T : class
    {
        lock (m_Assets)
        {
            if (m_Assets.TryGetValue((typeof(T), name), out var known)) return (T)known;
            var asset = decode();
            m_Assets[(typeof(T), name)] = asset;
            return asset;
        }
    }

    /// <summary>Ends the pack's templates: whoever still points at them finds them absent.</summary>
    public void Unload()
    {
        Alive = false;
        lock (m_Assets)
        {
            foreach (var asset in m_Assets.Values) (asset as SceneObject)?.Destroy();
            m_Assets.Clear();
        }

        m_Entries.Clear();
    }

    private static T Access<T>(string path, Func<ZipArchive, T> read)
    {
        try
        {
            using var archive = ZipFile.OpenRead(path);
            return read(archive);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            throw new PackException($"The pack {path} cannot be read: {fault.Message}", fault);
        }
    }

    private static byte[] Read(ZipArchiveEntry entry)
    {
        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Works also for what outlives the pack.</summary>
    private byte[] ReadFromFile(string entry) => Access(
        m_Path, archive => Read(archive.GetEntry(entry) ?? throw new PackException($"The pack {Name} has no {entry}.")));

    /// <summary>Reads an entry for the last time.</summary>
    private byte[] Take(string entry)
    {
        var bytes = Read(entry);
        m_Entries[entry] = null;
        return bytes;
    }
}

using System.IO.Compression;
using System.Text.Json;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;

namespace Duneshift.Engine.Packs;

/// <summary>
/// A content file with models, pictures, sounds and tables. Every asset is decoded once and shared until the pack is unloaded.
/// </summary>
public sealed class Pack : IMortal
{
    private readonly string m_Path;

    /// <summary>
    /// The file's content by name. Null for what an asset was made of, so that it isn't in memory twice, and for models, pictures
    /// and sounds, which are the largest part and rarely all needed; these are read from the file when needed.
    /// </summary>
    private readonly Dictionary<string, byte[]?> m_Entries;

    private readonly Dictionary<(Type, string), object> m_Assets = [];

    private Pack(string path, Dictionary<string, byte[]?> entries) => (m_Path, m_Entries) = (path, entries);

    public string Name => Path.GetFileNameWithoutExtension(m_Path);

    public bool Alive { get; private set; } = true;

    public IEnumerable<string> Entries => m_Entries.Keys;

    /// <summary>Reads everything but models, pictures and sounds. Thread-safe.</summary>
    public static Pack Open(string path) => Access(path, archive => new Pack(path, archive.Entries.ToDictionary(
        entry => entry.FullName, entry => Path.GetExtension(entry.Name) is ".png" or ".wav" or ".glb" ? null : Read(entry))));

    public bool Has(string entry) => m_Entries.ContainsKey(entry);

    public byte[] Read(string entry)
    {
        if (!m_Entries.TryGetValue(entry, out var bytes)) throw new PackException($"The pack {Name} has no {entry}.");
        return bytes ?? ReadFromFile(entry);
    }

    /// <summary>A model as a template, which is copied into scenes.</summary>
    public SceneObject Model(string name) => Asset(name, () => ModelReader.Read(
        Take($"{name}.glb"), Has($"{name}.json") ? Take($"{name}.json") : null, this));

    public Texture Texture(string name) => Asset(name, () => PictureFile.Read(name, () => ReadFromFile($"{name}.png")));

    public Sound Sound(string name) => Asset(name, () => SoundFile.Read(name, Read($"{name}.wav")));

    public T Table<T>(string name) where T : class => Asset(name, () =>
        JsonSerializer.Deserialize<T>(Read($"{name}.json"), PackJson.Options)
            ?? throw new PackException($"The table {name} of {Name} is empty."));

    /// <summary>An asset of any kind, decoded when first used.</summary>
    public T Asset<T>(string name, Func<T> decode) where T : class
    {
        lock (m_Assets)
        {
            if (m_Assets.TryGetValue((typeof(T), name), out var known)) return (T)known;
            var asset = decode();
            m_Assets[(typeof(T), name)] = asset;
            GameHost.GiveSign();
            return asset;
        }
    }

    /// <summary>Destroys the pack's templates, so that leftover references to them count as absent.</summary>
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

    /// <summary>Works even after the pack is unloaded: textures may still be in use.</summary>
    private byte[] ReadFromFile(string entry) => Access(
        m_Path, archive => Read(archive.GetEntry(entry) ?? throw new PackException($"The pack {Name} has no {entry}.")));

    /// <summary>Reads an entry and frees its memory.</summary>
    private byte[] Take(string entry)
    {
        var bytes = Read(entry);
        m_Entries[entry] = null;
        return bytes;
    }
}

using System.IO.Compression;
using System.Text.Json;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;

namespace Duneshift.Engine.Packs;

/// <summary>Collects content and writes it to a pack file.</summary>
public sealed class PackWriter
{
    private readonly SortedDictionary<string, byte[]> m_Entries = new(StringComparer.Ordinal);

    public void Add(string entry, byte[] bytes)
    {
        lock (m_Entries) m_Entries[entry] = bytes;
    }

    /// <summary>
    /// Adds a tree of objects with its meshes, materials, textures and component data. Spare materials are those that only
    /// component data refers to.
    /// </summary>
    public void AddModel(string name, SceneObject model, params IEnumerable<Material> spareMaterials)
    {
        var writer = new ModelWriter(model, spareMaterials);
        Add($"{name}.glb", writer.Glb);
        Add($"{name}.json", writer.Data);
        foreach (var texture in writer.Textures) AddTexture(texture);
    }

    public void AddTexture(Texture texture)
    {
        lock (m_Entries)
            if (m_Entries.ContainsKey($"{texture.Name}.png")) return;
        Add($"{texture.Name}.png", PictureFile.Write(texture));
    }

    public void AddSound(Sound sound) => Add($"{sound.Name}.wav", SoundFile.Write(sound));

    public void AddTable(string name, object table) =>
        Add($"{name}.json", JsonSerializer.SerializeToUtf8Bytes(table, table.GetType(), PackJson.Options));

    /// <summary>Replaces the file in one step, so that readers see either the old or the new one.</summary>
    public void Save(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Several builds may save to the same cache at once, so each writes to its own temporary file.
        var unfinished = $"{path}.{Environment.ProcessId}.new";
        try
        {
            using (var archive = ZipFile.Open(unfinished, ZipArchiveMode.Create)) Write(archive);
            File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            // Otherwise a build on a full disk would leave it full.
            File.Delete(unfinished);
            throw;
        }
    }

    private void Write(ZipArchive archive)
    {
        foreach (var (name, bytes) in m_Entries)
        {
            var compressed = name.EndsWith(".png", StringComparison.Ordinal);
            var entry = archive.CreateEntry(name, compressed ? CompressionLevel.NoCompression : CompressionLevel.Fastest);
            entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
            using var stream = entry.Open();
            stream.Write(bytes);
        }
    }
}

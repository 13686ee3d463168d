using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Core.Helpers;

public static partial class Utility
{
    public static JsonObject DictionaryToJsonObject<T>(IReadOnlyDictionary<string, T> dictionary) =>
        new(dictionary.Select(entry => KeyValuePair.Create(entry.Key, JsonSerializer.SerializeToNode(entry.Value, PackJson.Options))));

    /// <summary>The bytes of a record as they are in memory.</summary>
    public static byte[] StructureToByteArray<T>(T obj) where T : unmanaged =>
        MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in obj)).ToArray();

    /// <summary>Reads a record from the first bytes. Throws if there are too few.</summary>
    public static void ByteArrayToStructure<T>(byte[] bytearray, ref T obj) where T : unmanaged => obj = MemoryMarshal.Read<T>(bytearray);
}

using System.Reflection.PortableExecutable;
using SkiaSharp;

namespace Duneshift.Engine.Typography;

/// <summary>
/// The game's typeface, the same on every system. Its files come from a library of which nothing else is used, so the library is
/// embedded as a resource and only read, never loaded.
/// </summary>
public static unsafe class InterFont
{
    private const string Library = "Inter.dll";

    private static readonly Dictionary<string, SKData> m_Files = ReadFiles();
    private static readonly SKTypeface m_Bold = Read(FontWeight.Bold);

    /// <summary>For drawing without text layout, such as numbers on cars and dials.</summary>
    public static SKFont Bold(float size) => new(m_Bold, size);

    /// <summary>There is no file for the heaviest weight: it is drawn from the next lighter one with thicker strokes.</summary>
    internal static Face Face(FontWeight weight) => weight == FontWeight.ExtraBold
        ? Typography.Face.FromTypeface(m_Bold, thickening: 0.015f)!
        : Typography.Face.FromTypeface(Read(weight))!;

    private static SKTypeface Read(FontWeight weight) => SKTypeface.FromData(m_Files[$"/Assets/Inter-{weight}.ttf"]);

    /// <summary>
    /// The library has a single resource: an index of names, offsets and sizes, followed by the files. They are used in place,
    /// without copying.
    /// </summary>
    private static Dictionary<string, SKData> ReadFiles()
    {
        var resource = (UnmanagedMemoryStream)typeof(InterFont).Assembly.GetManifestResourceStream(Library)!;
        using var library = new PEReader(resource.PositionPointer, (int)resource.Length);
        var packed = library.GetSectionData(library.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress);
        using var index = new BinaryReader(new UnmanagedMemoryStream(packed.Pointer, packed.Length));
        _ = index.ReadInt32();
        var files = packed.Pointer + 2 * sizeof(int) + index.ReadInt32();
        _ = index.ReadInt32();
        return Enumerable.Range(0, index.ReadInt32()).ToDictionary(
            _ => index.ReadString(), _ => SKData.Create((nint)(files + index.ReadInt32()), index.ReadInt32()));
    }
}

using System.Reflection.PortableExecutable;
using SkiaSharp;

namespace Duneshift.Engine.Typography;

/// <summary>
/// The typeface of the game, the same on every system. Its files are packed into a library of which nothing else is used;
/// that library lies as a plain file among our resources.
/// </summary>
public static unsafe class InterFont
{
    private const string Library = "Inter.dll";

    private static readonly Dictionary<string, SKData> m_Files = ReadFiles();
    private static readonly SKTypeface m_Bold = Read(FontWeight.Bold);

    /// <summary>For drawing without layout, such as names on cars and numbers on dials.</summary>
    public static SKFont Bold(float size) => new(m_Bold, size);

    /// <summary>The heaviest weight has no file of its own: it is the next one with strokes as thick as they should be.</summary>
    internal static Face Face(FontWeight weight) => weight == FontWeight.ExtraBold
        ? Typography.Face.FromTypeface(m_Bold, thickening: 0.015f)!
        : Typography.Face.FromTypeface(Read(weight))!;

    private static SKTypeface Read(FontWeight weight) => SKTypeface.FromData(m_Files[$"/Assets/Inter-{weight}.ttf"]);

    /// <summary>The library has one resource: an index of names, starts and sizes, then the files. None of it is copied.</summary>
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

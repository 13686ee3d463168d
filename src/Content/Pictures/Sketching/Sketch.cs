/*
 * Reads named lists of shapes from a text file, then replaces references between them with the
 * shapes they stand for, through nested ones too.
 */
using Duneshift.Content.Building;

namespace Duneshift.Content.Pictures.Sketching;

/// <summary>A small picture as it is written in a text file.</summary>
internal sealed record Sketch(string Name, List<string> Shapes)
{
    public static List<Sketch> ReadAll(string source)
    {
        var sketches = new List<Sketch>();
        foreach (var line in File.ReadLines(SourceFolder.Path(source)))
        {
            if (line.Length == 0 || line.StartsWith('#')) continue;
            var shapes = line.Trim();
            // An indented line continues the last sketch, so the first shapes must follow a name.
            if (line[0] != ' ')
            {
                var end = line.IndexOf(' ');
                sketches.Add(new Sketch(end < 0 ? line : line[..end], []));
                shapes = end < 0 ? "" : line[end..].Trim();
            }

            if (shapes.Length > 0) sketches[^1].Shapes.AddRange(shapes.Split("; "));
        }

        // Waits until the whole file is read, so a sketch may refer to a later one.
        return sketches.ConvertAll(sketch => sketch with { Shapes = [.. sketch.Shapes.SelectMany(shape => Resolve(shape, sketches))] });
    }

    /// <summary>Replaces the name of another sketch with its shapes.</summary>
    private static IEnumerable<string> Resolve(string shape, List<Sketch> sketches)
    {
        if (shape.StartsWith("= ", StringComparison.Ordinal)) return Named(shape[2..]);
        if (!shape.StartsWith("put ", StringComparison.Ordinal)) return [shape];
        var words = shape.Split(' ', 3);
        // "put star 3 4 2" becomes "at 3 4 2", the shapes of star and "end".
        return [$"at {words[2]}", .. Named(words[1]), "end"];

        // The name must exist, and sketches may not refer to each other in a circle, or this
        // recursion has no end.
        IEnumerable<string> Named(string name) =>
            sketches.Find(sketch => sketch.Name == name)!.Shapes.SelectMany(inner => Resolve(inner, sketches));
    }
}

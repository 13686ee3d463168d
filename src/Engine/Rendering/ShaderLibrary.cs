using System.Text;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Builds the shader programs that materials ask for. A surface is a file with a <c>look</c> function: the engine's own
/// ones are part of the program, the game's come in the pack "shaders".
/// </summary>
internal sealed class ShaderLibrary(GL gl)
{
    private const string Fallback = "Standard";

    private const string m_CornerWords =
        "#define MOVES\n#define dFdx(x) (x)\n#define dFdy(x) (x)\n#define fwidth(x) (x)\n#define discard return\n";

    private readonly Dictionary<string, ShaderProgram> m_Programs = [];
    private readonly Dictionary<string, string> m_Sources = [];
    private readonly Pack? m_Pack = OpenPack();

    /// <summary>The program for a material, in the variant that its textures and keywords ask for.</summary>
    public ShaderProgram Surface(Material material, bool isScattered)
    {
        if (material.Programs is not MaterialPrograms known || known.Library != this || known.Version != material.Version)
            material.Programs = known = new MaterialPrograms(this, material.Version);
        return isScattered
            ? known.Scattered ??= Surface(material.Shader, $"{Switches(material)} SCATTERED")
            : known.Single ??= Surface(material.Shader, Switches(material));
    }

    private ShaderProgram Surface(string shader, string switches)
    {
        var key = $"{shader}\n{switches}";
        if (m_Programs.TryGetValue(key, out var known)) return known;
        ShaderProgram program;
        try
        {
            program = BuildSurface(shader, switches);
        }
        catch (InvalidOperationException fault) when (shader != Fallback)
        {
            Log.Error(fault.Message);
            program = Surface(Fallback, switches);
        }

        return m_Programs[key] = program;
    }

    public ShaderProgram Quad => field ??= new ShaderProgram(gl, "quad", Head("") + Own("quad.vert"), Head("") + Own("quad.frag"));

    /// <summary>A program that covers the whole picture.</summary>
    public ShaderProgram Screen(string fragment, string switches = "", bool isBehindAll = false)
    {
        var key = $"{fragment}\n{switches}\n{isBehindAll}";
        if (m_Programs.TryGetValue(key, out var known)) return known;
        var head = Head(switches);
        return m_Programs[key] = new ShaderProgram(
            gl, fragment,
            $"{head}#define SCREEN_DEPTH {(isBehindAll ? "1.0" : "0.0")}\n{Own("screen.vert")}",
            $"{head}{Own("frame.glsl")}\n{Own($"{fragment}.frag")}");
    }

    private static Pack? OpenPack()
    {
        var path = Path.Combine(AppContext.BaseDirectory, "packs", "shaders.pack");
        return File.Exists(path) ? Pack.Open(path) : null;
    }

    private ShaderProgram BuildSurface(string shader, string switches)
    {
        var surface = SurfaceSource(shader);
        var head = $"{Head(switches)}{Own("frame.glsl")}\n{Own("surface.glsl")}\n";
        // Corners know no slopes, so what a surface does with them must mean something harmless there.
        var moves = surface.Contains("void move(", StringComparison.Ordinal);
        return new ShaderProgram(
            gl, shader,
            $"{head}{(moves ? $"{m_CornerWords}{surface}\n" : "")}{Own("surface.vert")}",
            $"{head}{surface}\n{Own("surface.frag")}");
    }

    private static string Switches(Material material)
    {
        var switches = material.Keywords.Concat(material.Textures.Keys.Select(map => $"HAS_{map.Name}"))
            .Order(StringComparer.Ordinal).ToList();
        if (material.Blend != BlendMode.Opaque) switches.Add(material.Blend.ToString().ToUpperInvariant());
        if (material.TwoSided) switches.Add("TWOSIDED");
        return string.Join(' ', switches);
    }

    private static string Head(string switches)
    {
        var head = new StringBuilder("#version 330 core\n");
        foreach (var name in switches.Split(' ', StringSplitOptions.RemoveEmptyEntries)) head.Append($"#define {name}\n");
        return head.ToString();
    }

    private string SurfaceSource(string shader)
    {
        if (m_Pack != null && m_Pack.Has($"{shader}.glsl")) return Encoding.UTF8.GetString(m_Pack.Read($"{shader}.glsl"));
        if (Resource($"{shader}.glsl") is { } own) return own;
        Log.Warning($"There is no shader named {shader}.");
        return Own($"{Fallback}.glsl");
    }

    private string Own(string file) => Resource(file) ?? throw new InvalidOperationException($"The shader file {file} is missing.");

    private string? Resource(string file)
    {
        if (m_Sources.TryGetValue(file, out var known)) return known;
        using var stream = typeof(ShaderLibrary).Assembly.GetManifestResourceStream(file);
        if (stream == null) return null;
        using var reader = new StreamReader(stream);
        return m_Sources[file] = reader.ReadToEnd();
    }

    private sealed class MaterialPrograms(ShaderLibrary library, int version)
    {
        public ShaderLibrary Library { get; } = library;

        public int Version { get; } = version;

        public ShaderProgram? Single { get; set; }

        public ShaderProgram? Scattered { get; set; }
    }
}

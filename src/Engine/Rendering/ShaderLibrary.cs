using System.Text;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Builds the shader programs for materials. Each kind of surface has a file with a <c>look</c> function. Those of the engine are
/// embedded, those of the game are in the pack "shaders".
/// </summary>
internal sealed class ShaderLibrary(GL gl)
{
    private const string Fallback = "Standard";

    private const string CornerWords =
        "#define dFdx(x) (x)\n#define dFdy(x) (x)\n#define fwidth(x) (x)\n#define discard return\n";

    private readonly Dictionary<(string Shader, string Switches), ShaderProgram> m_Programs = [];
    private readonly Dictionary<(string, string, bool), ShaderProgram> m_ScreenPrograms = [];
    private readonly Dictionary<string, string> m_Files = [];
    private readonly Pack? m_Pack = OpenPack();
    private int m_BuiltBefore;

    public ShaderProgram Sprites =>
        field ??= new ShaderProgram(gl, "sprites", [Head(""), Own("frame.glsl"), Own("sprites.vert")], [Head(""), Own("sprites.frag")]);

    /// <summary>The number of programs built so far.</summary>
    public int Built { get; private set; }

    /// <summary>
    /// Building a surface's program takes longer than a picture. While this is set, at most one is built per picture; other new
    /// ones are replaced by a similar program until then.
    /// </summary>
    public bool IsHurried { get; set; }

    public void BeginPicture() => m_BuiltBefore = Built;

    /// <summary>
    /// The program for a material, in the variant for the current pass and with the material's textures and keywords.
    /// </summary>
    public ShaderProgram Surface(Material material, SurfaceVariant variant)
    {
        var known = material.Programs;
        if (known.Find(this, variant) is { } program) return program;
        var (shader, switches) = Choose(material, variant);
        if (IsHurried && Built > m_BuiltBefore && !m_Programs.ContainsKey((shader, switches)) && known.StandIn(variant) is { } other)
            return other;
        program = Surface(shader, switches);
        known.Add(variant, program);
        return program;
    }

    /// <summary>True if this picture has built a program already, and drawing the material would build another.</summary>
    public bool MustWait(Material material, SurfaceVariant variant) =>
        Built > m_BuiltBefore && material.Programs.Find(this, variant) == null && !m_Programs.ContainsKey(Choose(material, variant));

    /// <summary>A program for a full-screen pass.</summary>
    public ShaderProgram Screen(string fragment, string switches = "", bool isBehindAll = false)
    {
        if (m_ScreenPrograms.TryGetValue((fragment, switches, isBehindAll), out var known)) return known;
        Built++;
        var head = Head(switches);
        return m_ScreenPrograms[(fragment, switches, isBehindAll)] = new ShaderProgram(
            gl, fragment,
            [head, isBehindAll ? "#define SCREEN_DEPTH 1.0\n" : "#define SCREEN_DEPTH 0.0\n", Own("screen.vert")],
            [
                head, Own("frame.glsl"), Own(fragment.StartsWith("paint", StringComparison.Ordinal) ? "skylook.glsl" : "tone.glsl"),
                Own($"{fragment}.frag"),
            ]);
    }

    /// <summary>Call it when another scene begins, to find out which programs it uses.</summary>
    public void BeginScene()
    {
        foreach (var program in m_Programs.Values) program.IsUsed = false;
        foreach (var program in m_ScreenPrograms.Values) program.IsUsed = false;
    }

    /// <summary>Frees programs that the current scene doesn't use. Some drivers need two megabytes for each.</summary>
    public void FreeUnused()
    {
        FreeUnused(m_Programs);
        FreeUnused(m_ScreenPrograms);
    }

    private static void FreeUnused<T>(Dictionary<T, ShaderProgram> programs) where T : notnull
    {
        foreach (var (key, program) in programs)
        {
            if (program.IsUsed) continue;
            program.Free();
            programs.Remove(key);
        }
    }

    private static Pack? OpenPack()
    {
        var path = Path.Combine(AppContext.BaseDirectory, "packs", "shaders.pack");
        try
        {
            return File.Exists(path) ? Pack.Open(path) : null;
        }
        catch (PackException fault)
        {
            Log.Error($"{fault.Message} Surfaces will look plain.");
            return null;
        }
    }

    private (string Shader, string Switches) Choose(Material material, SurfaceVariant variant)
    {
        if (variant.HasFlag(SurfaceVariant.ShadowPass)) variant &= ~SurfaceVariant.Near;
        if (variant.HasFlag(SurfaceVariant.ShadowPass) && CastsPlainly(material)) return ("Shadow", Words(variant));
        // Remove variants that this surface doesn't use, so that no identical programs are built.
        var source = SurfaceSource(material.Shader);
        if (!material.Has("FLOOR") && !Defines(source, "FLOOR")) variant &= ~SurfaceVariant.FloorMirror;
        if (Defines(source, "UNLIT"))
            variant &= SurfaceVariant.ShadowPass | SurfaceVariant.Scattered | SurfaceVariant.Skinned | SurfaceVariant.Near | SurfaceVariant.Indoors;
        if (!Defines(source, "INSIDE")) variant &= ~SurfaceVariant.Near;
        // Headlights don't shine into the cabin, which covers a third of the picture.
        if (variant.HasFlag(SurfaceVariant.Near)) variant &= ~SurfaceVariant.Lights;
        if (Defines(source, "SMALL") && (variant & (SurfaceVariant.Indoors | SurfaceVariant.Near)) == 0) variant &= ~SurfaceVariant.Plain;
        return (material.Shader, $"{Words(material, source)} {Words(variant)}");
    }

    private static bool Defines(string source, string word) => source.Contains($"#define {word}", StringComparison.Ordinal);

    private ShaderProgram Surface(string shader, string switches)
    {
        if (m_Programs.TryGetValue((shader, switches), out var known)) return known;
        Built++;
        ShaderProgram program;
        try
        {
            program = BuildSurface(shader, switches);
        }
        catch (ShaderException fault) when (shader != Fallback)
        {
            Log.Error(fault.Message);
            program = Surface(Fallback, switches);
        }

        return m_Programs[(shader, switches)] = program;
    }

    private ShaderProgram BuildSurface(string shader, string switches)
    {
        var surface = SurfaceSource(shader);
        var head = Head(switches);
        // The vertex shader can't calculate derivatives, so functions for them are replaced by harmless ones.
        return new ShaderProgram(
            gl, shader,
            [
                head, Own("frame.glsl"), Own("surface.glsl"), .. CornerPart(surface), Own("light.glsl"), Own("surface.vert"),
            ],
            [head, Own("frame.glsl"), Own("surface.glsl"), surface, Own("light.glsl"), Own("surface.frag")]);
    }

    /// <summary>What the vertex shader needs of a surface: all of it, if it has a function for that, or else very little.</summary>
    private static string[] CornerPart(string surface) =>
        Moves(surface) ? ["#define MOVES\n", CornerWords, surface]
        : surface.Contains("void prepare(", StringComparison.Ordinal) ? ["#define PREPARES\n", CornerWords, surface]
        : [LitAtCorners(surface)];

    /// <summary>The line with which a surface requests cheaper lighting per vertex, or an empty text.</summary>
    private static string LitAtCorners(string surface)
    {
        var start = surface.IndexOf("#define LIT_AT_CORNERS", StringComparison.Ordinal);
        return start < 0 ? "" : surface[start..(surface.IndexOf('\n', start) + 1)];
    }

    private static bool Moves(string surface) => surface.Contains("void move(", StringComparison.Ordinal);

    /// <summary>True if a shadow depends only on the mesh's shape.</summary>
    private bool CastsPlainly(Material material) =>
        material.Blend != BlendMode.Cutout && !Moves(SurfaceSource(material.Shader));

    /// <summary>Only includes words that the source uses, because others would build the same program again.</summary>
    private string Words(Material material, string surface)
    {
        var words = material.Keywords.Concat(material.Textures.Keys.Select(map => $"HAS_{map.Name}"))
            .Where(word => surface.Contains(word, StringComparison.Ordinal)
                || Own("surface.vert").Contains(word, StringComparison.Ordinal)
                || Own("surface.frag").Contains(word, StringComparison.Ordinal))
            .Concat(Material.OftenZero
                .Where(number => material.Number(number) > 0 && surface.Contains(number.Name, StringComparison.Ordinal))
                .Select(number => $"HAS_{number.Name}"))
            .Order(StringComparer.Ordinal).ToList();
        if (material.Blend is not (BlendMode.Opaque or BlendMode.Fade or BlendMode.Ghost)) words.Add(material.Blend.ToString().ToUpperInvariant());
        if (material.TwoSided) words.Add("TWOSIDED");
        if (material.Number("Coat") > 0) words.Add("COATED");
        return string.Join(' ', words);
    }

    private static string Words(SurfaceVariant variant)
    {
        var words = new List<string>();
        if (variant.HasFlag(SurfaceVariant.ShadowPass)) words.Add("SHADOW");
        if (variant.HasFlag(SurfaceVariant.Scattered)) words.Add("SCATTERED");
        if (variant.HasFlag(SurfaceVariant.Skinned)) words.Add($"SKINNED MOST_JOINTS={ShaderProgram.MostJoints}");
        if (variant.HasFlag(SurfaceVariant.Lamps)) words.Add("LAMPS");
        if (variant.HasFlag(SurfaceVariant.Lights)) words.Add("LIGHTS");
        if (variant.HasFlag(SurfaceVariant.FloorMirror)) words.Add("FLOORMIRROR");
        if (variant.HasFlag(SurfaceVariant.Plain)) words.Add("PLAINLY_LIT");
        if (variant.HasFlag(SurfaceVariant.Near)) words.Add("NOFOG NEAR");
        if (variant.HasFlag(SurfaceVariant.Indoors)) words.Add("INDOORS NOFOG");
        if (variant.HasFlag(SurfaceVariant.Landmark)) words.Add("LANDMARK");
        return string.Join(' ', words);
    }

    private static string Head(string switches)
    {
        var head = new StringBuilder("#version 330 core\n#extension GL_ARB_texture_gather : enable\n");
        foreach (var word in switches.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            head.Append($"#define {word.Replace('=', ' ')}\n");
        return head.ToString();
    }

    private string SurfaceSource(string shader)
    {
        if (m_Files.TryGetValue(shader, out var known)) return known;
        var source = m_Pack != null && m_Pack.Has($"{shader}.glsl")
            ? Encoding.UTF8.GetString(m_Pack.Read($"{shader}.glsl"))
            : ReadOwn($"{shader}.glsl");
        if (source == null) Log.Warning($"There is no shader named {shader}.");
        return m_Files[shader] = source ?? Own($"{Fallback}.glsl");
    }

    private string Own(string file)
    {
        if (m_Files.TryGetValue(file, out var known)) return known;
        return m_Files[file] = ReadOwn(file) ?? throw new ShaderException($"The shader file {file} is missing.");
    }

    private static string? ReadOwn(string file)
    {
        using var stream = typeof(ShaderLibrary).Assembly.GetManifestResourceStream(file);
        if (stream == null) return null;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}

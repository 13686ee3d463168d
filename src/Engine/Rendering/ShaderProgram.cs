/*
 * Builds one GL program from vertex and fragment sources, then asks the driver for its uniforms
 * and sorts them into plain values and textures. The constructor does all of this, and the two
 * lists stay unchanged afterwards. Fill goes through them to apply a material, while the Set
 * methods write single uniforms by name through a cache of locations. Both write to the program
 * that is current in GL, so Use has to be called first.
 */
using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>A compiled shader program with its uniforms.</summary>
internal sealed class ShaderProgram
{
    /// <summary>The most that every graphics card supports.</summary>
    public const int MostJoints = 48;

    private static int m_Count;

    private readonly GL m_Gl;
    private readonly uint m_Program;
    /// <summary>
    /// Also keeps the -1 of names that the program doesn't have, so the driver is asked only once
    /// per name.
    /// </summary>
    private readonly Dictionary<string, int> m_Locations = [];
    private readonly List<ValueInput> m_Values = [];
    private readonly List<TextureInput> m_Textures = [];

    /// <param name="vertex">The source in several pieces, because joining them would allocate large strings.</param>
    public ShaderProgram(GL gl, string name, string[] vertex, string[] fragment)
    {
        // Compile reads this field, so it has to be set before the first call.
        m_Gl = gl;
        m_Program = gl.CreateProgram();
        var parts = new[] { Compile(name, ShaderType.VertexShader, vertex), Compile(name, ShaderType.FragmentShader, fragment) };
        foreach (var part in parts) gl.AttachShader(m_Program, part);
        ShaderLinker.Link(gl, m_Program);
        // While attached, the shaders would stay in memory with their source.
        foreach (var part in parts)
        {
            gl.DetachShader(m_Program, part);
            gl.DeleteShader(part);
        }

        if (gl.GetProgram(m_Program, ProgramPropertyARB.LinkStatus) == 0)
            throw new ShaderException($"The shader {name} does not link: {gl.GetProgramInfoLog(m_Program)}");

        // Without an active block of this name the index is uint.MaxValue, which GL would reject
        // as an argument. Otherwise the block reads from binding point 0.
        var frame = gl.GetUniformBlockIndex(m_Program, "Frame");
        if (frame != uint.MaxValue) gl.UniformBlockBinding(m_Program, frame, 0);
        FindInputs();
    }

    /// <summary>
    /// Counts from 1 across all instances. The number is taken before the constructor's body runs,
    /// so a program that fails to build uses one up too.
    /// </summary>
    public int Number { get; } = Interlocked.Increment(ref m_Count);

    /// <summary>Whether it was used in the current scene.</summary>
    public bool IsUsed { get; set; }

    /// <summary>True after it was freed. It must not be used any more.</summary>
    public bool IsFreed { get; private set; }

    public void Use()
    {
        IsUsed = true;
        m_Gl.UseProgram(m_Program);
    }

    /// <summary>
    /// Further calls do nothing, so a number that GL has since given to another program isn't
    /// deleted.
    /// </summary>
    public void Free()
    {
        if (!IsFreed) m_Gl.DeleteProgram(m_Program);
        IsFreed = true;
    }

    /// <summary>
    /// For an unknown or optimized-away uniform this is -1, which GL ignores silently when a value
    /// is set.
    /// </summary>
    public int Location(string uniform)
    {
        if (!m_Locations.TryGetValue(uniform, out var location))
            m_Locations[uniform] = location = m_Gl.GetUniformLocation(m_Program, uniform);
        return location;
    }

    public unsafe void Set(string uniform, in Matrix4x4 value)
    {
        // The parameter is a reference that may point into the managed heap. A local copy has a
        // fixed address without pinning.
        var copy = value;
        // Not transposed: the rows of Matrix4x4 become the columns in GLSL, so shaders multiply
        // the matrix from the left of the vector.
        m_Gl.UniformMatrix4(Location(uniform), 1, false, (float*)&copy);
    }

    public unsafe void Set(string uniform, ReadOnlySpan<Matrix4x4> values)
    {
        fixed (Matrix4x4* first = values) m_Gl.UniformMatrix4(Location(uniform), (uint)values.Length, false, (float*)first);
    }

    public void Set(string uniform, Vector2 value) => m_Gl.Uniform2(Location(uniform), value);

    public void Set(string uniform, Vector3 value) => m_Gl.Uniform3(Location(uniform), value);

    public void Set(string uniform, Vector4 value) => m_Gl.Uniform4(Location(uniform), value);

    public void Set(string uniform, float value) => m_Gl.Uniform1(Location(uniform), value);

    /// <summary>Sets the material's values and textures. The shader's defaults apply to everything that it doesn't have.</summary>
    public void Fill(Material material, TextureStore textures)
    {
        // Covers the float and vector uniforms found after linking, so what Set wrote to one of
        // them earlier is overwritten here.
        foreach (var input in CollectionsMarshal.AsSpan(m_Values))
        {
            var value = material.Color(input.Property, input.Default);
            switch (input.Size)
            {
                case 1: m_Gl.Uniform1(input.Location, value.X); break;
                case 2: m_Gl.Uniform2(input.Location, value.X, value.Y); break;
                case 3: m_Gl.Uniform3(input.Location, value.X, value.Y, value.Z); break;
                default: m_Gl.Uniform4(input.Location, value); break;
            }
        }

        // The samplers already point to their units since FindInputs, so only the textures have to
        // be bound.
        foreach (var input in CollectionsMarshal.AsSpan(m_Textures))
            textures.Bind(input.Unit, material.Texture(input.Property));
    }

    private unsafe uint Compile(string name, ShaderType type, string[] source)
    {
        var shader = m_Gl.CreateShader(type);
        var pieces = Array.ConvertAll(source, Marshal.StringToCoTaskMemUTF8);
        // Without lengths, GL reads each piece up to its terminating zero, which the conversion to
        // UTF-8 appends. It copies the text, so the pieces can be freed before compiling.
        fixed (nint* first = pieces) m_Gl.ShaderSource(shader, (uint)pieces.Length, (byte**)first, (int*)null);
        foreach (var piece in pieces) Marshal.FreeCoTaskMem(piece);
        m_Gl.CompileShader(shader);
        if (m_Gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new ShaderException($"The shader {name} does not compile: {m_Gl.GetShaderInfoLog(shader)}");
        return shader;
    }

    private unsafe void FindInputs()
    {
        // Uniform1 below writes to the current program. This one stays current afterwards.
        m_Gl.UseProgram(m_Program);
        var count = m_Gl.GetProgram(m_Program, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            var name = m_Gl.GetActiveUniform(m_Program, i, out _, out var type);
            var location = m_Gl.GetUniformLocation(m_Program, name);
            // Members of uniform blocks are listed as active too, but have no location.
            if (location < 0) continue;
            if (type is UniformType.Sampler2D or UniformType.Sampler2DShadow or UniformType.Sampler2DArray)
            {
                var unit = FrameTextures.UnitOf(name);
                if (unit < 0)
                {
                    // Textures of the material get the units after the shared ones: the first
                    // FrameTextures.Count, the second one more.
                    unit = FrameTextures.Count + m_Textures.Count;
                    m_Textures.Add(new TextureInput(name, unit));
                }

                m_Gl.Uniform1(location, unit);
                continue;
            }

            var size = type switch
            {
                UniformType.Float => 1,
                UniformType.FloatVec2 => 2,
                UniformType.FloatVec3 => 3,
                UniformType.FloatVec4 => 4,
                _ => 0,
            };
            // Other types, such as matrices and integers, aren't filled from materials and need
            // their own call.
            if (size == 0) continue;
            // Right after linking, a uniform holds its initializer from the shader source, or
            // zero. GL writes only as many floats as the type has, so for a vec3 W stays 0.
            Vector4 initial = default;
            m_Gl.GetUniform(m_Program, location, (float*)&initial);
            m_Values.Add(new ValueInput(name, location, size, initial));
        }
    }

    private readonly record struct ValueInput(PropertyId Property, int Location, int Size, Vector4 Default);

    private readonly record struct TextureInput(PropertyId Property, int Unit);
}

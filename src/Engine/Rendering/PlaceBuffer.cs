using System.Runtime.CompilerServices;
using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// The places of meshes' copies on the graphics card. Each mesh gets a vertex array of its own with these places: if its inputs
/// changed with every draw, some drivers would build all shaders twice.
/// </summary>
internal sealed unsafe class PlaceBuffer(GL gl)
{
    private const uint FirstInput = 4;

    private readonly uint m_Number = gl.GenBuffer();
    private readonly ConditionalWeakTable<MeshBuffers, VertexArray> m_Arrays = [];
    private readonly bool m_CanSkip = gl.IsExtensionPresent("GL_ARB_base_instance");

    ~PlaceBuffer() => Leftovers.Add(gl, () => gl.DeleteBuffer(m_Number));

    public void Send(ReadOnlySpan<InstancePlace> places, BufferUsageARB usage)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_Number);
        gl.BufferData(BufferTargetARB.ArrayBuffer, places, usage);
    }

    /// <summary>Does what the first draw of a mesh needs.</summary>
    public void Prepare(Mesh mesh) => ArrayOf(mesh);

    /// <summary>Draws copies of a mesh part at some of the places.</summary>
    public void Draw(Mesh mesh, MeshPart part, int first, int count)
    {
        gl.BindVertexArray(ArrayOf(mesh).Number);
        var start = (void*)(part.Start * sizeof(uint));
        if (m_CanSkip)
        {
            gl.DrawElementsInstancedBaseInstance(
                PrimitiveType.Triangles, (uint)part.Count, DrawElementsType.UnsignedInt, start, (uint)count, (uint)first);
            return;
        }

        ReadFrom(first);
        gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)part.Count, DrawElementsType.UnsignedInt, start, (uint)count);
    }

    private VertexArray ArrayOf(Mesh mesh)
    {
        var buffers = MeshBuffers.Of(gl, mesh);
        if (!m_Arrays.TryGetValue(buffers, out var array)) m_Arrays.Add(buffers, array = Join(buffers));
        return array;
    }

    private VertexArray Join(MeshBuffers mesh)
    {
        var array = new VertexArray(gl);
        gl.BindVertexArray(array.Number);
        mesh.Bind();
        ReadFrom(0);
        for (var i = FirstInput; i < FirstInput + 4; i++)
        {
            gl.EnableVertexAttribArray(i);
            gl.VertexAttribDivisor(i, 1);
        }

        return array;
    }

    private void ReadFrom(int first)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_Number);
        var start = (byte*)((nint)first * sizeof(InstancePlace));
        for (uint i = 0; i < 4; i++)
            gl.VertexAttribPointer(FirstInput + i, i < 3 ? 4 : 1, VertexAttribPointerType.Float, false, (uint)sizeof(InstancePlace), start + i * 16);
    }

    private sealed class VertexArray(GL gl)
    {
        ~VertexArray() => Leftovers.Add(gl, () => gl.DeleteVertexArray(Number));

        public uint Number { get; } = gl.GenVertexArray();
    }
}

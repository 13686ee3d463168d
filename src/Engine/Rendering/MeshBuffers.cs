/*
 * Copies a mesh's arrays into OpenGL buffers once and describes their layout to a vertex array. Of
 * returns the copy kept in mesh.Uploaded, or has the constructor send a new one. PlaceBuffer then
 * binds a vertex array and calls Bind, which records the buffers in it. The buffers are deleted
 * through the finalizer, once nothing refers to the object any more.
 */
using System.Buffers;
using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>The buffers of a mesh on the graphics card.</summary>
internal sealed unsafe class MeshBuffers
{
    private readonly GL m_Gl;
    private readonly uint m_Vertices;
    private readonly uint m_Indices;
    /// <summary>
    /// This and the joint buffers stay 0 if the mesh lacks the data. Bind skips them then, and
    /// OpenGL ignores a 0 when deleting.
    /// </summary>
    private readonly uint m_LightPlaces;
    private readonly uint m_Joints;
    private readonly uint m_JointShares;

    private MeshBuffers(GL gl, Mesh mesh)
    {
        m_Gl = gl;
        m_Vertices = SendVertices(mesh);
        m_Indices = Send<uint>(mesh.Indices);
        if (mesh.LightPlaces != null) m_LightPlaces = Send<Vector2>(mesh.LightPlaces);
        if (mesh.Joints == null || mesh.JointShares == null) return;
        m_Joints = Send<uint>(mesh.Joints);
        m_JointShares = Send<Vector4>(mesh.JointShares);
    }

    /// <summary>
    /// The finalizer runs on a runtime thread, where the OpenGL context isn't current, so the
    /// deletion is handed over.
    /// </summary>
    ~MeshBuffers() => Leftovers.Add(m_Gl, () =>
        m_Gl.DeleteBuffers([m_Vertices, m_Indices, m_LightPlaces, m_Joints, m_JointShares]));

    public static MeshBuffers Of(GL gl, Mesh mesh)
    {
        // Buffer numbers only mean something to the GL that made them, so another GL gets new
        // buffers.
        if (mesh.Uploaded is MeshBuffers known && known.m_Gl == gl) return known;
        var buffers = new MeshBuffers(gl, mesh);
        mesh.Uploaded = buffers;
        mesh.ForgetCorners();
        return buffers;
    }

    /// <summary>Sets the mesh as the input of the current vertex array.</summary>
    public void Bind()
    {
        m_Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, m_Indices);
        m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_Vertices);
        Input(0, 3, VertexAttribPointerType.Float, 0);
        Input(1, 3, VertexAttribPointerType.Float, 12);
        Input(2, 2, VertexAttribPointerType.Float, 24);
        Input(3, 4, VertexAttribPointerType.UnsignedByte, 32);
        if (m_LightPlaces != 0)
        {
            m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_LightPlaces);
            m_Gl.VertexAttribPointer(10, 2, VertexAttribPointerType.Float, false, 8, null);
            m_Gl.EnableVertexAttribArray(10);
        }

        if (m_Joints == 0) return;
        m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_Joints);
        m_Gl.VertexAttribIPointer(8, 4, VertexAttribIType.UnsignedByte, 4, null);
        m_Gl.EnableVertexAttribArray(8);
        m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_JointShares);
        m_Gl.VertexAttribPointer(9, 4, VertexAttribPointerType.Float, false, 16, null);
        m_Gl.EnableVertexAttribArray(9);
    }

    private uint Send<T>(ReadOnlySpan<T> data) where T : unmanaged
    {
        var buffer = m_Gl.GenBuffer();
        // Indices go through ArrayBuffer too, as binding ElementArrayBuffer would change the
        // vertex array that is bound at the time.
        m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        m_Gl.BufferData(BufferTargetARB.ArrayBuffer, data, BufferUsageARB.StaticDraw);
        return buffer;
    }

    private uint SendVertices(Mesh mesh)
    {
        // Use a pooled array: meshes are sent throughout a race, which should cause no garbage collections.
        var count = mesh.Positions.Length;
        var vertices = ArrayPool<Vertex>.Shared.Rent(count);
        for (var i = 0; i < count; i++)
        {
            vertices[i] = new Vertex(
                mesh.Positions[i], mesh.Normals[i], mesh.TextureCoordinates?[i] ?? default, mesh.Colors?[i] ?? uint.MaxValue);
        }

        // The rented array may be longer than count. BufferData copies the vertices before it
        // returns, so the array can go straight back.
        var buffer = Send<Vertex>(vertices.AsSpan(0, count));
        ArrayPool<Vertex>.Shared.Return(vertices);
        return buffer;
    }

    private void Input(uint number, int size, VertexAttribPointerType type, int offset)
    {
        // Bytes are scaled to 0 to 1, so a missing color, with all bytes 255, becomes opaque
        // white.
        m_Gl.VertexAttribPointer(
            number, size, type, type == VertexAttribPointerType.UnsignedByte, (uint)sizeof(Vertex), (void*)offset);
        m_Gl.EnableVertexAttribArray(number);
    }

    /// <summary>
    /// Bind relies on this order: offsets 0, 12, 24 and 32, 36 bytes in all.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 TextureCoordinate, uint Color);
}

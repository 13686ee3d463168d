using System.Buffers;
using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>A mesh on the graphics card. Each draw names where in a buffer of places its copies begin.</summary>
internal sealed unsafe class MeshBuffers
{
    private const uint FirstPlaceInput = 4;

    private readonly GL m_Gl;
    private readonly uint m_Array;
    private readonly List<uint> m_Buffers = [];

    private MeshBuffers(GL gl, Mesh mesh)
    {
        m_Gl = gl;
        m_Array = gl.GenVertexArray();
        gl.BindVertexArray(m_Array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, NewBuffer());
        SendVertices(mesh);
        Input(0, 3, VertexAttribPointerType.Float, 0);
        Input(1, 3, VertexAttribPointerType.Float, 12);
        Input(2, 2, VertexAttribPointerType.Float, 24);
        Input(3, 4, VertexAttribPointerType.UnsignedByte, 32);
        if (mesh.LightPlaces != null) AddLightPlaces(mesh.LightPlaces);
        if (mesh.Joints != null && mesh.JointShares != null) AddJoints(mesh.Joints, mesh.JointShares);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, NewBuffer());
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, mesh.Indices, BufferUsageARB.StaticDraw);
        for (var i = FirstPlaceInput; i < FirstPlaceInput + 4; i++)
        {
            gl.EnableVertexAttribArray(i);
            gl.VertexAttribDivisor(i, 1);
        }
    }

    ~MeshBuffers() => Leftovers.Add(m_Gl, () =>
    {
        m_Gl.DeleteVertexArray(m_Array);
        foreach (var buffer in m_Buffers) m_Gl.DeleteBuffer(buffer);
    });

    public static MeshBuffers Of(GL gl, Mesh mesh)
    {
        if (mesh.Uploaded is MeshBuffers known && known.m_Gl == gl) return known;
        var buffers = new MeshBuffers(gl, mesh);
        mesh.Uploaded = buffers;
        return buffers;
    }

    /// <summary>Draws part of the mesh at some of the places of a buffer.</summary>
    public void Draw(MeshPart part, uint places, int first, int count)
    {
        m_Gl.BindVertexArray(m_Array);
        m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, places);
        var start = (byte*)((nint)first * sizeof(InstancePlace));
        for (uint i = 0; i < 4; i++)
        {
            m_Gl.VertexAttribPointer(
                FirstPlaceInput + i, 4, VertexAttribPointerType.Float, false, (uint)sizeof(InstancePlace), start + i * 16);
        }

        m_Gl.DrawElementsInstanced(
            PrimitiveType.Triangles, (uint)part.Count, DrawElementsType.UnsignedInt, (void*)(part.Start * sizeof(uint)), (uint)count);
    }

    private uint NewBuffer()
    {
        var buffer = m_Gl.GenBuffer();
        m_Buffers.Add(buffer);
        return buffer;
    }

    private void SendVertices(Mesh mesh)
    {
        // New things come into sight all through a race, which should leave no garbage.
        var count = mesh.Positions.Length;
        var vertices = ArrayPool<Vertex>.Shared.Rent(count);
        for (var i = 0; i < count; i++)
        {
            vertices[i] = new Vertex(
                mesh.Positions[i], mesh.Normals[i], mesh.TextureCoordinates?[i] ?? default, mesh.Colors?[i] ?? uint.MaxValue);
        }

        m_Gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, vertices.AsSpan(0, count), BufferUsageARB.StaticDraw);
        ArrayPool<Vertex>.Shared.Return(vertices);
    }

    private void AddLightPlaces(Vector2[] places)
    {
        m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, NewBuffer());
        m_Gl.BufferData<Vector2>(BufferTargetARB.ArrayBuffer, places, BufferUsageARB.StaticDraw);
        m_Gl.VertexAttribPointer(10, 2, VertexAttribPointerType.Float, false, 8, null);
        m_Gl.EnableVertexAttribArray(10);
    }

    private void AddJoints(uint[] joints, Vector4[] shares)
    {
        m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, NewBuffer());
        m_Gl.BufferData<uint>(BufferTargetARB.ArrayBuffer, joints, BufferUsageARB.StaticDraw);
        m_Gl.VertexAttribIPointer(8, 4, VertexAttribIType.UnsignedByte, 4, null);
        m_Gl.EnableVertexAttribArray(8);
        m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, NewBuffer());
        m_Gl.BufferData<Vector4>(BufferTargetARB.ArrayBuffer, shares, BufferUsageARB.StaticDraw);
        m_Gl.VertexAttribPointer(9, 4, VertexAttribPointerType.Float, false, 16, null);
        m_Gl.EnableVertexAttribArray(9);
    }

    private void Input(uint number, int size, VertexAttribPointerType type, int offset)
    {
        m_Gl.VertexAttribPointer(
            number, size, type, type == VertexAttribPointerType.UnsignedByte, (uint)sizeof(Vertex), (void*)offset);
        m_Gl.EnableVertexAttribArray(number);
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 TextureCoordinate, uint Color);
}

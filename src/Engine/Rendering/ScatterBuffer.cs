/*
 * Converts placements to instance data for the graphics card and keeps their array, so that
 * FirstFrom searches the same order that was sent.
 */
using System.Buffers;
using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>The places of a scattered mesh on the graphics card.</summary>
internal sealed class ScatterBuffer(GL gl)
{
    private Placement[] m_Places = [];

    public PlaceBuffer Buffer { get; } = new(gl);

    public float LargestScale { get; private set; }

    public void Update(Placement[] places)
    {
        // Compares references, not contents: an array changed in place isn't sent again.
        if (m_Places == places) return;
        m_Places = places;
        var sent = ArrayPool<InstancePlace>.Shared.Rent(places.Length);
        LargestScale = 0;
        for (var i = 0; i < places.Length; i++)
        {
            sent[i] = InstancePlace.Of(places[i]);
            LargestScale = MathF.Max(LargestScale, places[i].Scale);
        }

        // The rented array may be longer than requested, so only the filled part is sent.
        Buffer.Send(sent.AsSpan(0, places.Length), BufferUsageARB.StaticDraw);
        ArrayPool<InstancePlace>.Shared.Return(sent);
    }

    /// <summary>The index of the first place at this z or beyond.</summary>
    public int FirstFrom(float z)
    {
        // Halving needs places sorted by rising z. For z values 1, 3, 3, 7, searching 3 gives 1;
        // searching 8 gives 4, the length.
        var (low, high) = (0, m_Places.Length);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (m_Places[middle].Position.Z < z) low = middle + 1;
            else high = middle;
        }

        return low;
    }
}

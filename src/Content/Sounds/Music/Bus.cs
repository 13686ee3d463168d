/*
 * Turns a track into the left and right signal that the desk sums, applying fader, ducking and
 * filters in that order.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>One channel of the mixing desk.</summary>
internal sealed class Bus(Track track, float fader)
{
    private readonly float m_Gain = fader;
    private Filter[] m_Left = [];
    private Filter[] m_Right = [];

    public Track Track => track;

    /// <summary>How much quieter it gets with each kick of the drum.</summary>
    public float Ducks { get; init; }

    /// <summary>
    /// Share sent to the reverb, taken after fader and ducking.
    /// </summary>
    public float Room { get; init; }

    public float Echo { get; init; }

    public Func<Filter[]> Tone
    {
        // Calls the function twice, because each side needs filters with a memory of their own.
        init => (m_Left, m_Right) = (value(), value());
    }

    /// <summary>
    /// Call it once per sample in order, since the filters advance. With Ducks at 0.4, a full pump
    /// leaves 0.6 of the gain.
    /// </summary>
    public (float Left, float Right) At(int index, float pump)
    {
        var gain = m_Gain * (1 - Ducks * pump);
        float left = track.Left[index] * gain, right = track.Right[index] * gain;
        foreach (var filter in m_Left) left = filter.Next(left);
        foreach (var filter in m_Right) right = filter.Next(right);
        return (left, right);
    }
}

using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>The notes of one group of instruments. In a loop, the end of a note continues at the start.</summary>
internal sealed class Track(int length, bool loops)
{
    private readonly List<Action> m_Notes = [];

    public float[] Left { get; } = new float[length];

    public float[] Right { get; } = new float[length];

    /// <summary>Adds a note, which is rendered when the desk mixes.</summary>
    public void Note(double start, double seconds, float pan, Func<float, float> wave) =>
        m_Notes.Add(() => Sound(start, seconds, pan, wave));

    public void Sound()
    {
        foreach (var note in m_Notes) note();
    }

    private void Sound(double start, double seconds, float pan, Func<float, float> wave)
    {
        var first = Signal.Samples(start);
        var count = Signal.Samples(seconds);
        var (right, left) = MathF.SinCos((pan + 1) * MathF.PI / 4);
        for (var i = 0; i < count; i++)
        {
            var sample = wave(i / (float)Signal.Rate);
            var index = first + i;
            if (index < 0 || index >= length)
            {
                if (!loops) continue;
                index = (index + length) % length;
            }

            Left[index] += sample * left;
            Right[index] += sample * right;
        }
    }
}

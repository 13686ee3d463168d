namespace Duneshift.Game.Core.Devices;

/// <summary>The five tones of the scale that all of the game's music uses: sounds on them always fit to it.</summary>
public static class PentatonicScale
{
    private static readonly int[] m_Semitones = [0, 2, 4, 7, 9];

    /// <summary>The playback speed that raises a sound by that many tones of the scale, or lowers it if negative.</summary>
    public static float Pitch(int step)
    {
        var octave = (int)MathF.Floor(step / 5f);
        return MathF.Pow(2, octave + m_Semitones[step - octave * 5] / 12f);
    }
}

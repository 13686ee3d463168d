namespace Duneshift.Game.Core.Devices;

/// <summary>The five tones to which all music of the game agrees: what climbs them never clashes.</summary>
public static class PentatonicScale
{
    private static readonly int[] m_Semitones = [0, 2, 4, 7, 9];

    /// <summary>How much faster a sound is played to be heard so many tones higher, or lower.</summary>
    public static float Pitch(int step)
    {
        var octave = (int)MathF.Floor(step / 5f);
        return MathF.Pow(2, octave + m_Semitones[step - octave * 5] / 12f);
    }
}

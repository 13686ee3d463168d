using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>
/// Converts beats to seconds: every second sixteenth is late, and all timing varies a little, as with real players.
/// </summary>
/// <param name="swing">The position of the late sixteenth between its neighbours; 0.5 is straight.</param>
internal sealed class Groove(double beatsPerMinute, double swing, double looseness, Noise random)
{
    public double Beat { get; } = 60 / beatsPerMinute;

    public double At(double beat) => At(beat, looseness);

    /// <summary>More exact timing, for the drums.</summary>
    public double Tight(double beat) => At(beat, looseness / 4);

    private double At(double beat, double loose)
    {
        var eighth = Math.Floor(beat * 2) / 2;
        var within = (beat - eighth) * 2;
        within = within < 0.5 ? within * 2 * swing : swing + (within - 0.5) * 2 * (1 - swing);
        return (eighth + within / 2) * Beat + loose * random.White();
    }
}

/*
 * Composes the 16-bar loop by queuing notes on the buses of one desk and then rendering them
 * together. Make walks through the bars and adds pad, pluck, bass and, through PlayDrums, the
 * drums; afterwards it lays the two melodies over the finished backing. Positions are counted in
 * beats, and groove.At or a multiplication by beat turns them into seconds. A track only stores
 * its notes until the desk mixes, so everything has to be added before Mix.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>
/// The music after a race: 16 cheerful, steady bars. The main theme begins in the fifth, and the second half rises.
/// </summary>
internal static class ResultMusic
{
    private const int Bars = 16;

    /// <summary>
    /// Bars are split by a bar line, and each note is a name, its beat within the bar and its
    /// length in beats. The four bars fill beats 16 to 32, right up to where Climb begins.
    /// </summary>
    private const string Hook =
        "E5 0 0.75 G5 0.75 0.75 A5 1.5 1.4 G5 3 0.5 E5 3.5 0.5 | C5 0 1.4 D5 1.5 0.5 E5 2 1.8 | "
        + "E5 0 0.75 G5 0.75 0.75 C6 1.5 1.4 B5 3 0.5 G5 3.5 0.5 | D5 0 1.4 E5 1.5 0.5 D5 2 1.8";

    private const string Climb =
        "A5 0 1.4 G5 1.5 0.5 A5 2 1 C6 3 1 | B5 0 1.4 A5 1.5 0.5 G5 2 1.8 | G5 0 1.4 E5 1.5 0.5 G5 2 1 B5 3 1 | C6 0 1.9 A5 2 1.8 | "
        + "A5 0 1.4 G5 1.5 0.5 A5 2 1 C6 3 1 | D6 0 1.4 C6 1.5 0.5 B5 2 1.8 | C6 0 3.5 | B5 0 1 G5 1 1 D5 2 1.8";

    /// <summary>
    /// One chord per bar, indexed by bar, so a list shorter than Bars would make Make throw.
    /// </summary>
    private static readonly string[] m_Song = ["Am", "F", "C", "G", "Am", "F", "C", "G", "F", "G", "Em", "Am", "F", "G", "C", "G/B"];

    public static Take Make()
    {
        var groove = new Groove(104, 0.53, 0.002, new Noise(8));
        var beat = groove.Beat;
        var desk = new Desk(Bars * 4 * beat, loops: true) { EchoTime = beat * 0.75, Warmth = 1.25f, RoomTime = 1.5f };
        var pad = desk.AddBus(-4, 0.62f, 0.2f, 0, () => [Filter.High(200)]);
        var pluck = desk.AddBus(-8, 0.35f, 0.2f, 0.28f, () => [Filter.High(260)]);
        var bass = desk.AddBus(-4, 0.55f);
        var drums = desk.AddBus(-5, 0, 0.07f);
        var lead = desk.AddBus(-6, 0.15f, 0.3f, 0.25f);

        int[] hands = [];
        int[] order = [0, 1, 2, 3, 2, 1, 3, 2];
        for (var bar = 0; bar < Bars; bar++)
        {
            var chord = Chord.Named(m_Song[bar]);
            // The last voicing goes back in, so each chord is voiced from the one before. The
            // pluck below reads indices 0 to 3, so at least four notes must come back.
            hands = chord.Voice(hands, 65);
            var start = bar * 4;
            // The pad begins 0.03 s before the bar. In bar 0 that is a negative time, which a
            // looping track wraps round to its end.
            foreach (var note in hands) Instruments.Pad(pad, start * beat - 0.03, note, 3.9 * beat, 1, bar >= 8 ? 2300 : 1500, 0.10f);
            // The first two bars play only the even sixteenths. Odd bars enter the pattern three
            // steps later: 3, 2, 1, 3 instead of 0, 1, 2, 3.
            for (var s = 0; s < 16; s++)
                if (bar >= 2 || s % 2 == 0)
                    Instruments.String(pluck, groove.At(start + s * 0.25), hands[order[(s + bar % 2 * 3) % 8]] + (s % 8 == 6 ? 24 : 12), 0.3,
                        s % 4 == 0 ? 0.62f : 0.40f, s % 2 - 0.5f, 0.42f);
            for (var s = 0; s < 8; s++)
                Instruments.Bass(bass, groove.At(start + s * 0.5), chord.Bass + (s % 4 == 3 ? 12 : 0), 0.42 * beat, s % 2 == 0 ? 0.72f : 0.88f);
            PlayDrums(desk, drums, groove, bar);
        }

        Drums.Cymbal(drums, 0, 0.6f);
        Drums.Cymbal(drums, 32 * beat, 0.7f);
        foreach (var (at, note, held) in Melody.Read(Hook))
        {
            Instruments.Brass(lead, groove.At(16 + at), note, held * beat * 0.9, 0.62f);
            Instruments.Bell(lead, groove.At(16 + at), note + 12, 0.25f, 0.5f, 0.4f);
        }

        foreach (var (at, note, held) in Melody.Read(Climb))
        {
            Instruments.Brass(lead, groove.At(32 + at), note, held * beat * 0.9, 0.72f);
            Instruments.Brass(lead, groove.At(32 + at), note - 12, held * beat * 0.9, 0.35f, 0.3f);
        }

        return desk.Mix().Master(-19, Mastering.Bright);
    }

    private static void PlayDrums(Desk desk, Track drums, Groove groove, int bar)
    {
        for (var k = 0; k < 4; k++)
        {
            // This beat is a position in the song, unlike the beat in Make, which is a duration in
            // seconds.
            var beat = bar * 4 + k;
            var time = groove.At(beat);
            desk.Kick(drums, time, 0.85f);
            if (k % 2 == 1)
            {
                Drums.Clap(drums, time + 0.004, 0.55f);
                Drums.Snare(drums, time, 0.35f);
            }

            Drums.Hat(drums, groove.At(beat + 0.5), 0.7f, 0.06f);
            if (bar < 8) continue;
            Drums.Shaker(drums, groove.At(beat + 0.25), 0.3f);
            Drums.Shaker(drums, groove.At(beat + 0.75), 0.4f);
        }

        // Only bars 7 and 15 get past this. Their last beat gains four snares that grow from 0.22
        // to 0.52, leading into the second half and back to the loop's start.
        if (bar % 8 != 7) return;
        for (var s = 0; s < 4; s++) Drums.Snare(drums, groove.At(bar * 4 + 3 + s * 0.25), 0.22f + 0.1f * s);
    }
}

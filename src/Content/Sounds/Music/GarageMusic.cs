/*
 * Renders a looping piece of 32 bars as a Take. Make builds one instance, walks the bars, lays the
 * melodies over them, then mixes and masters. A bar takes its chords from m_Song and its section
 * from its number, and these choose the patterns for keys, pad, bass and drums. Bars must be
 * played in sequence, because m_Hands carries each voicing into the next chord and one noise
 * source supplies both timing and force.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>
/// The music of the garage, 32 slow bars: a theme, the theme with its melody, a darker part, one without drums, and the return.
/// </summary>
internal sealed class GarageMusic
{
    private const int Bars = 32;
    private const double Tempo = 88;

    /// <summary>
    /// Eight bars, placed from bar 8 on. The three strings join into one, so the "|" that ends the
    /// first two keeps neighbouring bars from merging.
    /// </summary>
    private const string Theme =
        "E5 0.5 0.5 G5 1 0.5 A5 1.5 1.6 | G5 0.5 0.5 E5 1 0.5 D5 1.5 1 B4 3 0.8 | C5 0 1 D5 1.5 0.5 E5 2 0.5 A4 2.5 1.5 | "
        + "B4 1 0.5 D5 1.5 0.5 E5 2 1.9 | E5 0.5 0.5 G5 1 0.5 A5 1.5 1 C6 2.5 0.5 A5 3 1 | "
        + "G5 0 0.8 E5 1 0.5 D5 1.5 0.9 E5 2.5 1.4 | C5 0.5 0.5 D5 1 0.5 E5 1.5 1.2 G5 3 0.5 E5 3.5 0.5 | D5 0 1.6 E5 2 0.5 D5 2.5 0.5 C5 3 0.9";

    private const string Middle =
        "E5 0 3.5 | E5 0 2 D5 2 1.8 | D5 0 3 B4 3 0.9 | C#5 0 2 E5 2 1.8 | F5 0 3 E5 3 0.9 | D5 0 2 C5 2 1.8 | E5 0 3.6 | D5 0 1.8 E5 2 1.8";

    private const string Home = "A4 0 1 C5 1.5 0.5 E5 2 1.6 | D5 0.5 0.5 E5 1 0.5 G5 1.5 2 | A5 0 1.5 G5 2 0.5 E5 2.5 1.2 | D5 0 1.6 E5 2 0.5 G5 2.5 1.4";

    private static readonly string[] m_ThemeChords = ["Fmaj9", "Em7", "Dm9", "Cmaj9", "Fmaj9", "G13", "Am9", "Gm9 C13"];
    private static readonly string[] m_MiddleChords = ["Dm9", "G13", "Em7", "A7", "Dm9", "Fm6", "Cmaj9", "Gm9 C13"];
    private static readonly string[] m_HomeChords = ["Fmaj9", "Fmaj9", "Am9", "Am9", "Dm9", "Em7", "Fmaj9 G13", "Gm9 C13"];
    /// <summary>
    /// Must stay below the three lists, since static fields are initialised in textual order. Four
    /// times eight entries make one per bar, so the total has to match Bars.
    /// </summary>
    private static readonly string[] m_Song = [.. m_ThemeChords, .. m_ThemeChords, .. m_MiddleChords, .. m_HomeChords];

    /// <summary>
    /// The groove, the chord strikes, the hats and the lead draw from this, so one draw more or
    /// less shifts the values of what follows.
    /// </summary>
    private readonly Noise m_Random = new(5);
    private readonly Groove m_Groove;
    private readonly Desk m_Desk;
    private readonly Track m_Keys;
    private readonly Track m_Pad;
    private readonly Track m_Bass;
    private readonly Track m_Drums;
    private readonly Track m_Lead;
    private readonly Track m_Bells;
    /// <summary>
    /// The notes of the latest chord, empty before the first. The keys read indices 0 to 3, so a
    /// voicing needs at least four notes.
    /// </summary>
    private int[] m_Hands = [];

    private GarageMusic()
    {
        m_Groove = new Groove(Tempo, 0.58, 0.004, m_Random);
        // 128 beats of 60 / 88 s make a loop of about 87.3 s. The echo comes after three
        // sixteenths, about 0.51 s.
        m_Desk = new Desk(Bars * 4 * m_Groove.Beat, loops: true) { EchoTime = m_Groove.Beat * 0.75, Warmth = 1.15f };
        m_Keys = m_Desk.AddBus(-3, 0.18f, 0.16f, 0.10f, () => [Filter.High(130), Filter.Low(5200)]);
        m_Pad = m_Desk.AddBus(-5, 0.40f, 0.25f, 0, () => [Filter.High(190)]);
        m_Bass = m_Desk.AddBus(-3.5, 0.25f, 0, 0, () => [Filter.Low(900)]);
        m_Drums = m_Desk.AddBus(-4.5, 0, 0.07f, 0, () => [Filter.HighShelf(7500, -2)]);
        m_Lead = m_Desk.AddBus(-4, 0.10f, 0.22f, 0.26f);
        m_Bells = m_Desk.AddBus(-9, 0, 0.40f, 0.30f);
    }

    /// <summary>
    /// PlayBar casts bar / 8 to this, so the order here is the order of the song.
    /// </summary>
    private enum Section { Opening, Melody, Dark, Return }

    public static Take Make()
    {
        var music = new GarageMusic();
        for (var bar = 0; bar < Bars; bar++) music.PlayBar(bar);
        music.PlayMelodies();
        return music.m_Desk.Mix().Master(-19, Mastering.Warm);
    }

    private void PlayBar(int bar)
    {
        var section = (Section)(bar / 8);
        var inSection = bar % 8;
        // True for bars 24 to 27, where an arpeggio, one long bass note and a shaker replace the
        // strikes, the moving bass and the drums.
        var breathes = section == Section.Return && inSection < 4;
        var names = m_Song[bar].Split(' ');
        var share = 4.0 / names.Length;
        for (var k = 0; k < names.Length; k++)
        {
            var chord = Chord.Named(names[k]);
            // The last chord of a bar looks into the next bar, and bar 31 wraps to bar 0, so the
            // bass also leads across the loop point.
            var next = Chord.Named(k + 1 < names.Length ? names[k + 1] : m_Song[(bar + 1) % Bars].Split(' ')[0]);
            m_Hands = chord.Voice(m_Hands);
            var start = bar * 4 + k * share;
            if (breathes) Arpeggio(start);
            else PlayChords(start, section, inSection, names.Length == 2);
            if (section != Section.Opening || inSection >= 4) PlayPad(start, share, section, inSection);
            PlayBass(start, chord.Bass, next.Bass, section, inSection, breathes, names.Length == 2);
        }

        if (breathes)
            for (var s = 0; s < 8; s++) Drums.Shaker(m_Drums, m_Groove.At(bar * 4 + s * 0.5), 0.35f + 0.12f * inSection * (s % 2));
        else PlayDrums(bar * 4, section, inSection);
    }

    /// <summary>
    /// Spreads the chord over eight eighths, which is four beats, so it needs a bar with a single
    /// chord. The sixth note is an octave higher, and each note rings for 0.9 beats, into the next.
    /// </summary>
    private void Arpeggio(double start)
    {
        int[] order = [0, 2, 1, 3, 2, 3, 1, 2];
        for (var s = 0; s < 8; s++)
            Instruments.Keys(m_Keys, m_Groove.At(start + s * 0.5), m_Hands[order[s]] + (s == 5 ? 12 : 0), 0.9 * m_Groove.Beat,
                s % 4 == 0 ? 0.54f : 0.42f, (s % 2 - 0.5f) * 0.7f);
    }

    private void PlayChords(double start, Section section, int bar, bool isShort)
    {
        if (isShort)
        {
            Strike(start, 1.6, 0.60f);
            return;
        }

        // Even bars hold the first strike until just before the one at 2.5; odd bars release it at
        // 1.3 to leave room for the extra one at 1.75.
        Strike(start, bar % 2 == 0 ? 2.3 : 1.3, 0.62f);
        if (bar % 2 == 1) Strike(start + 1.75, 0.6, 0.38f);
        Strike(start + 2.5, 1.2, 0.46f);
        if (section == Section.Melody && bar % 4 == 2) Strike(start + 3.75, 0.3, 0.33f);
    }

    /// <summary>Plays a chord with the tones slightly apart, the highest a little louder.</summary>
    private void Strike(double beat, double held, float force)
    {
        for (var finger = 0; finger < 4; finger++)
            Instruments.Keys(m_Keys, m_Groove.At(beat) + 0.009 * finger, m_Hands[finger], held * m_Groove.Beat,
                force * (0.85f + 0.1f * m_Random.White() + (finger == 3 ? 0.12f : 0)), (finger - 1.5f) * 0.22f);
    }

    /// <summary>
    /// Starts 0.12 s early and without the groove, as the pad swells slowly. The first pad belongs
    /// to beat 16, so the start stays positive.
    /// </summary>
    private void PlayPad(double start, double share, Section section, int bar)
    {
        var force = section switch { Section.Opening => 0.7f, Section.Melody => 0.8f, _ => 1.1f };
        var bright = section switch { Section.Dark => 1500, Section.Return => 700 + 190 * bar, _ => 1000 };
        foreach (var note in m_Hands.Skip(section == Section.Melody ? 1 : 0))
            Instruments.Pad(m_Pad, start * m_Groove.Beat - 0.12, note + (section == Section.Dark && note < 60 ? 12 : 0),
                share * m_Groove.Beat, force, bright);
    }

    /// <summary>
    /// Approaches the next root from below if it is higher, otherwise from above: by a semitone in
    /// half bars, by a whole tone in full ones. From 41 to 36, lead is 1, which gives 37 or 38. A
    /// bar that breathes has no such note.
    /// </summary>
    private void PlayBass(double start, int root, int next, Section section, int bar, bool breathes, bool isShort)
    {
        // The last note of a bar leads to the next chord.
        var lead = next > root ? -1 : 1;
        if (breathes)
        {
            Play(0, root, 3.6, 0.62f);
        }
        else if (isShort)
        {
            Play(0, root, 1.3, 0.85f);
            Play(1.5, next + lead, 0.4, 0.6f);
        }
        else
        {
            Play(0, root, 1.4, 0.9f);
            if (section != Section.Opening) Play(1.75, root + 12, 0.18, 0.40f);
            Play(2.5, root + (bar % 2 == 0 ? 7 : 0), 0.8, 0.75f);
            Play(3.5, next + 2 * lead, 0.42, 0.62f);
        }

        void Play(double beat, int note, double held, float force) =>
            Instruments.Bass(m_Bass, m_Groove.At(start + beat), note, held * m_Groove.Beat, force);
    }

    private void PlayDrums(double start, Section section, int bar)
    {
        Kick(0, 0.9f);
        if (section != Section.Opening || bar > 3) Kick(1.75, 0.45f);
        Kick(2.5, 0.75f);
        if (bar % 4 == 3) Kick(3.75, 0.5f);

        // The back beat is slightly late.
        foreach (var beat in (double[])[1, 3])
            if (section == Section.Dark || (section == Section.Opening && bar < 4)) Drums.Rim(m_Drums, m_Groove.At(start + beat) + 0.007, 0.85f);
            else Drums.Snare(m_Drums, m_Groove.At(start + beat) + 0.009, 0.62f);
        if (bar == 7)
        {
            Drums.Snare(m_Drums, m_Groove.At(start + 3.5), 0.3f);
            Drums.Snare(m_Drums, m_Groove.At(start + 3.75), 0.42f);
        }
        else if (section == Section.Melody && bar % 2 == 1)
        {
            Drums.Snare(m_Drums, m_Groove.At(start + 2.25), 0.13f);
        }

        for (var s = 0; s < 16; s++)
        {
            // One time for hat and shaker, since a second call would draw another random shift and
            // pull them apart.
            var time = m_Groove.At(start + s * 0.25);
            // Off-beat eighths are loudest, then the beats; for the sixteenths between, a draw
            // decides whether they sound.
            var accent = s % 4 == 2 ? 0.62f : s % 2 == 0 ? 0.42f : m_Random.Unit() < 0.55f ? 0.17f : 0;
            if (accent > 0 && (section != Section.Opening || bar >= 2 || s % 2 == 0))
                Drums.Hat(m_Drums, time, accent * (0.9f + 0.15f * m_Random.White()), s == 14 && bar % 2 == 1 ? 0.11f : 0.026f);
            if (section is Section.Melody or Section.Return) Drums.Shaker(m_Drums, time, s % 4 == 2 ? 0.5f : 0.22f);
        }

        void Kick(double beat, float force) => m_Desk.Kick(m_Drums, m_Groove.Tight(start + beat), force);
    }

    /// <summary>
    /// The offsets are in beats from the start of the song: 32 is bar 8, 64 is bar 16, 96 is bar 24
    /// and 112 is bar 28.
    /// </summary>
    private void PlayMelodies()
    {
        foreach (var (beat, note, held) in Melody.Read(Theme))
            Instruments.String(m_Lead, m_Groove.At(32 + beat), note, held * m_Groove.Beat, 0.72f + 0.1f * m_Random.White(), 0.12f);
        foreach (var (beat, note, held) in Melody.Read(Middle))
            Instruments.Voice(m_Lead, m_Groove.At(64 + beat), note, held * m_Groove.Beat, 0.62f, -0.15f);
        // Empty bars still count, so these bells sound in bars 17, 19 and 21. The lengths are
        // ignored but must be there, as Read takes the words in threes.
        foreach (var (beat, note, _) in Melody.Read("| D6 2.5 1 E6 3 1 | | E6 2.5 1 C#6 3 1 | | C6 1.5 1 D6 2 1 G5 3 1 | |"))
            Instruments.Bell(m_Bells, m_Groove.At(64 + beat), note, 0.55f, 0.9f, 0.5f);
        foreach (var (beat, note, _) in Melody.Read("G6 0.5 1 E6 1.5 1 | C6 2.5 1 | B5 0.5 1 E6 1.5 1 | G6 2.5 1 E6 3.5 1"))
            Instruments.Bell(m_Bells, m_Groove.At(96 + beat), note, 0.6f, 1.2f, beat % 2 > 1 ? 0.6f : -0.6f);
        foreach (var (beat, note, held) in Melody.Read(Home))
        {
            Instruments.String(m_Lead, m_Groove.At(112 + beat), note, held * m_Groove.Beat, 0.66f, 0.12f);
            if (beat > 6) Instruments.Bell(m_Bells, m_Groove.At(112 + beat), note + 12, 0.35f, 0.7f, -0.4f);
        }
    }
}

using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>
/// The music at the start of the game, in the garage's tempo: two bars that grow, and two in which their last chord dies away. Most
/// players hear only the first, but on a slow computer the title stays for longer.
/// </summary>
internal static class IntroMusic
{
    private const double Beat = 60 / 88.0;

    /// <summary>The time of the chord on which the growing bars end.</summary>
    private const double Lands = 8 * Beat;

    public static Take Make()
    {
        var desk = new Desk(16 * Beat, loops: true) { EchoTime = Beat * 0.75, RoomTime = 2.8f };
        var pad = desk.AddBus(-2, room: 0.35f);
        var bells = desk.AddBus(-7, room: 0.45f, echo: 0.35f);
        var low = desk.AddBus(-3);
        var air = desk.AddBus(-6, room: 0.3f);
        PlayChords(pad, low);
        int[] climb = [62, 65, 69, 70, 74, 77, 81, 82, 76, 79, 82, 86, 88, 91, 93, 96];
        for (var s = 0; s < climb.Length; s++)
            Instruments.Bell(bells, s * 0.5 * Beat + 0.02, climb[s], 0.30f + 0.018f * s, 0.7f, s % 2 - 0.5f);

        var rise = new MovingFilter();
        var noise = new Noise(14);
        air.Note(0.8, Lands - 0.8, 0, t =>
        {
            var way = t / (float)(Lands - 0.8);
            return 0.30f * way * way * way * rise.Band(noise.White(), 300 * MathF.Pow(18, way), 1.1f);
        });
        Drums.Cymbal(air, Lands - 2.4, 1, backwards: true);
        Drums.Cymbal(air, Lands, 0.9f);
        Drums.Kick(low, Lands, 1);
        foreach (var note in (int[])[65, 72, 76, 79, 84])
            Instruments.Bell(bells, Lands + 0.003 * (note - 65), note + 12, 0.5f, 1.6f, (note - 74) / 14f);
        int[] fall = [88, 84, 81, 79, 76, 74];
        for (var s = 0; s < fall.Length; s++)
            Instruments.Bell(bells, Lands + (2 + s) * Beat, fall[s], 0.36f - 0.04f * s, 0.9f, 0.5f - s % 2);
        return desk.Mix().Master(-19, Mastering.Warm);
    }

    private static void PlayChords(Track pad, Track low)
    {
        int[] hands = [];
        (string Name, float Force, float Bright)[] chords = [("Gm9", 0.75f, 800), ("C13", 0.9f, 1400), ("Fmaj9", 0.95f, 1800), ("Dm9", 0.75f, 900)];
        for (var bar = 0; bar < chords.Length; bar++)
        {
            var (name, force, bright) = chords[bar];
            var chord = Chord.Named(name);
            var lands = bar == 2;
            var start = bar * 4 * Beat + 0.01;
            hands = chord.Voice(hands);
            foreach (var note in hands) Instruments.Pad(pad, start, note, 4 * Beat, force, bright, lands ? 0.02f : 1.4f);
            Instruments.Bass(low, start, chord.Bass - (lands ? 12 : 0), 3.8 * Beat, 0.55f * force + 0.1f);
        }
    }
}

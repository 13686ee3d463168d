using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>
/// The music at the start of the game: two bars in the garage's tempo that grow and end on the first chord of its music.
/// </summary>
internal static class IntroMusic
{
    private const double Beat = 60 / 88.0;

    /// <summary>The time of the last chord, at which the garage's music starts.</summary>
    private const double Lands = 8 * Beat;

    public static Take Make()
    {
        var desk = new Desk(Lands + 4.2, loops: false) { EchoTime = Beat * 0.75, RoomTime = 2.8f };
        var pad = desk.AddBus(-2, room: 0.35f);
        var bells = desk.AddBus(-7, room: 0.45f, echo: 0.35f);
        var low = desk.AddBus(-3);
        var air = desk.AddBus(-6, room: 0.3f);
        Swell(pad, low);
        int[] climb = [62, 65, 69, 70, 74, 77, 81, 82, 76, 79, 82, 86, 88, 91, 93, 96];
        for (var s = 0; s < climb.Length; s++)
            Instruments.Bell(bells, s * 0.5 * Beat + 0.02, climb[s], 0.18f + 0.025f * s, 0.7f, s % 2 - 0.5f);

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
        return desk.Mix().Master(-19, Mastering.Warm).Edges(20, 900);
    }

    private static void Swell(Track pad, Track low)
    {
        int[] hands = [];
        string[] chords = ["Gm9", "C13", "Fmaj9"];
        for (var k = 0; k < chords.Length; k++)
        {
            var chord = Chord.Named(chords[k]);
            var lands = k == chords.Length - 1;
            var start = k * 4 * Beat + 0.01;
            hands = chord.Voice(hands);
            foreach (var note in hands)
                Instruments.Pad(pad, start, note, lands ? 1.6 : 4 * Beat, 0.5f + 0.35f * k, 500 + 900 * k, lands ? 0.02f : 1.4f);
            Instruments.Bass(low, start, chord.Bass - (lands ? 12 : 0), lands ? 1.8 : 3.8 * Beat, 0.35f + 0.2f * k);
        }
    }
}

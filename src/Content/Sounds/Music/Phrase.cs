/*
 * Renders short pieces that do not loop, each as a finished Take. A named piece hands its length,
 * loudness and a callback to Play, which sets up a desk, lets the callback fill a dry and a wet
 * track, then mixes and masters. Start times are plain seconds, so ornaments do not follow when a
 * chord is moved.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>Short pieces for what the player did. All are in C major, like the music that plays at the same time.</summary>
internal static class Phrase
{
    /// <param name="play">Gets a track without and one with echo.</param>
    public static Take Play(double seconds, double lufs, Action<Track, Track> play, float room = 0.22f)
    {
        var desk = new Desk(seconds, false) { RoomTime = 1.3f, EchoTime = 0.19 };
        var dry = desk.AddBus(0, room: room * 0.6f);
        var wet = desk.AddBus(0, room: room * 1.6f, echo: 0.15f);
        play(dry, wet);
        // The last value grows by 250 per second of length up to 400. Even the shortest piece
        // here, 1.9 s, would give 475 and so gets 400.
        return desk.Mix().Master(lufs).Edges(0, Math.Min(400, seconds * 250));
    }

    /// <summary>
    /// C, E, G and C, 75 ms apart, with the keys an octave below the bells. Two higher bells follow
    /// the last of them, which starts at 0.225 s.
    /// </summary>
    public static Take Reward() => Play(1.9, -19, (dry, wet) =>
    {
        int[] notes = [72, 76, 79, 84];
        for (var k = 0; k < notes.Length; k++)
        {
            Instruments.Bell(wet, 0.075 * k, notes[k], 0.7f, 0.55f, (k - 1.5f) * 0.3f);
            Instruments.Keys(dry, 0.075 * k, notes[k] - 12, 0.5, 0.5f);
        }

        Instruments.Bell(wet, 0.34, 91, 0.3f, 0.7f, 0.4f);
        Instruments.Bell(wet, 0.42, 96, 0.2f, 0.7f, -0.4f);
    });

    /// <summary>
    /// F, G and C major. The brass gets louder because its force grows with the start time: 0.55,
    /// 0.65, 0.75. The last chord's bells sound for 0.8 * 3.2 = 2.56 s from 0.44, which just fills
    /// the 3 seconds, so a later landing needs a longer piece.
    /// </summary>
    public static Take LevelUp() => Play(3.0, -18, (dry, wet) =>
    {
        (double Start, double Held, int Bass, int[] Notes)[] chords =
            [(0, 0.17, 41, [65, 69, 72]), (0.22, 0.17, 43, [67, 71, 74]), (0.44, 1.1, 36, [72, 76, 79, 84])];
        foreach (var (start, held, bass, notes) in chords)
        {
            foreach (var note in notes)
            {
                Instruments.Brass(dry, start, note, held, 0.55f + 0.45f * (float)start);
                Instruments.Bell(wet, start, note + 12, 0.35f, 0.8f, (note - 74) / 14f);
            }

            Instruments.Bass(dry, start, bass, held, 0.7f);
        }

        int[] sparks = [84, 88, 91, 96, 100, 103];
        for (var k = 0; k < sparks.Length; k++) Instruments.Bell(wet, 0.55 + 0.07 * k, sparks[k], 0.28f, 0.6f, k % 2 - 0.5f);
        Drums.Cymbal(wet, 0.44, 0.45f);
        Drums.Kick(dry, 0.44, 0.7f);
    });

    /// <summary>
    /// F twice, G, A minor and C, each held until 0.04 s before the next, so that repeated notes
    /// are heard as new ones. Cymbal, pad and sparks have their own times and must move along if
    /// the landing at 1.2 does.
    /// </summary>
    public static Take Win() => Play(4.6, -16, (dry, wet) =>
    {
        (double Start, double Held, int Bass, int[] Notes)[] chords =
        [
            (0, 0.16, 41, [69, 72, 77]), (0.2, 0.16, 41, [69, 72, 77]), (0.4, 0.36, 43, [71, 74, 79]), (0.8, 0.36, 45, [72, 76, 81]),
            (1.2, 2.0, 36, [72, 76, 79, 84]),
        ];
        foreach (var (start, held, bass, notes) in chords)
        {
            foreach (var note in notes) Instruments.Brass(dry, start, note, held, 0.75f, (note - 75) / 20f);
            Instruments.Bass(dry, start, bass, held, 0.85f);
            Drums.Kick(dry, start, 0.7f);
            Drums.Snare(dry, start, 0.3f);
        }

        Drums.Cymbal(wet, 1.2, 0.8f);
        foreach (var note in (int[])[60, 64, 67, 72]) Instruments.Pad(wet, 1.2, note, 1.9, 1.1f, 2200, 0.05f);
        int[] sparks = [84, 88, 91, 96, 84, 100, 91, 108];
        for (var k = 0; k < sparks.Length; k++) Instruments.Bell(wet, 1.4 + 0.1 * k, sparks[k], 0.3f, 0.6f, k % 2 - 0.5f);
    });

    /// <summary>A new best result: a rising scale that ends with a full chord.</summary>
    public static Take NewBest() => Play(3.2, -18, (dry, wet) =>
    {
        // The last note of the run starts at 0.36 s, just ahead of the first chord at 0.44.
        int[] run = [67, 69, 72, 74, 76, 79, 81];
        for (var k = 0; k < run.Length; k++)
        {
            Instruments.Bell(wet, 0.06 * k, run[k] + 12, 0.35f + 0.03f * k, 0.4f, (k - 3) * 0.2f);
            Instruments.Keys(dry, 0.06 * k, run[k], 0.12, 0.5f);
        }

        (double Start, double Held, int Bass, int[] Notes)[] chords = [(0.44, 0.2, 43, [71, 74, 79]), (0.7, 1.5, 36, [72, 76, 79, 84])];
        foreach (var (start, held, bass, notes) in chords)
        {
            foreach (var note in notes) Instruments.Brass(dry, start, note, held, 0.7f, (note - 77) / 20f);
            Instruments.Bass(dry, start, bass, held, 0.8f);
            Drums.Kick(dry, start, 0.7f);
        }

        Drums.Cymbal(wet, 0.7, 0.6f);
        int[] sparks = [96, 100, 103, 108];
        for (var k = 0; k < sparks.Length; k++) Instruments.Bell(wet, 0.85 + 0.09 * k, sparks[k], 0.28f, 0.7f, k % 2 - 0.5f);
    });

    /// <summary>A drawn race: the same call from either side, then both together on a chord that is neither glad nor sad.</summary>
    public static Take Draw() => Play(3.4, -19, (dry, wet) =>
    {
        (double Start, double Held, float Side, int[] Notes)[] calls =
            [(0, 0.22, -0.6f, [67, 72]), (0.36, 0.22, 0.6f, [67, 72]), (0.72, 1.4, 0, [62, 67, 72, 74])];
        // The third chord has D, G and C but no E or E flat, so it is neither major nor minor. The
        // pad and bells below keep to the same three tones.
        foreach (var (start, held, side, notes) in calls)
        {
            foreach (var note in notes) Instruments.Brass(dry, start, note, held, 0.6f, side);
            Instruments.Bass(dry, start, 36, held, 0.7f);
            Drums.Kick(dry, start, 0.5f);
        }

        foreach (var note in (int[])[55, 60, 62]) Instruments.Pad(wet, 0.72, note, 1.4, 0.9f, 1200, 0.1f);
        Instruments.Bell(wet, 0.72, 86, 0.3f, 0.7f, -0.5f);
        Instruments.Bell(wet, 0.86, 91, 0.3f, 0.7f, 0.5f);
    });

    /// <summary>A lost race: three falling chords with an open, slightly hopeful end.</summary>
    public static Take Lose() => Play(4.2, -20, (dry, wet) =>
    {
        (double Start, double Held, int Bass, int Sung, int[] Notes)[] chords =
            [(0, 0.55, 45, 76, [60, 64, 67, 71]), (0.62, 0.55, 43, 74, [59, 62, 67]), (1.24, 2.2, 41, 72, [57, 60, 64, 67])];
        // Bass and voice step down together: 45, 43, 41 under 76, 74, 72. The voice is held for
        // 0.8 of each chord, which leaves a breath before the next.
        foreach (var (start, held, bass, sung, notes) in chords)
        {
            for (var k = 0; k < notes.Length; k++) Instruments.Keys(dry, start + 0.012 * k, notes[k], held, 0.6f, (k - 1.5f) * 0.2f);
            Instruments.Bass(dry, start, bass, held, 0.6f);
            Instruments.Voice(wet, start, sung, held * 0.8, 0.42f);
        }

        // Starts 0.04 s before the last chord, as it takes 0.5 s to swell.
        foreach (var note in (int[])[57, 60, 64]) Instruments.Pad(wet, 1.2, note, 1.6, 0.8f, 800, 0.5f);
    });
}

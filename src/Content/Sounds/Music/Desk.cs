/*
 * Collects tracks and kick times first, then mixes them into one stereo take. Callers add buses
 * and write notes into the tracks they get back; Mix sounds these tracks, derives the ducking
 * curve from the kicks and sends the sum through echo, reverb, compressor and equaliser. Notes and
 * kicks therefore have to be in place before Mix runs.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>The mixing desk: channels, echo and reverb, then a gentle compressor and equaliser.</summary>
internal sealed class Desk(double seconds, bool loops)
{
    private readonly int m_Length = Signal.Samples(seconds);
    private readonly List<Bus> m_Buses = [];
    private readonly List<double> m_Kicks = [];

    /// <summary>Seconds between two echoes.</summary>
    public double EchoTime { get; init; } = 0.4;

    public float RoomTime { get; init; } = 1.9f;

    /// <summary>How strongly the sum is saturated.</summary>
    public float Warmth { get; init; } = 1;

    public Track AddBus(double decibels, float ducks = 0, float room = 0.1f, float echo = 0, Func<Filter[]>? tone = null)
    {
        var track = new Track(m_Length, loops);
        m_Buses.Add(new Bus(track, Signal.Gain(decibels)) { Ducks = ducks, Room = room, Echo = echo, Tone = tone ?? (() => []) });
        return track;
    }

    /// <summary>Plays a kick, for which the other channels get quieter.</summary>
    public void Kick(Track drums, double start, float force)
    {
        Drums.Kick(drums, start, force);
        m_Kicks.Add(start);
    }

    public Take Mix()
    {
        // Several tracks are sounded at once, so they must not share anything that changes. All
        // are finished before the mixing starts.
        Parallel.ForEach(m_Buses, bus => bus.Track.Sound());
        var pump = Pump();
        var take = new Take(new float[m_Length], new float[m_Length]) { Loops = loops };
        var room = new Room(1.25f, RoomTime, 4200) { LoopSeconds = loops ? seconds : null };
        var echo = new PingPong(EchoTime);
        Stereo roomLow = new(() => Filter.High(220)), rumble = new(() => Filter.High(28));
        Stereo mud = new(() => Filter.Peak(300, 0.8, -1.5)), air = new(() => Filter.HighShelf(8500, 1.5));
        var power = 0.01f;
        // A loop is processed twice, so that echo, reverb and compressor at its start include its end.
        for (var pass = loops ? 0 : 1; pass < 2; pass++)
        {
            // The second pass overwrites the samples of the first, which leaves behind just the
            // state of filters, echo, reverb and level.
            for (var i = 0; i < m_Length; i++)
            {
                var (dry, toRoom, toEcho) = Gather(i, pump[i]);
                var echoes = echo.Next(toEcho);
                // The reverb also receives some of the echoes, so that they sit in the same room.
                // Its input loses the lows, which would blur the bass.
                var (hallLeft, hallRight) = room.Next(
                    roomLow[0].Next(toRoom.X + 0.3f * echoes.X), roomLow[1].Next(toRoom.Y + 0.3f * echoes.Y));
                var sum = dry + echoes + new Vector2(hallLeft, hallRight) * 0.5f;

                var now = sum.LengthSquared() * 0.5f;
                // The level rises five times as fast as it falls, so peaks are caught quickly and
                // the gain recovers without pumping on each beat.
                power += (now > power ? 0.0006f : 0.00012f) * (now - power);
                var over = MathF.Sqrt(power) / 0.13f;
                // At twice the threshold the sum is multiplied by 2^-0.35, about 0.78. Below the
                // threshold it is left alone.
                if (over > 1) sum *= MathF.Pow(over, -0.35f);

                take.Left[i] = Warm(air[0].Next(mud[0].Next(rumble[0].Next(sum.X))));
                take.Right![i] = Warm(air[1].Next(mud[1].Next(rumble[1].Next(sum.Y))));
            }
        }

        return take;
    }

    private (Vector2 Dry, Vector2 Room, Vector2 Echo) Gather(int index, float pump)
    {
        Vector2 dry = default, room = default, echo = default;
        foreach (var bus in m_Buses)
        {
            var (left, right) = bus.At(index, pump);
            var sound = new Vector2(left, right);
            dry += sound;
            room += bus.Room * sound;
            echo += bus.Echo * sound;
        }

        return (dry, room, echo);
    }

    /// <summary>
    /// Quiet samples pass almost unchanged, while loud ones approach 1 / Warmth, or 0.5 for a
    /// warmth of 2. Warmth must be above 0.
    /// </summary>
    private float Warm(float sample) => MathF.Tanh(sample * Warmth) / Warmth;

    private float[] Pump()
    {
        var pump = new float[m_Length];
        foreach (var kick in m_Kicks)
        {
            for (var i = 0; i < 16000; i++)
            {
                var time = i / (float)Signal.Rate;
                var index = Signal.Samples(kick) + i;
                if (index < 0 || index >= m_Length)
                {
                    if (!loops) continue;
                    // In a loop, the ducking of a late kick continues at the start, and a kick
                    // slightly before 0 reaches back to the end.
                    index = (index + m_Length) % m_Length;
                }

                // Rises within 8 ms, holds until 30 ms, then falls to 0.37 by 130 ms. Taking the
                // larger value keeps overlapping kicks from exceeding 1.
                pump[index] = MathF.Max(pump[index], MathF.Min(1, time / 0.008f) * MathF.Exp(-MathF.Max(0, time - 0.03f) / 0.10f));
            }
        }

        return pump;
    }
}

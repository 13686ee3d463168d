using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Horns;

/// <summary>
/// The echo of a street: reflections from the houses after about 40 ms, a little later on one side, and a short, dark reverb.
/// </summary>
internal static class Street
{
    public static Take OnStreet(this Take dry, float tail = 0.45f, float distance = 1)
    {
        var take = Take.Silence(dry.Length / (double)Signal.Rate + tail);
        var room = new Room(distance, 0.7f * distance, 2600);
        DelayLine[] fronts = [new(8000), new(8000)];
        Filter[] dark = [Filter.Low(2400), Filter.Low(2400)];
        for (var i = 0; i < take.Length; i++)
        {
            var sound = i < dry.Length ? dry.Left[i] : 0;
            var (left, right) = room.Next(sound, sound);
            take.Left[i] = sound + 0.05f * distance * left + 0.10f * dark[0].Next(fronts[0].Read(1830 * distance));
            take.Right![i] = sound + 0.05f * distance * right + 0.10f * dark[1].Next(fronts[1].Read(2570 * distance));
            foreach (var front in fronts) front.Write(sound);
        }

        return take.Edges(0.5, 80);
    }
}

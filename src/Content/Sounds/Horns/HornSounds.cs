using Duneshift.Content.Building;
using Duneshift.Content.Sounds.Signals;
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Horns;

/// <summary>The horns by their number in the catalogue. Every car has the first; the others come in a pack of their own.</summary>
internal sealed class HornSounds : IPackSource
{
    private const double Level = -17;

    private static readonly Func<Take>[] m_Horns =
    [
        () => new Trumpet([400, 500], Trumpet.Plate).Blow(0.62f).OnStreet(),
        BicycleBell,
        () => Voices.RubberBulb(0.34f, 300).OnStreet(0.3f),
        () => Voices.Goose().OnStreet(),
        OldTaxi,
        HornTunes.IceCreamRound,
        () => new Trumpet([73.4, 110], Trumpet.Hull) { Rise = 0.22f, Drive = 2.2f }.Blow(2.3f).OnStreet(1.6f, 3),
        () => new Trumpet([311.1, 370, 493.9], Trumpet.Air) { Rise = 0.11f, Drive = 1.3f }.Blow(1.7f).OnStreet(0.8f, 1.6f),
        HornTunes.BrassBand,
        () => Voices.Whale().OnStreet(1.2f, 2.4f),
        () => HornTunes.Arcade().OnStreet(0.2f),
        Thunderhead,
        HornTunes.FullOrchestra,
    ];

    public IEnumerable<PackRecipe> Recipes =>
    [
        new("sounds/horn", pack => pack.AddSound(Make(0))),
        new("hornpack", pack => Parallel.For(1, m_Horns.Length, id => pack.AddSound(Make(id)))),
    ];

    private static Engine.Sounds.Sound Make(int id)
    {
        var horn = m_Horns[id]().Bring(Level);
        // The mean of a long horn says little about its beginning, which may be much louder.
        return horn.Scale(Signal.Gain(Level - Loudness.Loudest(horn))).Finish($"Horn{id}");
    }

    /// <summary>A clapper that strikes both halves of the bell, twice.</summary>
    private static Take BicycleBell() => Take.Mono(1.3, (_, t) =>
    {
        var sum = 0f;
        for (var stroke = 0; stroke < 8; stroke++)
        {
            var time = t - (stroke < 4 ? 0 : 0.34f) - 0.045f * (stroke % 4);
            sum += Ping.At(time, 95.2 + stroke % 2 * 0.7, 0.24f, 0.0008f) + 0.5f * Ping.At(time, 110.6, 0.11f, 0.0008f)
                + 0.25f * Ping.At(time, 119.3, 0.05f, 0.0008f);
        }

        return sum;
    }).OnStreet(0.2f);

    private static Take OldTaxi() =>
        Take.Silence(1).Add(Voices.RubberBulb(0.24f, 233).OnStreet(0.3f), 0).Add(Voices.RubberBulb(0.42f, 175).OnStreet(0.3f), 0.33);

    private static Take Thunderhead() => Take.Silence(4.4)
        .Add(Voices.Thunder(3.2f).OnStreet(0.8f, 2), 0)
        .Add(new Trumpet([110, 164.8], Trumpet.Hull) { Rise = 0.2f }.Blow(1.1f).OnStreet(0.9f, 3), 2.1, 0.35f);
}

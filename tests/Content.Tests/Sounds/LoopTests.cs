using Duneshift.Content.Sounds.Engines;
using Duneshift.Content.Sounds.Impacts;
using Duneshift.Content.Sounds.Music;
using Duneshift.Content.Sounds.Road;
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Tests.Sounds;

public sealed class LoopTests
{
    private static readonly Dictionary<string, Func<Take>> m_Loops = new()
    {
        ["tyres"] = RoadNoise.Tyres,
        ["wind"] = RoadNoise.Wind,
        ["rain"] = Rain.Loop,
        ["nitro"] = Nitro.Burn,
        ["scrape"] = Hits.Scrape,
        ["title"] = IntroMusic.Make,
        ["electric motor"] = () => ElectricMotor.Loop(3000, 1, 2.2f, 1),
        ["engine"] = () => EngineModel.Loop(EngineDesign.All[3], 3000, 1, 2.2f, 1),
    };

    public static TheoryData<string> Names => [.. m_Loops.Keys];

    /// <summary>A loop clicks if the step from its last to its first sample is much larger than those just before and after.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void A_loop_runs_on_without_a_click(string name)
    {
        foreach (var channel in m_Loops[name]().Channels)
        {
            var largest = MathF.Max(LargestStep(channel[..480]), LargestStep(channel[^480..]));
            Assert.InRange(largest, 1e-4f, 2);
            Assert.True(MathF.Abs(channel[0] - channel[^1]) < 2 * largest);
        }
    }

    /// <summary>Otherwise the tones of two speeds would cancel each other while the game fades between them.</summary>
    [Fact]
    public void Loops_of_an_engine_are_turned_until_their_firings_meet()
    {
        const int cycles = 10;
        var loop = EngineModel.Loop(EngineDesign.All[3], 1200, 1, 1, 1);
        var turned = CrankAlignment.Follow(loop, cycles, loop.Turn(loop.Length / cycles / 3), cycles);
        // The loop may have been shifted by any number of cycles.
        var likeness = Enumerable.Range(0, cycles).Max(cycle =>
        {
            var own = loop.Turn(cycle * loop.Length / cycles).Left;
            return own.Zip(turned.Left).Sum(pair => pair.First * pair.Second) / own.Sum(sample => sample * sample);
        });
        Assert.InRange(likeness, 0.95, 1.01);
    }

    [Fact]
    public void A_sound_is_brought_to_its_level_below_its_ceiling()
    {
        var take = Hits.Bumper().Bring(-19, -7);
        Assert.Equal(-19, Loudness.Of(take), 0.5);
        Assert.True(take.Channels.Max(channel => channel.Max(MathF.Abs)) <= Signal.Gain(-7) + 1e-3f);
    }

    private static float LargestStep(float[] samples) => samples.Zip(samples.Skip(1)).Max(pair => MathF.Abs(pair.First - pair.Second));
}

/*
 * Generates an engine's sound directly into buffers and measures how long it takes to repeat, to
 * show that two voices made from the same loops follow their own rev limits.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Vehicles.Sounds;

namespace Duneshift.Game.Tests.Vehicles;

public sealed class EngineVoiceTests
{
    [Theory]
    [InlineData(5400)]
    [InlineData(7600)]
    public void Cars_with_the_same_kind_of_engine_are_heard_at_limits_of_their_own(float limit)
    {
        _ = new GameHost(seed: 1);
        var data = new EngineSoundData();
        var source = Scene.Current.Add("Engine").Add<SoundSource>(source => (source.Pitch, source.Volume) = (data.maxPitch, 1));
        var voice = new EngineVoice(source, data, new EngineLoops(PackLibrary.Load("sounds/engines/fourturbo")!, limit));
        float[] left = new float[Mixer.Rate / 2], right = new float[Mixer.Rate / 2];
        // First it speeds up.
        for (var i = 0; i < 2; i++) voice.Generate(left, right);

        // All cylinders have fired after two turns. Then the sound repeats.
        var cycle = (int)(120 / limit * Mixer.Rate);
        // Shifts between 80% and 120% of the expected cycle are tried. At 5400 rpm, two turns take
        // 120 / 5400 = 0.022 seconds.
        var heard = Enumerable.Range(cycle * 4 / 5, cycle * 2 / 5).MaxBy(way => Likeness(left, way));
        Assert.InRange(heard, 0.98f * cycle, 1.02f * cycle);
    }

    /// <summary>
    /// Multiplies the sound with itself shifted by that many samples. Dividing by the overlap keeps
    /// longer shifts comparable with shorter ones.
    /// </summary>
    private static float Likeness(float[] sound, int way) => sound.Skip(way).Zip(sound, (a, b) => a * b).Sum() / (sound.Length - way);
}

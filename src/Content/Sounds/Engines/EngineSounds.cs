using Duneshift.Content.Building;
using Duneshift.Content.Sounds.Synthesis;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Sounds.Engines;

/// <summary>A pack for each engine, with loops at seven speeds, under load and coasting, between which the game fades.</summary>
internal sealed class EngineSounds : IPackSource
{
    private const int Speeds = 7;

    public IEnumerable<PackRecipe> Recipes =>
    [
        .. EngineDesign.All.Select(design => new PackRecipe($"sounds/engines/{design.Name.ToLowerInvariant()}", pack => Build(design, pack))),
        new("sounds/engines/electric", pack => AddLoops(pack, ElectricMotor.SlowestSpeed, ElectricMotor.TopSpeed, ElectricMotor.Loop, ElectricMotor.Level)),
    ];

    private static void Build(EngineDesign design, PackWriter pack)
    {
        AddLoops(pack, design.IdleSpeed, design.TopSpeed, (speed, load, seconds, seed) => EngineModel.Loop(design, speed, load, seconds, seed), Level);
        if (design.Motor > 0) pack.AddSound(EngineNoises.Motor().Scale(design.Motor).Finish("Motor"));
        if (design.Turbine > 0)
        {
            pack.AddSound(EngineNoises.Turbine().Scale(design.Turbine).Finish("Turbine"));
            pack.AddSound(EngineNoises.Flutter().Bring(-27).Finish("Flutter"));
        }

        if (design.Motor == 0) pack.AddSound(EngineNoises.ShiftPop().Bring(-24, -8).Finish("ShiftPop"));
    }

    /// <param name="make">Makes a loop for a speed, a load, about a length in seconds, and a seed.</param>
    /// <param name="level">The loudness in LUFS under load or coasting, at each of the speeds.</param>
    private static void AddLoops(PackWriter pack, float slowest, float fastest, Func<float, float, float, uint, Take> make, Func<bool, int, double> level)
    {
        var speeds = Enumerable.Range(0, Speeds).Select(i => slowest * MathF.Pow(fastest / slowest, i / (Speeds - 1f))).ToArray();
        Take[] coasting = new Take[Speeds], pulling = new Take[Speeds];
        Parallel.For(0, Speeds * 2, index =>
        {
            var place = index % Speeds;
            var pulls = index >= Speeds;
            // Idling needs a little load.
            var load = pulls ? 1 : place == 0 ? 0.12f : 0.02f;
            var loop = make(speeds[place], load, 2.2f + 0.17f * place, (uint)place + 1).Center();
            (pulls ? pulling : coasting)[place] = loop.Scale(Signal.Gain(level(pulls, place) - Loudness.Of(loop)));
        });
        for (var place = 0; place < Speeds; place++)
        {
            if (place > 0) coasting[place] = Follow(coasting[place - 1], place - 1, coasting[place], place);
            pulling[place] = Follow(coasting[place], place, pulling[place], place);
            pack.AddSound(coasting[place].Finish($"Coast{place}"));
            pack.AddSound(pulling[place].Finish($"Pull{place}"));
        }

        pack.AddTable("Engine", new { Speeds = speeds });

        Take Follow(Take leader, int leadersPlace, Take loop, int place) =>
            CrankAlignment.Follow(leader, Cycles(leader, leadersPlace), loop, Cycles(loop, place));

        int Cycles(Take loop, int place) => (int)MathF.Round(loop.Length * speeds[place] / 120 / Signal.Rate);
    }

    /// <summary>In LUFS. A working engine gets louder as it speeds up, so that each gear is heard to build up.</summary>
    private static double Level(bool pulls, int place) => pulls ? place - 25.5 : -23;
}

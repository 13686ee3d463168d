using Duneshift.Content.Building;
using Duneshift.Content.Sounds.Synthesis;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Sounds.Engines;

/// <summary>
/// A pack for each engine: loops at seven speeds, under load and coasting, which the game fades into each other.
/// </summary>
internal sealed class EngineSounds : IPackSource
{
    private const int Speeds = 7;

    public IEnumerable<PackRecipe> Recipes => EngineKind.All.Select(kind =>
        new PackRecipe($"sounds/engines/{kind.Name.ToLowerInvariant()}", ["Sounds/Synthesis", "Sounds/Engines"], pack => Build(kind, pack)));

    private static void Build(EngineKind kind, PackWriter pack)
    {
        var speeds = Enumerable.Range(0, Speeds)
            .Select(i => kind.IdleSpeed * MathF.Pow(kind.TopSpeed / kind.IdleSpeed, i / (Speeds - 1f)))
            .ToArray();
        Parallel.For(0, Speeds * 2, index =>
        {
            var place = index % Speeds;
            var pulls = index >= Speeds;
            // Idling is a little work too.
            var load = pulls ? 1 : place == 0 ? 0.12f : 0.02f;
            var loop = EngineModel.Loop(kind, speeds[place], load, 2.2f + 0.17f * place, (uint)place + 1);
            pack.AddSound(loop.Scale(Signal.Gain((pulls ? -20 : -23) - Loudness.Of(loop))).Finish($"{(pulls ? "Pull" : "Coast")}{place}"));
        });
        pack.AddSound(EngineNoises.Start(kind).Bring(-20, -6).Finish("Start"));
        if (kind.Motor > 0) pack.AddSound(EngineNoises.Motor().Scale(kind.Motor).Finish("Motor"));
        if (kind.Turbine > 0)
        {
            pack.AddSound(EngineNoises.Turbine().Scale(kind.Turbine).Finish("Turbine"));
            pack.AddSound(EngineNoises.Flutter().Bring(-27).Finish("Flutter"));
        }

        if (kind.Motor == 0) pack.AddSound(EngineNoises.ShiftPop().Bring(-24, -8).Finish("ShiftPop"));
        pack.AddTable("Engine", new { kind.IdleSpeed, kind.TopSpeed, Speeds = speeds });
    }
}

using Duneshift.Engine.Packs;
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Vehicles.Sounds;

/// <summary>Recordings of one engine at several speeds, each under full load and coasting.</summary>
public sealed class EngineLoops
{
    private readonly int[] m_Cycles;

    /// <param name="limit">The speed at which the car's engine turns at most.</param>
    public EngineLoops(Pack pack, float limit)
    {
        Limit = limit;
        var table = pack.Table<EngineTable>("Engine");
        Speeds = table.Speeds;
        Coasting = [.. Speeds.Select((_, place) => pack.Sound($"Coast{place}"))];
        Pulling = [.. Speeds.Select((_, place) => pack.Sound($"Pull{place}"))];
        Motor = Optional("Motor");
        Turbine = Optional("Turbine");
        Flutter = Optional("Flutter");
        ShiftPop = Optional("ShiftPop");
        m_Cycles = [.. Speeds.Select((speed, place) => (int)MathF.Round(Pulling[place].Seconds * speed / 120))];

        Sound? Optional(string name) => pack.Has($"{name}.wav") ? pack.Sound(name) : null;
    }

    /// <summary>The loops of the engine that the car uses; null if it has none.</summary>
    public static EngineLoops? Of(GameCar car)
    {
        var engines = ResourceManager.Instance.GameResources.EngineSounds;
        return engines.ElementAtOrDefault(car.EngineSoundResourceIndex) is { } name && PackLibrary.Load(name) is { } pack
            ? new EngineLoops(pack, car.EngineSound.maxRpm - car.EngineSound.throttleRpmBoost)
            : null;
    }

    /// <summary>The engine speed of each pair of loops in revolutions per minute, from idling to the limit.</summary>
    public float[] Speeds { get; }

    /// <summary>
    /// Cars with the same kind of engine have limits of their own, and so another tone. Beyond the fastest loop, that one is
    /// played faster.
    /// </summary>
    public float Limit { get; }

    public Sound[] Coasting { get; }

    public Sound[] Pulling { get; }

    /// <summary>An electric motor at 50 turns a second.</summary>
    public Sound? Motor { get; }

    /// <summary>A turbocharger's tone at 1 kHz.</summary>
    public Sound? Turbine { get; }

    /// <summary>The turbocharger when the throttle closes.</summary>
    public Sound? Flutter { get; }

    public Sound? ShiftPop { get; }

    /// <summary>How many engine cycles the loops for a speed contain.</summary>
    public int Cycles(int place) => m_Cycles[place];

    private sealed record EngineTable(float[] Speeds);
}

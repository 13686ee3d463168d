using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Helpers;

/// <summary>Runs work from other threads on the game's main thread, in its next frame.</summary>
public sealed class Executer : Component
{
    private readonly Lock m_Lock = new();
    private readonly Queue<IEnumerator<Wait?>> m_ExecutionQueue = [];

    static Executer() => HostReset.Register(() => Instance = null);

    public static Executer? Instance { get; private set; }

    public static void Initialize()
    {
        if (Instance.Exists()) return;
        var place = new SceneObject("Executer");
        Instance = place.Add<Executer>();
        place.KeepAcrossLoads();
    }

    public static IEnumerator<Wait?> ActionWrapper(Action action)
    {
        action();
        yield return null;
    }

    public void EnqueueToMainThread(IEnumerator<Wait?> routine)
    {
        lock (m_Lock) m_ExecutionQueue.Enqueue(routine);
    }

    public void EnqueueToMainThread(Action action) => EnqueueToMainThread(ActionWrapper(action));

    /// <summary>Continues while the game is minimised and draws no frames.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused) GameHost.Resting += OnFrame;
        else GameHost.Resting -= OnFrame;
    }

    protected override void OnFrame()
    {
        // Includes work that is added during the loop.
        while (Next() is { } routine) StartRoutine(routine);
    }

    private IEnumerator<Wait?>? Next()
    {
        lock (m_Lock) return m_ExecutionQueue.TryDequeue(out var routine) ? routine : null;
    }
}

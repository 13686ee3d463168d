using System.Diagnostics;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.StartUp;

namespace Duneshift.Desktop;

/// <summary>
/// A second game without a window that goes ahead of a new player, to the first road and on to the garage. What the graphics
/// driver builds for it stays on disk, where the player's own game finds it: else the title would stand still for ten seconds.
/// </summary>
internal sealed class Forerunner : IDisposable
{
    /// <summary>What the program is told to become one.</summary>
    public const string Order = "--run-ahead";

    /// <summary>Both games together need 1 GB, and the player's system wants some too.</summary>
    private const long LeastMemory = 3_000_000_000;

    private const int FramesToAPicture = 20;

    /// <summary>Then a room has come to rest, which is drawn in another way than one that moves.</summary>
    private const int MostPictures = 12;

    /// <summary>By then the player is further than it would ever get.</summary>
    private static readonly TimeSpan m_MostTime = TimeSpan.FromMinutes(2);

    private readonly Process? m_Process;

    public Forerunner()
    {
        if (GC.GetGCMemoryInfo().TotalAvailableMemoryBytes < LeastMemory) return;
        var start = new ProcessStartInfo(Environment.ProcessPath!) { CreateNoWindow = true };
        // Run by "dotnet NAME.dll", the process is dotnet itself.
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(Forerunner).Assembly.Location);
        start.ArgumentList.Add(Order);
        try
        {
            m_Process = Process.Start(start);
        }
        catch (Exception fault) when (fault is InvalidOperationException or System.ComponentModel.Win32Exception)
        {
            Log.Warning($"The first race will take longer to begin: {fault.Message}");
        }
    }

    /// <summary>What the second game does.</summary>
    public static void Run()
    {
        // The player's own game says what there is to say, and goes first.
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        using (var self = Process.GetCurrentProcess()) self.PriorityClass = ProcessPriorityClass.BelowNormal;
        using var end = new Timer(_ => Environment.Exit(0), null, m_MostTime, Timeout.InfiniteTimeSpan);
        using var game = new DuneshiftGame(new WindowOptions("Duneshift") { IsOffScreen = true }, firstScene: StartScenes.Intro);
        Show(game, () => GameManager.Instance?.UserCar != null);
        SceneLoader.Load(GameManager.GarageSceneName);
        Show(game, () => GarageManager.Instance?.CurrentCar != null);
    }

    public void Dispose()
    {
        if (m_Process == null) return;
        if (!m_Process.HasExited) m_Process.Kill();
        m_Process.Dispose();
    }

    /// <summary>Goes on until the scene is there, and has a look around in it.</summary>
    private static void Show(DuneshiftGame game, Func<bool> isThere)
    {
        for (var pictures = 0; pictures < MostPictures; pictures += isThere() ? 1 : 0)
        {
            game.Step(FramesToAPicture);
            game.Draw();
        }
    }
}

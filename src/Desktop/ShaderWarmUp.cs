using System.Diagnostics;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.StartUp;

namespace Duneshift.Desktop;

/// <summary>
/// At a new player's first start, runs a second game without a window, which visits the first road and then the garage with its
/// screens. The graphics driver keeps the shaders that it builds for that on disk. Without them, the player's own game would freeze
/// for ten seconds.
/// </summary>
internal sealed class ShaderWarmUp : IDisposable
{
    /// <summary>The command line option that starts the second game.</summary>
    public const string Option = "--run-ahead";

    /// <summary>In bytes. Both games together need 1 GB, and the system needs some too.</summary>
    private const long LeastMemory = 3_000_000_000;

    private const int FramesToAPicture = 20;

    /// <summary>Enough for a room to come to rest, when it is drawn with other shaders.</summary>
    private const int MostPictures = 12;

    /// <summary>After that the player has overtaken it anyway.</summary>
    private static readonly TimeSpan m_MostTime = TimeSpan.FromMinutes(2);

    private readonly Process? m_Process;

    public ShaderWarmUp()
    {
        if (GC.GetGCMemoryInfo().TotalAvailableMemoryBytes < LeastMemory) return;
        var start = new ProcessStartInfo(Environment.ProcessPath!) { CreateNoWindow = true };
        // Run by "dotnet NAME.dll", the process is dotnet itself.
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(ShaderWarmUp).Assembly.Location);
        start.ArgumentList.Add(Option);
        try
        {
            m_Process = Process.Start(start);
        }
        catch (Exception fault) when (fault is InvalidOperationException or System.ComponentModel.Win32Exception)
        {
            Log.Warning($"The first race will take longer to begin: {fault.Message}");
        }
    }

    /// <summary>Runs as the second game.</summary>
    public static void Run()
    {
        // Leave the terminal and most of the processor to the player's own game.
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        using (var self = Process.GetCurrentProcess()) self.PriorityClass = ProcessPriorityClass.BelowNormal;
        using var end = new Timer(_ => Environment.Exit(0), null, m_MostTime, Timeout.InfiniteTimeSpan);
        using var game = new DuneshiftGame(new WindowOptions("Duneshift") { IsOffScreen = true }, firstScene: StartScenes.Intro);
        Show(game, () => GameManager.Instance?.UserCar != null);
        SceneLoader.Load(GameManager.GarageSceneName);
        Show(game, () => GarageManager.Instance?.CurrentCar != null);
        var garage = IngarageUI.Instance!;
        foreach (var open in new[] { garage.OpenProfile, garage.OpenGear, () => GarageManager.Instance!.EnterInsideCar(), () => garage.OnCarsPressed() })
        {
            open();
            Show(game, () => true);
        }
    }

    public void Dispose()
    {
        if (m_Process == null) return;
        if (!m_Process.HasExited) m_Process.Kill();
        m_Process.Dispose();
    }

    /// <summary>Waits for the scene to load, then draws some pictures of it.</summary>
    private static void Show(DuneshiftGame game, Func<bool> isThere)
    {
        for (var pictures = 0; pictures < MostPictures; pictures += isThere() ? 1 : 0)
        {
            game.Step(FramesToAPicture);
            game.Draw();
        }
    }
}

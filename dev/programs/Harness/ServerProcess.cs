using System.Diagnostics;

namespace Duneshift.Harness;

/// <summary>Runs the server's program, only reachable from this machine.</summary>
public sealed class ServerProcess : IDisposable
{
    private const string Greeting = "Serving at ";

    private readonly Process m_Process;

    /// <param name="port">The port; 0 for any free one.</param>
    public ServerProcess(string folder, int port = 0, params string[] settings)
    {
        string? greeting;
        var tries = 3;
        do
        {
            m_Process = Process.Start(new ProcessStartInfo(
                "dotnet", [Program, "--data", folder, "--urls", $"https://127.0.0.1:{port}", .. settings]) { RedirectStandardOutput = true })!;
            // Wait for its first line, which says that it is ready. Try again if the port was free for the services but not for
            // the rooms.
            greeting = m_Process.StandardOutput.ReadLine();
        }
        while (greeting == null && port == 0 && --tries > 0);

        if (greeting == null) throw new InvalidOperationException("The server ended at once");
        Address = new Uri(greeting[Greeting.Length..]);
        // Nobody disposes of it if a test's constructor fails. Left running, it would keep the run's output open for ever.
        AppDomain.CurrentDomain.ProcessExit += End;
    }

    public static string Program { get; } = Path.GetFullPath(Path.Combine(
        AppContext.BaseDirectory, "..", "..", "Server", new DirectoryInfo(AppContext.BaseDirectory).Name, "Duneshift.Server.dll"));

    public Uri Address { get; }

    public TimeSpan ProcessorTime
    {
        get
        {
            m_Process.Refresh();
            return m_Process.TotalProcessorTime;
        }
    }

    /// <summary>
    /// Ends the server like a user in a terminal; false if it takes too long. On Windows it can only be killed.
    /// </summary>
    public bool Stop(TimeSpan patience)
    {
        if (OperatingSystem.IsWindows()) m_Process.Kill();
        // The program of this name may be missing, but every shell can do it itself.
        else Process.Start("sh", ["-c", $"kill -TERM {m_Process.Id}"]).WaitForExit();
        return m_Process.WaitForExit(patience);
    }

    public void Dispose()
    {
        AppDomain.CurrentDomain.ProcessExit -= End;
        m_Process.Kill();
        m_Process.WaitForExit();
        m_Process.Dispose();
    }

    private void End(object? sender, EventArgs e) => m_Process.Kill();
}

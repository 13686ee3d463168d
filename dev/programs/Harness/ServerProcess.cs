using System.Diagnostics;

namespace Duneshift.Harness;

/// <summary>The server's own program, for this machine alone.</summary>
public sealed class ServerProcess : IDisposable
{
    private const string Greeting = "Serving at ";

    private readonly Process m_Process;

    /// <param name="port">0 takes a free one.</param>
    public ServerProcess(string folder, int port = 0, params string[] settings)
    {
        string? greeting;
        var tries = 3;
        do
        {
            m_Process = Process.Start(new ProcessStartInfo(
                "dotnet", [Program, "--data", folder, "--urls", $"https://127.0.0.1:{port}", .. settings]) { RedirectStandardOutput = true })!;
            // It says so when it is ready. A port that is free for the services may be taken for the rooms.
            greeting = m_Process.StandardOutput.ReadLine();
        }
        while (greeting == null && port == 0 && --tries > 0);

        if (greeting == null) throw new InvalidOperationException("The server ended at once");
        Address = new Uri(greeting[Greeting.Length..]);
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

    /// <summary>Ends it as its owner does in a terminal; false when it takes longer. Windows has no such word for a process.</summary>
    public bool Stop(TimeSpan patience)
    {
        if (OperatingSystem.IsWindows()) m_Process.Kill();
        else Process.Start("kill", ["-TERM", $"{m_Process.Id}"]).WaitForExit();
        return m_Process.WaitForExit(patience);
    }

    public void Dispose()
    {
        m_Process.Kill();
        m_Process.WaitForExit();
        m_Process.Dispose();
    }
}

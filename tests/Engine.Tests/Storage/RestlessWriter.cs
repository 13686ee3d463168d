using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Tests.Storage;

/// <summary>A second process that saves its settings continuously, until it is killed.</summary>
internal sealed class RestlessWriter : IDisposable
{
    private const string Variable = "RESTLESS_WRITER_FOLDER";

    private readonly Process m_Process;

    public RestlessWriter(string folder)
    {
        // If "dotnet" runs the tests, it needs their path again.
        m_Process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0]])
        {
            Environment = { [Variable] = folder },
            RedirectStandardOutput = true,
        })!;
        m_Process.StandardOutput.ReadLine();
    }

    /// <summary>Kills the process and returns the last number that it reported as saved.</summary>
    public int Kill()
    {
        m_Process.Kill();
        // The last line may have been cut short.
        var lines = m_Process.StandardOutput.ReadToEnd().Split('\n')[..^1];
        m_Process.WaitForExit();
        return lines.Length == 0 ? 0 : int.Parse(lines[^1], CultureInfo.InvariantCulture);
    }

    public void Dispose() => m_Process.Dispose();

    /// <summary>The test program acts as the writer when it is started with a folder to write to.</summary>
    [ModuleInitializer]
    internal static void Write()
    {
        if (Environment.GetEnvironmentVariable(Variable) is not { } folder) return;
        DataFolder.Open(folder);
        var filler = new string('x', 4000);
        for (var number = 1; ; number++)
        {
            Preferences.Set("first", $"{number}");
            Preferences.Set("filler", filler);
            Preferences.Set("last", $"{number}");
            Preferences.Flush();
            BackgroundFiles.Finish();
            Console.Out.WriteLine(number);
            Console.Out.Flush();
        }
    }
}

using Duneshift.Engine.Hosting;

namespace Duneshift.Engine;

/// <summary>The program's log, on the console.</summary>
public static class Log
{
    /// <summary>Errors since the program started; a clean run ends with none.</summary>
    public static int Errors { get; private set; }

    static Log() => HostReset.Register(() => ErrorLogged = null);

    /// <summary>Hears the text of every error, and where it came from, on the thread that logs it.</summary>
    public static event Action<string, string>? ErrorLogged;

    /// <summary>Also shows what is of use only to someone who looks for a fault.</summary>
    public static bool IsVerbose { get; set; }

    public static void Info(string message)
    {
        if (IsVerbose) Console.WriteLine(message);
    }

    public static void Warning(string message) => Console.Error.WriteLine($"warning: {message}");

    public static void Error(string message, Exception? fault = null)
    {
        Errors++;
        Console.Error.WriteLine(fault == null ? $"error: {message}" : $"error: {message}: {fault}");
        ErrorLogged?.Invoke(message, $"{fault}");
    }
}

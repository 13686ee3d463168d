using Duneshift.Engine.Hosting;

namespace Duneshift.Engine;

/// <summary>The program's log, on the console.</summary>
public static class Log
{
    /// <summary>The number of errors since the program started.</summary>
    public static int Errors { get; private set; }

    static Log() => HostReset.Register(() => (ErrorLogged, Logged) = (null, null));

    /// <summary>Raised on the logging thread for every error, with its text and its exception.</summary>
    public static event Action<string, string>? ErrorLogged;

    /// <summary>Raised on the logging thread for every message, whether or not the log is verbose.</summary>
    public static event Action<string>? Logged;

    /// <summary>Also logs messages that only help to find a fault.</summary>
    public static bool IsVerbose { get; set; }

    public static void Info(string message)
    {
        if (IsVerbose) Print(Console.Out, message);
        Logged?.Invoke(message);
    }

    public static void Warning(string message)
    {
        Print(Console.Error, $"warning: {message}");
        Logged?.Invoke(message);
    }

    public static void Error(string message, Exception? fault = null)
    {
        Errors++;
        Print(Console.Error, fault == null ? $"error: {message}" : $"error: {message}: {fault}");
        ErrorLogged?.Invoke(message, $"{fault}");
        Logged?.Invoke(message);
    }

    /// <summary>Writes a line for the player, if the terminal is still there: one that was closed must not end the game.</summary>
    public static void Print(TextWriter console, string line)
    {
        try
        {
            console.WriteLine(line);
        }
        catch (IOException)
        {
            // Nobody could read it.
        }
    }
}

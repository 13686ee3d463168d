namespace Duneshift.Engine;

/// <summary>The program's log: to the console, and to whoever listens.</summary>
public static class Log
{
    public enum Level
    {
        Info,
        Warning,
        Error,
    }

    public static event Action<Level, string>? Written;

    /// <summary>Errors since the program started; a clean run ends with none.</summary>
    public static int Errors { get; private set; }

    public static void Info(string message) => Write(Level.Info, message);

    public static void Warning(string message) => Write(Level.Warning, message);

    public static void Error(string message, Exception? fault = null)
    {
        Errors++;
        Write(Level.Error, fault == null ? message : $"{message}: {fault}");
    }

    private static void Write(Level level, string message)
    {
        (level == Level.Info ? Console.Out : Console.Error).WriteLine(
            level == Level.Info ? message : $"{level.ToString().ToLowerInvariant()}: {message}");
        Written?.Invoke(level, message);
    }
}

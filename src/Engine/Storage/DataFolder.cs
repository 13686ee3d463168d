using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>
/// Where everything that belongs to the player is kept. Until it is opened the game remembers nothing beyond its own
/// run, which is what tests want.
/// </summary>
public static class DataFolder
{
    /// <summary>Names a folder that takes the place of the usual one: for a second player, or for trying things out.</summary>
    public const string Variable = "DUNESHIFT_DATA";

    /// <summary>Bytes that a first evening takes.</summary>
    private const int LeastRoom = 1 << 20;

    static DataFolder() => HostReset.Register(() => (Path, IsUsual) = (null, false));

    /// <summary>The open folder, or nothing.</summary>
    public static string? Path { get; private set; }

    /// <summary>Whether it is the one folder that the system gives the player's games, and none of their choice.</summary>
    internal static bool IsUsual { get; private set; }

    /// <summary>Opens the given folder, else the one of <see cref="Variable"/>, else the system's usual place.</summary>
    public static string Open(string? path = null)
    {
        path ??= Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named ? named : null;
        IsUsual = path == null;
        path ??= System.IO.Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Duneshift");
        Path = System.IO.Path.GetFullPath(path);
        TryOut(Path);
        return Path;
    }

    /// <summary>The place of a file in the open folder, or nothing while none is open.</summary>
    public static string? File(string name) => Path == null ? null : System.IO.Path.Combine(Path, name);

    /// <summary>Better no game than one that forgets everything.</summary>
    private static void TryOut(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            var trial = System.IO.Path.Combine(folder, $"{Environment.ProcessId}.trial");
            try
            {
                System.IO.File.WriteAllBytes(trial, new byte[LeastRoom]);
            }
            finally
            {
                // On a full disk, what had room would stay and take the last of it.
                System.IO.File.Delete(trial);
            }
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new HostException($"The game can keep nothing in {folder} ({fault.Message}). {Variable} names another folder.");
        }
    }
}

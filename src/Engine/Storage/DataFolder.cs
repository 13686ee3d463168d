using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>
/// The folder with everything that the game stores for the player. Until it is opened nothing is stored, which suits tests.
/// </summary>
public static class DataFolder
{
    /// <summary>Environment variable with another folder, for a second player or for experiments.</summary>
    public const string Variable = "DUNESHIFT_DATA";

    /// <summary>Bytes. A first evening needs about this much.</summary>
    private const int LeastRoom = 1 << 20;

    static DataFolder() => HostReset.Register(() => (Path, IsUsual) = (null, false));

    /// <summary>The open folder, or null.</summary>
    public static string? Path { get; private set; }

    /// <summary>True for the system's usual folder, false for one that the player chose.</summary>
    internal static bool IsUsual { get; private set; }

    /// <summary>Opens the given folder, or that of <see cref="Variable"/>, or the system's usual one.</summary>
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

    /// <summary>The path of a file in the open folder, or null if none is open.</summary>
    public static string? File(string name) => Path == null ? null : System.IO.Path.Combine(Path, name);

    /// <summary>Fails at the start if nothing can be written: otherwise the player would lose everything at the end.</summary>
    private static void TryOut(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            // Whatever was written goes with it: a part must not take a full disk's last free space.
            using var trial = new FileStream(System.IO.Path.Combine(folder, $"{Environment.ProcessId}.trial"),
                FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
            trial.Write(new byte[LeastRoom]);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new HostException($"The game can keep nothing in {folder} ({fault.Message}). Set {Variable} to use another folder.");
        }
    }
}

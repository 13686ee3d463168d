namespace Duneshift.Contract;

/// <summary>The command with which players start the game from its folder.</summary>
internal static class PlayCommand
{
    /// <summary>For a friend, whatever system they have: PowerShell takes it, too. Only Windows' old prompt wants <see cref="Text"/>.</summary>
    public const string Anywhere = "./play";

    /// <summary>For this computer.</summary>
    public static string Text { get; } = OperatingSystem.IsWindows() ? @".\play" : Anywhere;

    /// <summary>
    /// Starts a friend's game with a link. It needs quotes, because a terminal would end the command at the first "&amp;". PowerShell
    /// drops them unless there is a blank between them.
    /// </summary>
    public static string Follow(string link) => $"{Anywhere} \"{link} \"";
}

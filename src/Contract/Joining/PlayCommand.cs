namespace Duneshift.Contract;

/// <summary>What a player types into a terminal, in the game's folder, to start the game.</summary>
internal static class PlayCommand
{
    public static string Text { get; } = OperatingSystem.IsWindows() ? @".\play" : "./play";

    /// <summary>
    /// Starts the game with a link. It needs quotes, because a terminal would end the command at the first "&amp;". One of Windows'
    /// terminals drops them unless there is a blank between them.
    /// </summary>
    public static string Follow(string link) => OperatingSystem.IsWindows() ? $"{Text} \"{link} \"" : $"{Text} \"{link}\"";
}

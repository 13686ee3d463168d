namespace Duneshift.Contract;

/// <summary>What a player types into a terminal to start the game, in its folder.</summary>
internal static class PlayCommand
{
    public static string Text { get; } = OperatingSystem.IsWindows() ? @".\play" : "./play";

    /// <summary>
    /// Follows a link. Without the quotes a terminal would end the command at the first "&amp;"; one of Windows' two keeps them only
    /// around a blank.
    /// </summary>
    public static string Follow(string link) => OperatingSystem.IsWindows() ? $"{Text} \"{link} \"" : $"{Text} \"{link}\"";
}

using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Core.Races;

/// <summary>The race that was chosen last: the menus describe it here before they load its scene.</summary>
public static class RaceContext
{
    static RaceContext()
    {
        Reset();
        HostReset.Register(Reset);
    }

    public static EnGameMode GameMode { get; set; }

    public static EnSinglePlayerMode SinglePlayerMode { get; set; }

    public static string MapName { get; set; } = "";

    public static Season Season { get; set; }

    public static DayStatus DayStatus { get; set; }

    private static void Reset() => (GameMode, SinglePlayerMode, MapName, Season, DayStatus) =
        (EnGameMode.Single, EnSinglePlayerMode.Endless, "Map1", Season.Summer, DayStatus.Day);
}

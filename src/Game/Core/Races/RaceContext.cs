using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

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

    /// <summary>Developer setting: an empty road and full throttle.</summary>
    public static bool SpeedTest { get; set; }

    /// <summary>Developer setting: maps put the built-in shaders on their materials.</summary>
    public static bool AssignShaders { get; set; }

    /// <summary>The car of the player in the race that is shown.</summary>
    public static SceneObject? Player { get; set; }

    private static void Reset()
    {
        (GameMode, SinglePlayerMode, MapName) = (EnGameMode.Single, EnSinglePlayerMode.Endless, "Map1");
        (Season, DayStatus) = (Season.Summer, DayStatus.Day);
        (SpeedTest, AssignShaders, Player) = (false, true, null);
    }
}

using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Races;

/// <summary>The race that was chosen last: the menus describe it here before they load its scene.</summary>
public static class RaceContext
{
    /// <summary>What the player chose in the garage, while another race has its place.</summary>
    private static RaceKind m_Chosen;

    private static string? m_LentCar;

    static RaceContext()
    {
        Reset();
        HostReset.Register(Reset);
    }

    /// <summary>The car in which the player races: the last one of their own, unless one is lent for this race.</summary>
    public static string CarName => m_LentCar ?? Registry.CurrentCar;

    public static string MapName { get; set; } = "";

    public static Season Season { get; set; }

    public static DayStatus DayStatus { get; set; }

    /// <summary>Developer setting: an empty road and full throttle.</summary>
    public static bool SpeedTest { get; set; }

    /// <summary>Developer setting: maps put the built-in shaders on their materials.</summary>
    public static bool AssignShaders { get; set; }

    /// <summary>The car of the player in the race that is shown.</summary>
    public static SceneObject? Player { get; set; }

    internal static RaceKind Kind { get; private set; }

    /// <summary>
    /// What is on offer among the modes stays chosen. The lesson, a test drive and a friend's race come in between, and only
    /// borrow its place until <see cref="GiveBack"/>.
    /// </summary>
    /// <param name="lentCar">One that isn't the player's.</param>
    internal static void Choose(RaceKind kind, string? lentCar = null)
    {
        (Kind, m_LentCar) = (kind, lentCar);
        if (kind is RaceKind.Endless or RaceKind.Challenge or RaceKind.Duel) m_Chosen = kind;
    }

    /// <summary>The race is over, or came to nothing: what the player had chosen before stands again.</summary>
    internal static void GiveBack() => Choose(m_Chosen);

    private static void Reset()
    {
        Choose(RaceKind.Endless);
        (MapName, Season, DayStatus) = ("Map1", Season.Summer, DayStatus.Day);
        (SpeedTest, AssignShaders, Player) = (false, true, null);
    }
}

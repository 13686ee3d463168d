using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Races;

/// <summary>The race that was chosen last. The menus set it before they load the race's scene.</summary>
public static class RaceContext
{
    /// <summary>The mode that the player chose in the garage, kept while another kind of race takes its place.</summary>
    private static RaceKind m_Chosen;

    private static string? m_LentCar;

    static RaceContext()
    {
        Reset();
        HostReset.Register(Reset);
    }

    /// <summary>The car in which the player races: their current one, unless one is lent for this race.</summary>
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
    /// Chooses the next race. The modes of the garage stay chosen; others, such as the tutorial, a test drive or a friend's race,
    /// apply only until <see cref="RestoreMode"/>.
    /// </summary>
    /// <param name="lentCar">The name of a car that the player doesn't own, for this race only.</param>
    internal static void Choose(RaceKind kind, string? lentCar = null)
    {
        (Kind, m_LentCar) = (kind, lentCar);
        if (kind is RaceKind.Endless or RaceKind.Challenge or RaceKind.Duel) m_Chosen = kind;
    }

    /// <summary>
    /// Restores the mode that the player chose in the garage, after a race of another kind has ended or couldn't begin.
    /// </summary>
    internal static void RestoreMode() => Choose(m_Chosen);

    private static void Reset()
    {
        Choose(RaceKind.Endless);
        (MapName, Season, DayStatus) = ("Map1", Season.Summer, DayStatus.Day);
        (SpeedTest, AssignShaders, Player) = (false, true, null);
    }
}

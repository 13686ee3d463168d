namespace Duneshift.Game.Progression;

public sealed partial class MissionManager
{
    /// <summary>The kinds of races that missions distinguish.</summary>
    public enum GameMode
    {
        /// <summary>Endless drives.</summary>
        Single,

        /// <summary>Races against another player.</summary>
        Multi,

        Challenge,

        Tutorial,
    }
}

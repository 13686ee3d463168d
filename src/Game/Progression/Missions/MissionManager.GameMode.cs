namespace Duneshift.Game.Progression;

public sealed partial class MissionManager
{
    /// <summary>The kinds of races that missions tell apart.</summary>
    public enum GameMode
    {
        /// <summary>Endless drives.</summary>
        Single,

        /// <summary>Against another player.</summary>
        Multi,

        Challenge,

        Tutorial,
    }
}

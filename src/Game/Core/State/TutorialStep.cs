namespace Duneshift.Game.Core.State;

/// <summary>How far the tour of the first run has come.</summary>
public enum TutorialStep
{
    Initial,
    LobbyMission,
    CarDealer,
    CarUpgrade,
    MultiRace,
    LevelUp,
    NicknameAsk,
    Completed,
}

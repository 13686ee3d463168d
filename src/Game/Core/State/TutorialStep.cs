namespace Duneshift.Game.Core.State;

/// <summary>Steps of the tour in the first run.</summary>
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

namespace Duneshift.Game.Menus;

/// <summary>The lessons of the first race, in their order.</summary>
public enum TutorialType
{
    Steering,
    Break,
    Throttle,
    Nitro,
    LobbyReturn,
}

namespace Duneshift.Game.Store;

/// <summary>How far the player is with choosing a power-up for the next race.</summary>
public enum PowerUpButtonState
{
    NeedBuy,
    WaitingConfirm,
    WaitingResponse,
    Selected,
    UnSelected,
}

namespace Duneshift.Game.Store;

/// <summary>The states of a power-up's button before a race.</summary>
public enum PowerUpButtonState
{
    NeedBuy,
    WaitingConfirm,
    WaitingResponse,
    Selected,
    UnSelected,
}

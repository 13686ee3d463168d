namespace Duneshift.Game.Garage;

public enum ScreenTransition
{
    /// <summary>The screen replaces the present one.</summary>
    Push,

    /// <summary>The screen opens over the present one, which stays.</summary>
    Modal,
}

namespace Duneshift.Game.Garage;

public enum ScreenTransition
{
    /// <summary>The screen takes the place of the present one.</summary>
    Push,

    /// <summary>The screen opens over the present one, which stays.</summary>
    Modal,
}

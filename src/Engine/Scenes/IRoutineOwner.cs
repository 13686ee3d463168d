namespace Duneshift.Engine.Scenes;

/// <summary>Whoever routines and timers belong to: a component, or an element of the interface.</summary>
public interface IRoutineOwner : IMortal
{
    /// <summary>False once the owner was switched off or destroyed; its routines then end.</summary>
    bool CanRunRoutines { get; }
}

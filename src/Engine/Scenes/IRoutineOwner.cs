namespace Duneshift.Engine.Scenes;

/// <summary>The owner of routines and timers: a component or an interface element.</summary>
public interface IRoutineOwner : IMortal
{
    /// <summary>False after the owner was deactivated or destroyed; its routines then end.</summary>
    bool CanRunRoutines { get; }
}

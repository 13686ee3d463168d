using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Helpers;

/// <summary>Switches its object off a second after it was switched on.</summary>
public sealed class AutoDeactivate : Component
{
    protected override void OnEnabled() => StartRoutine(Deactivate());

    private IEnumerator<Wait?> Deactivate()
    {
        yield return Wait.Seconds(1);
        Object.Active = false;
    }
}

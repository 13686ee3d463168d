using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Helpers;

/// <summary>Deactivates its object a second after it was activated.</summary>
public sealed class AutoDeactivate : Component
{
    protected override void OnEnabled() => StartRoutine(Deactivate());

    private IEnumerator<Wait?> Deactivate()
    {
        yield return Wait.Seconds(1);
        Object.Active = false;
    }
}

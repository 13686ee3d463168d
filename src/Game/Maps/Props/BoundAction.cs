using System.Reflection;
using Duneshift.Engine;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps.Props;

/// <summary>An action that is set up in a template: a method of a component, by name.</summary>
public sealed class BoundAction
{
    public SceneObject? Target { get; set; }

    public string Method { get; set; } = "";

    public void Run()
    {
        if (!Target.Exists()) return;
        foreach (var component in Target.Components)
        {
            if (component.GetType().GetMethod(Method, BindingFlags.Instance | BindingFlags.Public, []) is not { } method)
                continue;
            method.Invoke(component, null);
            return;
        }

        Log.Warning($"'{Target.Name}' has nothing that can {Method}.");
    }
}

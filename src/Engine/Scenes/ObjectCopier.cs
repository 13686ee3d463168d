/*
 * Clones a tree of objects in two passes. CopyTree builds all objects and still empty components
 * and maps each original to its twin; Copy then fills in the data and attaches the components. The
 * data must wait for the whole tree, because a component may refer to an object that is copied
 * after it.
 */
namespace Duneshift.Engine.Scenes;

internal static class ObjectCopier
{
    public static SceneObject Copy(SceneObject template, SceneObject? parent, string? name)
    {
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var components = new List<(Component Source, Component Copy, SceneObject Place)>();
        var copy = CopyTree(template, copies, components);
        if (name != null) copy.Name = name;

        // A target outside the template isn't in the map and is returned unchanged, so original
        // and copy share it.
        object Redirect(object target) => copies.GetValueOrDefault(target, target);
        foreach (var (source, target, _) in components)
            foreach (var member in ComponentData.Of(source.GetType()))
                member.Write(target, ComponentData.CopyValue(member.Read(source), Redirect));

        // Attach the components only after all data is copied, so that OnCreated sees a complete object.
        foreach (var (_, target, place) in components) place.Attach(target);
        if (parent != null) copy.SetParent(parent, keepWorldPlace: false);
        return copy;
    }

    private static SceneObject CopyTree(
        SceneObject template, Dictionary<object, object> copies, List<(Component, Component, SceneObject)> components)
    {
        var copy = new SceneObject(template.Name)
        {
            Layer = template.Layer,
            Active = template.Active,
            LocalPosition = template.LocalPosition,
            LocalRotation = template.LocalRotation,
            LocalScale = template.LocalScale,
        };
        copies[template] = copy;
        foreach (var component in template.Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            twin.Object = copy;
            copies[component] = twin;
            components.Add((component, twin, copy));
        }

        // Destroyed children can stay in the list until the frame ends, so they are left out here.
        foreach (var child in template.Children)
            if (child.Alive) CopyTree(child, copies, components).SetParent(copy, keepWorldPlace: false);
        return copy;
    }
}

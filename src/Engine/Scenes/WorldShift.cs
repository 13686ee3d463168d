namespace Duneshift.Engine.Scenes;

/// <summary>
/// Moves whole trees without a visible trace: every component can adjust stored positions in OnShifted. Endless roads need this
/// because positions lose precision far from the origin.
/// </summary>
public static class WorldShift
{
    public static void Apply(SceneObject? root, Vector3 offset)
    {
        if (root == null) return;
        var before = root.LocalPosition;
        root.Position += offset;
        Motion.Shift(root, root.LocalPosition - before);
        Tell(root, offset);
    }

    private static void Tell(SceneObject place, Vector3 offset)
    {
        foreach (var component in place.Components)
            Guard.Call("Moving along", (component, offset), static it => it.component.OnShifted(it.offset));
        foreach (var child in place.Children) Tell(child, offset);
    }
}

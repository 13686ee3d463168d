/*
 * Walks up the parent links, either to the topmost object or to spell out a path below a model,
 * leaving out the model's own name.
 */
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars;

internal static class ModelPaths
{
    public static SceneObject Root(this SceneObject place) => place.Parent == null ? place : place.Parent.Root();

    /// <summary>How component data of a model refers to one of its objects.</summary>
    public static string PathFrom(this SceneObject place, SceneObject model)
    {
        if (place == model) return "";
        var path = place.Name;
        // Running out of parents before meeting the model throws.
        for (var above = place.Parent; above != model; above = above.Parent)
            path = $"{(above ?? throw new ArgumentException($"{place} does not belong to {model}.")).Name}/{path}";
        return path;
    }
}

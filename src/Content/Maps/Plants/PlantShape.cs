using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Plants;

/// <summary>
/// Builds a plant from wood and from cards with leaves. Its vertex colors hold how much of the sky is visible, the tint between
/// the two leaf colors, how far wind moves it, and the kind of surface: 0 for a fixed card, 1 for wood, and between them the size
/// of a card that turns to the camera.
/// </summary>
internal sealed class PlantShape(int seed)
{
    /// <summary>Half the side of a turning card whose fourth color value is 1.</summary>
    public const float CardScale = 4;

    public Dice Dice { get; } = new(seed);

    public MeshBuilder Mesh { get; } = new();

    public void Wood(Vector3 from, Vector3 to, float fromRadius, float toRadius, int sides, float openness = 0.8f)
    {
        Mesh.Color = new Vector4(openness, 0, 0, 1);
        Mesh.Tube(from, to, fromRadius, toRadius, sides);
    }

    /// <summary>A card with leaves that always faces the camera. The normal sets from where it is lit.</summary>
    public void Clump(PlantCell cell, Vector3 middle, float halfSize, Vector3 normal, float openness, float tint,
        float sway = 0.6f)
    {
        var (min, max) = PlantPicture.Corners((int)cell);
        Mesh.Color = new Vector4(openness, tint, sway, halfSize / CardScale);
        var first = Mesh.Corner(middle, normal, new Vector2(min.X, max.Y));
        Mesh.Corner(middle, normal, min);
        Mesh.Corner(middle, normal, new Vector2(max.X, min.Y));
        Mesh.Corner(middle, normal, max);
        Mesh.Triangle(first, first + 1, first + 2);
        Mesh.Triangle(first, first + 2, first + 3);
    }

    /// <summary>A fixed card, given by the middles of its lower and its upper edge.</summary>
    public void Card(PlantCell cell, Vector3 foot, Vector3 tip, Vector3 halfWidth, Vector3 normal, float tint, Vector2 sway,
        Vector2 openness)
    {
        var (min, max) = PlantPicture.Corners((int)cell);
        Mesh.Color = new Vector4(openness.X, tint, sway.X, 0);
        var first = Mesh.Corner(foot - halfWidth, normal, new Vector2(min.X, max.Y));
        Mesh.Corner(foot + halfWidth, normal, max);
        Mesh.Color = new Vector4(openness.Y, tint, sway.Y, 0);
        Mesh.Corner(tip + halfWidth, normal, new Vector2(max.X, min.Y));
        Mesh.Corner(tip - halfWidth, normal, min);
        Mesh.Triangle(first, first + 3, first + 2);
        Mesh.Triangle(first, first + 2, first + 1);
    }
}

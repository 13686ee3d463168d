using Duneshift.Content.Maps.Ground;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps;

/// <summary>Places things on one stage while it is built, on the ground of its landscape.</summary>
internal sealed class Site(StageBuilder stage, Landscape land, int number)
{
    public StageBuilder Stage { get; } = stage;

    /// <summary>Counts from 0 to 5.</summary>
    public int Number { get; } = number;

    public Dice Dice { get; } = new(number * 7919 + 17);

    public float Height(float x, float z) => Terrain.Height(land, x, z, Number);

    /// <summary>Places a thing on the ground.</summary>
    public void Stand(Thing thing, float x, float z, float yaw = 0, float scale = 1) =>
        Stage.Place(thing, new Vector3(x, Height(x, z), z), yaw, scale, Dice.Range(0, 1));

    /// <summary>Plants a tree if there is room for it, with a random rotation and size.</summary>
    public void Plant(Thing tree, float x, float z, float smallest = 0.75f, float largest = 1.25f)
    {
        // Distant trees are flat cards across the road, so near ones may only be turned a little, or by half a turn.
        var yaw = Dice.Range(-22, 22) + (Dice.Chance(0.5f) ? 180 : 0);
        if (Stage.IsFree(x, z, 1.5f)) Stand(tree, x, z, yaw, Dice.Range(smallest, largest));
    }

    /// <summary>
    /// Adds a building that exists only once, and keeps its place free of other things. The material is that of its walls; shops have
    /// their own.
    /// </summary>
    public void Raise(MeshBuilder building, float x, float z, float yaw, float radius, string material = "Buildings")
    {
        Stage.Claim(x, z, radius);
        Stage.Build(material, "Shops", building, new Vector3(x, Height(x, z), z), yaw);
    }

    /// <summary>Places a thing at equal distances along one side or, for side 0, both.</summary>
    public void Row(Thing thing, int side, float x, float step, float from = -StageBuilder.Half, float to = StageBuilder.Half)
    {
        for (var z = from; z < to - 0.01f; z += step)
        {
            if (side >= 0) Stage.Place(thing, new Vector3(x, 0, z), 0, 1, Dice.Range(0, 1));
            // A stretch begins at its origin, so when it is turned round it must be moved by its length.
            if (side <= 0) Stage.Place(thing, new Vector3(-x, 0, z + step), 180, 1, Dice.Range(0, 1));
        }
    }

    /// <summary>Scatters things over the land on one side or both, fewer with the distance from the road.</summary>
    public void Scatter(ReadOnlySpan<Thing> things, int count, int side, float nearest, float reach, float gathering = 1.5f,
        float smallest = 0.6f, float largest = 1.2f)
    {
        for (var i = 0; i < count; i++)
        {
            var x = (side == 0 ? Dice.Side() : side) * (nearest + MathF.Pow(Dice.Range(0, 1), gathering) * reach);
            var z = Dice.Range(-StageBuilder.Half, StageBuilder.Half);
            if (Stage.IsFree(x, z)) Stand(Dice.Pick(things), x, z, Dice.Range(0, 360), Dice.Range(smallest, largest));
        }
    }

    /// <summary>Adds an object for something that moves by itself, with a unique name.</summary>
    public SceneObject Place(string name, Vector3 position, float yaw = 0) =>
        new($"{name}{Stage.Stage.Children.Count}", Stage.Stage) { LocalPosition = position, LocalEuler = new Vector3(0, yaw, 0) };
}

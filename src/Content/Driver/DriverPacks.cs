using Duneshift.Content.Building;
using Duneshift.Content.Driver.Icons;
using Duneshift.Content.Driver.Wardrobe;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver;

/// <summary>The driver, the gear that comes with the game, and the rest of it in a pack that arrives later.</summary>
internal sealed class DriverPacks : IPackSource
{
    /// <summary>So many of each kind are on the device from the start.</summary>
    private const int Shipped = 3;

    public IEnumerable<PackRecipe> Recipes =>
    [
        new("driver", pack =>
        {
            pack.AddModel("Arms", ArmsModel.Build());
            pack.AddModel("Character", CharacterModel.Build());
            pack.AddModel("Stage", StageModel.Build());
        }),
        new("gear", pack =>
        {
            AddGear(pack, id => id < Shipped);
            TierBadges.AddTo(pack);
        }),
        new("customizationpack", pack => AddGear(pack, id => id >= Shipped)),
    ];

    private static void AddGear(PackWriter pack, Predicate<int> isWanted)
    {
        Parallel.For(0, Helmets.Count, id => AddIfWanted(id, () => Helmets.Make(id), GearIcons.OfHelmet));
        Parallel.For(0, Suits.Count, id => AddIfWanted(id, () => Swatch(Suits.Make(id)), GearIcons.OfSuit));
        Parallel.For(0, GlovePairs.Count, id => AddIfWanted(id, () => Swatch(GlovePairs.Make(id)), GearIcons.OfGloves));

        void AddIfWanted(int id, Func<SceneObject> make, Func<SceneObject, Texture> photograph)
        {
            if (!isWanted(id)) return;
            var model = make();
            pack.AddModel(model.Name, model);
            pack.AddTexture(photograph(model));
        }
    }

    /// <summary>A piece of cloth that carries a material: figures take it from there.</summary>
    private static SceneObject Swatch(Material material)
    {
        var draft = new MeshDraft();
        draft.AddFlat(default, Vector3.UnitX, new Vector3(1, 1, 0), Vector3.UnitY, -Vector3.UnitZ, new Finish(material.Name, material));
        var swatch = new SceneObject(material.Name);
        draft.Place("Cloth", swatch);
        return swatch;
    }
}

using Duneshift.Content.Building;
using Duneshift.Content.Driver.Icons;
using Duneshift.Content.Driver.Wardrobe;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver;

/// <summary>
/// The packs with the driver and the gear that comes with the game, and one with the other gear, which is downloaded later.
/// </summary>
internal sealed class DriverPacks : IPackSource
{
    /// <summary>How many pieces of each kind come with the game.</summary>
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

    /// <summary>An object that only holds a material, from which figures take it.</summary>
    private static SceneObject Swatch(Material material)
    {
        var draft = new MeshDraft();
        draft.AddFlat(default, Vector3.UnitX, new Vector3(1, 1, 0), Vector3.UnitY, -Vector3.UnitZ, new Finish(material.Name, material));
        var swatch = new SceneObject(material.Name);
        draft.Place("Cloth", swatch);
        return swatch;
    }
}

/*
 * Supplies the recipe of the "dunes" pack, which joins the mesh from DuneField with a rough sand
 * material and stores them as one model. Listing the recipes builds no mesh; that waits for the
 * recipe's callback.
 */
using Duneshift.Content.Building;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Dunes;

/// <summary>The desert behind the title.</summary>
internal sealed class DunesPack : IPackSource
{
    public IEnumerable<PackRecipe> Recipes =>
    [
        new("dunes", pack =>
        {
            var dunes = new SceneObject("Dunes");
            dunes.Add<MeshRenderer>(renderer =>
            {
                renderer.Mesh = DuneField.Build();
                renderer.Materials = [new Material("Sand", "Standard").Set("Color", new Vector4(0.56f, 0.27f, 0.115f, 1)).Set("Roughness", 0.95f)];
            });
            pack.AddModel("Dunes", dunes);
        }),
    ];
}

/*
 * Builds the "effects" pack: first the sound and the picture that the effects refer to, then each
 * effect as a model under the name of its root object.
 */
using Duneshift.Content.Building;
using Duneshift.Content.Sounds.Impacts;
using Duneshift.Content.Sounds.Synthesis;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Effects;

/// <summary>The templates of all particle and light effects, in one pack.</summary>
internal sealed class EffectsPack : IPackSource
{
    public IEnumerable<PackRecipe> Recipes => [new("effects", Build)];

    private static void Build(PackWriter pack)
    {
        // The same instance goes into the pack and into the sparks' sound source.
        var scrape = Hits.Scrape().Bring(-19, -1.5).Finish("Scrape");
        pack.AddSound(scrape);
        pack.AddTexture(Puff.Picture);
        SceneObject[] effects =
        [
            WeatherEffects.Rain(), WeatherEffects.Snow(),
            CarEffects.Sparks(scrape), CarEffects.Impact(), CarEffects.Trail(), CarEffects.Nitro("Nitro", isSuper: false),
            CarEffects.Nitro("SuperNitro", isSuper: true),
            CarEffects.FarLight(), CarEffects.BackLight(), GarageEffects.Upgrade(),
        ];
        // Root names serve as model names, so they must differ from each other.
        foreach (var effect in effects) pack.AddModel(effect.Name, effect);
    }
}

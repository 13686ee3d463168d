using Duneshift.Content.Building;

namespace Duneshift.Content.Maps.Course;

/// <summary>Objects on the road of a challenge: gates, time pickups and obstacles.</summary>
internal sealed class CoursePack : IPackSource
{
    public IEnumerable<PackRecipe> Recipes =>
    [
        new("course", pack =>
        {
            pack.AddModel("FinishLine", Gates.Finish());
            pack.AddModel("CheckPoint", Gates.CheckPoint());
            pack.AddModel("TimePickup", Pickups.Time());
            pack.AddModel("Obstacle0", Obstacles.Barricade());
            pack.AddModel("Obstacle1", Obstacles.Drums());
            pack.AddModel("Obstacle2", Obstacles.Crates());
        }),
    ];
}

using Duneshift.Content.Building;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Traffic;

/// <summary>All kinds of vehicles in one model, a child for each type.</summary>
internal sealed class TrafficPack : IPackSource
{
    public IEnumerable<PackRecipe> Recipes =>
    [
        new("traffic/trafficdefault", pack =>
        {
            var shelves = new SceneObject[TrafficKinds.All.Count];
            Parallel.For(0, shelves.Length, i =>
            {
                shelves[i] = new SceneObject("Shelf");
                new TrafficModel(TrafficKinds.All[i]).Build(shelves[i], TrafficKinds.All.Take(i).Sum(kind => kind.Paints.Length));
            });

            var cars = new SceneObject("Cars");
            foreach (var shelf in shelves)
            foreach (var car in shelf.Children.ToArray())
                car.SetParent(cars);
            pack.AddModel("Cars", cars);
        }),
    ];
}

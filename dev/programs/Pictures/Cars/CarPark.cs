using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles;

namespace Duneshift.Pictures;

/// <summary>A large area with all cars, each in its original paint.</summary>
internal sealed class CarPark
{
    private const string Name = "car-park";

    /// <summary>The distance between cars, large enough that no car is in another's picture.</summary>
    private const float Gap = 40;

    private readonly Player m_Player;

    public CarPark(Player player)
    {
        m_Player = player;
        SceneLoader.Register(Name, scene =>
        {
            var ground = scene.Add("Ground");
            ground.Position = new Vector3(0, -0.1f, 0);
            ground.Add<MeshRenderer>(renderer =>
            {
                renderer.Mesh = Shapes.Box(2000, 0.1f, 400);
                renderer.Materials = [new Material("Ground", "Standard").Set("Color", new Vector4(0.11f, 0.105f, 0.1f, 1)).Set("Roughness", 0.9f)];
            });
        });
        SceneLoader.Load(Name);
        player.WaitUntil(() => Scene.Current.Name == Name);
    }

    public static Vector3 Place(int number) => new((number - 8) * Gap, 0, 0);

    /// <summary>Parks every car of the catalogue and returns them with their places.</summary>
    public IEnumerable<(GameCar Car, Vector3 Place)> Park()
    {
        var colors = CatalogueCars.All.Select(CatalogueCars.ToItem).ToDictionary(car => car.Id, car => car.Color);
        var number = 0;
        foreach (var entry in VehicleRepository.Instance.CarList)
        {
            VehicleRepository.Instance.DownloadVehicle(entry.CarName);
            m_Player.WaitUntil(() => HasArrived(entry));
            var car = VehicleRepository.Instance.CreateCar(entry.CarName)!;
            Scene.Current.Add(car.Object);
            if (ColorManager.Instance.GetColorInfo(colors[entry.CarName]) is { } paint) car.SetBodyColorInfo(paint);
            car.SetBodySkin(null);
            car.SetLicensePlate(entry.CarName.ToUpperInvariant());
            var place = Place(number++);
            car.Position = place;
            yield return (car, place);
        }
    }

    /// <summary>Waits in real time, which downloads need.</summary>
    private static bool HasArrived(CarRepoItem car)
    {
        if (car.Ready) return true;
        Thread.Sleep(5);
        return false;
    }
}

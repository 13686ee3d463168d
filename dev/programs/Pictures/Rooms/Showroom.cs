/*
 * Builds a scene around one model from a pack and offers a picture the means to fill and view it.
 * The constructor loads the scene and waits until it is current, so the other methods can rely on
 * Room, Eye and Scene.Current. Orbit works out a viewpoint and hands it to Look, which moves the
 * camera and lets a moment pass.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Pictures;

/// <summary>A room of the garage without menus, with cars in it.</summary>
internal sealed class Showroom
{
    private readonly Player m_Player;

    public Showroom(Player player, string pack, string model)
    {
        m_Player = player;
        SceneLoader.Register(model, scene =>
        {
            Room = scene.Add(PackLibrary.Load(pack)!.Model(model).Copy());
            Eye = scene.Add("Eye");
            Eye.Add<Camera>(camera => (camera.Near, camera.Far) = (0.1f, 60));
        });
        // The model's name is also the scene's name, which the wait below compares.
        SceneLoader.Load(model);
        player.WaitUntil(() => Scene.Current.Name == model);
    }

    public SceneObject Room { get; private set; } = null!;

    public SceneObject Eye { get; private set; } = null!;

    /// <summary>Parks a car in the paint in which it is sold.</summary>
    public GameCar Park(string name, SceneObject place)
    {
        VehicleRepository.Instance.DownloadVehicle(name);
        m_Player.WaitUntil(() =>
        {
            Thread.Sleep(5);
            return VehicleRepository.Instance.GetCarInfo(name) is { Ready: true };
        });
        var car = VehicleRepository.Instance.CreateCar(name)!;
        Scene.Current.Add(car.Object);
        // Without a colour entry the car keeps the paint it was created with.
        if (ColorManager.Instance.GetColorInfo(CatalogueCars.ToItem(CatalogueCars.Named(name)).Color) is { } paint) car.SetBodyColorInfo(paint);
        car.EnterGarageMode();
        car.SetGaragePhysicsActive(false);
        car.Object.SetPlace(place.Position, place.Rotation);
        return car;
    }

    public void AddDriver(SceneObject place)
    {
        var driver = ResourceManager.Instance.GameResources.CharacterPrefab!.Copy(name: "Driver");
        Scene.Current.Add(driver);
        driver.SetPlace(place.Position, place.Rotation);
        driver.Get<Character>()!.SuitUp();
    }

    /// <summary>Looks at a car from the side, like a player who walks around it.</summary>
    public void Orbit(SceneObject place, float around, float above = 30, float distance = 4.5f)
    {
        // Aims a little above the ground. With the defaults and no turn, the eye is 4.5 × sin 30°
        // = 2.25 higher than that point and 4.5 × cos 30° ≈ 3.9 away along the place's own z axis.
        var middle = place.Position + new Vector3(0, 0.45f, 0);
        var away = Vector3.Transform(
            new Vector3(0, MathF.Sin(above * MathF.PI / 180), MathF.Cos(above * MathF.PI / 180)), Maths.Euler(0, around, 0) * place.Rotation);
        Look(middle + away * distance, middle, 50);
    }

    public void Look(Vector3 from, Vector3 at, float fieldOfView)
    {
        Eye.Position = from;
        Eye.LookAt(at);
        Eye.Get<Camera>()!.FieldOfView = fieldOfView;
        m_Player.Wait(0.05f);
    }
}

using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.Race.Duels;

/// <summary>The start of a race of two as seen from outside: both drivers pose before their cars, and the camera flies from one to the other.</summary>
public sealed class StartGrid(RaceCameras cameras)
{
    private const float SecondsOnPlayer = 0.5f;
    private const float SecondsOfFlight = 3;
    private const float SecondsIntoCar = 0.5f;

    /// <summary>Metres from the driver's eyes at which the camera is inside the car.</summary>
    private const float Cabin = 1.3f;

    /// <summary>The rest of the flight, within the car.</summary>
    public const float SecondsToSeat = 0.15f;

    private readonly List<(Character Driver, GameCar Car)> m_Drivers = [];

    /// <summary>Lets a driver pose beside the nose of a car.</summary>
    /// <param name="other">Where the other car stands.</param>
    public Character? PlaceDriver(GameCar car, Vector3 other)
    {
        if (ResourceManager.Instance.GameResources.CharacterPrefab is not { } template) return null;
        var place = car.Object.Scene!.Add(template.Copy(name: "StartDriver"));
        place.Position = car.Position + new Vector3(car.RightOffset + 0.18f, 0.03f, car.FrontOffset - 0.3f);
        if (place.Get<Character>() is not { } driver) return null;
        m_Drivers.Add((driver, car));
        driver.Animate(car.Position.X < other.X ? Character.Animation.StartRaceLeft : Character.Animation.StartRaceRight);
        return driver;
    }

    /// <summary>What others wear is known to the services only.</summary>
    public static void Dress(Character driver, Profile? profile)
    {
        if (profile?.equippedExpressions is not { } worn) return;
        (driver.Helmet, driver.Suit, driver.Glove) = (worn.EquippedHelmet, worn.EquippedSuit, worn.EquippedGlove);
    }

    /// <summary>Moves both drivers into their cars.</summary>
    public void SeatDrivers()
    {
        foreach (var (driver, car) in m_Drivers) driver.Sit(car);
    }

    public bool IsCameraOutside =>
        cameras is { Main: { } main, Start: { } goal } && Vector3.Distance(main.Object.Position, goal.Object.Position) > Cabin;

    /// <summary>Flies to the driver's eyes. Their own camera only works once the cockpit is shown.</summary>
    public void FlyInto(GameCar car)
    {
        if (cameras.Start is not { } goal || car.VirtualCam is not { } eyes) return;
        goal.Object.SetPlace(eyes.Object.Position, eyes.Object.Rotation);
        cameras.Change(goal, SecondsIntoCar);
    }

    /// <param name="player">Where the player's car stands.</param>
    /// <param name="opponent">Where the opponent's will stand.</param>
    /// <param name="front">How far the player's car reaches ahead.</param>
    /// <param name="hasOpponent">Whether there is an opponent for the camera to show.</param>
    public IEnumerator<Wait?> Film(Vector3 player, Vector3 opponent, float front, Func<bool> hasOpponent)
    {
        if (cameras is not { Start: { } first, OpponentStart: { } second }) yield break;
        var middle = player with { X = (player.X + opponent.X) / 2 };
        Place(first.Object, player + new Vector3(0, 5.5f, front + 6), middle);
        var began = Clock.Real;
        while (!hasOpponent() || Clock.Real - began <= SecondsOnPlayer) yield return null;
        Place(second.Object, opponent + new Vector3(0, 1.7f, front + 5), middle + Vector3.UnitY);
        cameras.Change(second, SecondsOfFlight);
    }

    private static void Place(SceneObject eyes, Vector3 place, Vector3 target)
    {
        eyes.Position = place;
        eyes.LookAt(target);
    }
}

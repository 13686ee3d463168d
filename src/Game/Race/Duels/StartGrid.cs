using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.Race.Duels;

/// <summary>The start of a race of two as seen from outside: both drivers pose before their cars, and the camera flies from one to the other.</summary>
public sealed class StartGrid(RaceCameras cameras)
{
    private const float SecondsOnPlayer = 0.5f;
    private const float SecondsOfFlight = 3;

    private readonly List<SceneObject> m_Drivers = [];

    /// <summary>Lets a driver pose beside the nose of a car.</summary>
    /// <param name="car">Where the car stands.</param>
    /// <param name="right">How far it reaches to the right.</param>
    /// <param name="front">How far it reaches ahead.</param>
    /// <param name="other">Where the other car stands.</param>
    public Character? PlaceDriver(Scene scene, Vector3 car, float right, float front, Vector3 other)
    {
        if (ResourceManager.Instance.GameResources.CharacterPrefab is not { } template) return null;
        var driver = scene.Add(template.Copy(name: "StartDriver"));
        driver.Position = car + new Vector3(right + 0.18f, 0.03f, front - 0.3f);
        m_Drivers.Add(driver);
        var character = driver.Get<Character>();
        character?.Animate(car.X < other.X ? Character.Animation.StartRaceLeft : Character.Animation.StartRaceRight);
        return character;
    }

    /// <summary>What others wear is known to the services only.</summary>
    public static void Dress(Character driver, Profile? profile)
    {
        if (profile?.equippedExpressions is not { } worn) return;
        (driver.Helmet, driver.Suit, driver.Glove) = (worn.EquippedHelmet, worn.EquippedSuit, worn.EquippedGlove);
    }

    public void HideDrivers()
    {
        foreach (var driver in m_Drivers) driver.Active = false;
    }

    /// <param name="player">Where the player's car stands.</param>
    /// <param name="opponent">Where the opponent's will stand.</param>
    /// <param name="front">How far the player's car reaches ahead.</param>
    /// <param name="hasOpponent">Nobody looks at an empty place.</param>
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

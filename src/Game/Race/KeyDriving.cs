/*
 * Polls the keyboard in each frame and hands held keys to the player's car, while horn and pause
 * answer once per press.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>Drives the player's car with the keyboard.</summary>
[Order(-20)]
public sealed class KeyDriving : Component
{
    protected override void OnFrame()
    {
        // Without a car the method ends here, so Escape doesn't pause either.
        if (GameManager.Instance?.UserCar is not { } car) return;
        if (Input.IsDown(Key.Up)) car.TakeInputThrottle();
        if (Input.IsDown(Key.Down)) car.TakeInputBrake();
        if (Input.IsDown(Key.Left)) car.TakeInputLeft();
        if (Input.IsDown(Key.Right)) car.TakeInputRight();
        if (Input.IsDown(Key.Space)) car.TakeInputNitro();
        if (Input.WasPressed(Key.H)) car.Horn();
        if (Input.WasPressed(Key.Escape)) TogglePause();
    }

    private static void TogglePause()
    {
        if (GameManager.Instance is not { } race) return;
        // Any state other than Paused goes to PauseGame.
        if (race.RaceState == EnRaceState.Paused) race.ResumeGame();
        else race.PauseGame();
    }
}

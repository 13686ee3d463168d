using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Tests.Garage;

/// <summary>The real garage without a window, with simulated input.</summary>
internal sealed class TestGarage
{
    private readonly int m_ErrorsBefore = Log.Errors;

    /// <param name="cars">The player's cars, in the order of their positions.</param>
    public TestGarage(params string[] cars)
    {
        Host = new GameHost(seed: 1);
        while (Registry.GaragePositions.Garages.Count * GarageModel.PositionCount < cars.Length) Registry.GaragePositions.AddNewGarage();
        for (var i = 0; i < cars.Length; i++)
        {
            Registry.AddCar(cars[i]);
            Registry.GaragePositions.SetVehiclePosition(cars[i], i / GarageModel.PositionCount, i % GarageModel.PositionCount);
        }

        GarageScene.Register();
        SceneLoader.Load(GarageScene.Name);
        Host.Step(3);
    }

    public GameHost Host { get; }

    public GarageManager Garage => GarageManager.Instance!;

    public string? CurrentCar => Garage.CurrentCar?.Object.Name;

    public int Errors => Log.Errors - m_ErrorsBefore;

    public void Wait(float seconds) => Host.Step((int)(seconds * 60));

    /// <summary>Taps on the screen at a point of the room.</summary>
    public void Tap(Vector3 point)
    {
        var place = Garage.Cameras.Main.ToScreen(point);
        Assert.True(place is { } seen && seen.X > 0 && seen.X < Screen.Width && seen.Y > 0 && seen.Y < Screen.Height, $"{point} is out of view.");
        Drag(place.Value, Vector2.Zero);
    }

    public void Drag(Vector2 from, Vector2 way)
    {
        Send(InputKind.PointerDown, from);
        for (var i = 1; i <= 5; i++) Send(InputKind.PointerMove, from + way * i / 5);
        Send(InputKind.PointerUp, from + way);
    }

    public void Send(InputKind kind, Vector2 place, int pointer = 0)
    {
        Input.Send(new InputEvent(kind, Pointer: pointer, Position: place));
        Host.Step();
    }
}

/*
 * Loads the race scene once by day and once at night and keeps four views of a traffic car each
 * time. Follow brings about one event after another, and its local Take moves the camera along
 * with the car until the event's condition holds. Both use the same variable car, which may come
 * to mean another car on the way.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Pictures;

/// <summary>A traffic car that cruises, changes lanes, brakes and is hit; by day and at night.</summary>
public sealed class TrafficSignals : Picture
{
    public override int Width => 640;

    public override int Height => 360;

    public override int Columns => 4;

    public override void Play(Player player)
    {
        foreach (var time in (DayStatus[])[DayStatus.Day, DayStatus.Night]) Follow(player, time);
    }

    private static void Follow(Player player, DayStatus time)
    {
        Registry.Quality = Quality.High;
        GameManager.DayStatus = time;
        SceneLoader.Load(GameManager.RaceSceneName);
        player.Wait(0.1f);
        player.WaitUntil(() => GameManager.Instance?.RaceState == EnRaceState.Running);
        IngameUI.Instance!.Destroy();
        player.Wait(2);
        // A snapshot of the cars that run now. Any of them may stop later, which is why the search
        // for a lane asks for Running again.
        var traffic = Scene.Current.Roots.SelectMany(root => root.GetAllBelow<CarAI>()).Where(car => car.Running).ToArray();
        var car = traffic[0];
        var eye = Scene.Current.Add("Behind").Add<VirtualCamera>();
        GameManager.Instance!.ChangeCam(eye, 0);
        Take("cruise", () => true);

        // Beside a car that drives at the same speed, there may never be room.
        player.Step($"find room, {time}");
        // Each poll asks the cars in turn until one accepts a new lane. That car replaces the
        // first one, so the later steps and the camera follow it.
        player.WaitUntil(() => traffic.FirstOrDefault(other => other.Running && other.SelectTargetLaneIfSuitable(true)) is { } free
            && (car = free).Running);
        Take("change lanes", () => car.LeftSignalLight!.Active || car.RightSignalLight!.Active);

        var block = Scene.Current.Add("Block");
        block.Layer = GameManager.LayerObstacle;
        block.Position = car.Position + new Vector3(0, 0, 20);
        block.Add<BoxCollider>(box => box.Size = new Vector3(30, 4, 1));
        Take("brake", () => car.StopLights!.Active);

        car.Hit(horizontal: true);
        Take("be hit", () => car.LeftSignalLight!.Active && car.RightSignalLight!.Active);

        void Take(string step, Func<bool> hasCome)
        {
            player.Step($"{step}, {time}");
            // The condition also moves the camera, so it follows the car for as long as the wait
            // lasts.
            player.WaitUntil(() =>
            {
                eye.Object.Position = car.Position + new Vector3(1.5f, 1.6f, -7);
                eye.Object.LookAt(car.Position + new Vector3(0, 0.8f, 0));
                return hasCome();
            });
            player.Wait(0.02f);
            player.KeepView();
        }
    }
}

/*
 * Takes four views of one endless race, which Player joins into a single picture in the order they
 * are kept: top left, top right, bottom left, bottom right. A CarefulDriver drives throughout, and
 * each view waits for a state of the car or a short time. The steps build on each other, so the
 * speed comes first, then the lean, the nitro and the camera behind the car.
 */
using Duneshift.Driving;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Core;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Cameras;

namespace Duneshift.Pictures;

/// <summary>One drive through four eyes: at town speed, leaning into a lane change, under nitro, and from behind the car.</summary>
public sealed class Cameras : Picture
{
    public override void Play(Player player)
    {
        Registry.Quality = Quality.High;
        Registry.CurrentCar = "Courser";
        GameManager.SinglePlayerMode = EnSinglePlayerMode.Endless;
        SceneLoader.Load(GameManager.RaceSceneName);
        player.Wait(0.1f);
        player.Step("start");
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running, UserCar: not null });
        var race = GameManager.Instance!;
        var car = race.UserCar!;
        player.Step("drive");
        var driver = Scene.Current.Add("Driver").Add<CarefulDriver>();
        player.WaitUntil(() => car.ForwardSpeedKmh > 48);
        player.KeepView();

        // Leaning either way counts, hence the absolute value, but only above 100 km/h. Both must
        // hold in the same frame, so this wait gets 60 s instead of the usual 30.
        player.WaitUntil(() => car.ForwardSpeedKmh > 100 && MathF.Abs(car.VehicleControl!.Body!.Rotation.Z) > 0.02f, 60);
        player.KeepView();

        driver.UsesNitro = true;
        player.Wait(0.8f);
        player.KeepView();

        race.ChangeCam(BehindCar(car), 0);
        car.EnableOutsideComponents();
        player.Wait(1);
        player.KeepView();
    }

    private static VirtualCamera BehindCar(GameCar car)
    {
        var place = Scene.Current.Add("Behind");
        // Starts 6 units behind the car, close to the follower's distance of 6.5, so that little
        // is left to catch up in the second before the view is kept.
        place.Position = car.Position - new Vector3(0, 0, 6);
        place.Add<SmoothFollowCS>(eye => (eye.Target, eye.Distance, eye.Height) = (car.Object, 6.5f, 2.2f));
        return place.Add<VirtualCamera>();
    }
}

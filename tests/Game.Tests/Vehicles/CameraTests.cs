/*
 * Checks the driver's field of view at set speeds and under nitro, and where a chasing camera
 * settles behind the car.
 */
using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles.Cameras;

namespace Duneshift.Game.Tests.Vehicles;

public sealed class CameraTests
{
    [Fact]
    public void The_view_widens_with_speed_and_further_under_nitro()
    {
        var drive = new TestDrive("Courser");
        Assert.Equal(60, ViewAt(45), 0.1);
        // The wider tolerance allows for the rolling out in ViewAt, which changes the view at this
        // speed.
        Assert.Equal(75, ViewAt(75), 2.5);
        Assert.Equal(90, ViewAt(150), 0.1);
        // The run begins at about 150 km/h, the speed that the last call of ViewAt left behind, so
        // the calls above can't be reordered freely.
        var widest = 0f;
        drive.Drive(1.6f, car =>
        {
            car.TakeInputThrottle();
            car.TakeInputNitro();
            widest = MathF.Max(widest, car.VirtualCam!.FieldOfView);
        });
        // Gear changes interrupt the acceleration.
        Assert.InRange(widest, 101, 106.2);

        double ViewAt(float speedKmh)
        {
            drive.Drivetrain.ForceSpeedTo(0, 0, speedKmh);
            // The view takes a moment to follow, in which the car rolls out a little.
            drive.Drive(1.5f);
            return drive.Car.VirtualCam!.FieldOfView;
        }
    }

    [Fact]
    public void A_chasing_camera_stays_within_its_band_of_heights()
    {
        var drive = new TestDrive();
        var camera = Scene.Current.Add("Chase");
        camera.Position = new Vector3(5, 30, -50);
        camera.Add<CarCamera>(chase => (chase.Target, chase.Distance, chase.Height) = (drive.Car.Object, 6, 2));
        drive.Drive(3, car => car.TakeInputThrottle());
        // The camera starts 30 up and 50 back, and must end 6 behind the car and 1.34 above it,
        // below the height of 2 it was given.
        var way = camera.Position - drive.Car.Position;
        Assert.Equal(new Vector3(0, 1.34f, -6), new Vector3(MathF.Round(way.X, 2), MathF.Round(way.Y, 2), MathF.Round(way.Z, 1)));
    }
}

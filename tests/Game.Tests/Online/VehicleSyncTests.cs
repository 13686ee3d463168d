using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Tests.Race;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Tests.Online;

/// <summary>The 20 bytes of a car's state, which games of other versions must be able to read.</summary>
public sealed class VehicleSyncTests
{
    [Theory]
    [InlineData(5, -1, 0.3f, 0x0032F603)]
    [InlineData(350, 190, 12.75f, 0x009C807F)]
    public void Angles_fit_in_a_byte_each(float x, float y, float z, int code) => Assert.Equal(code, VehicleSync.EncodeBodyRotation(x, y, z));

    [Fact]
    public void An_opponent_sees_the_car_as_it_drives()
    {
        var race = new TestRace();
        race.Drive(3, car =>
        {
            car.TakeInputThrottle();
            car.Steer = -1;
        });
        var own = race.Car.Object.Add<VehicleSync>(sync => sync.LocalPlayer = true);
        var bytes = new byte[VehicleSync.SyncMessageSize];
        Assert.Equal(bytes.Length, own.FillBytes(ushort.MaxValue, bytes));

        var shown = Scene.Current.Add("Opponent").Add<VehicleSync>();
        shown.ReadFromBytes(bytes);
        Assert.Equal(race.Car.Position.Z, shown.ReceivedPosition.Z);
        Assert.Equal(race.Car.Position.X, shown.ReceivedPosition.X, 0.01f);
        Assert.Equal(race.Car.ForwardSpeedMs, shown.ReceivedSpeed.Z, 0.01f);
        Assert.Equal(ushort.MaxValue, shown.ReceivedFrameCount);
        Assert.Equal(race.Car.Steer * 5, shown.SteerAngle, 0.1f);

        // A packet that is too short, and an invalid position.
        shown.ReadFromBytes(bytes.AsSpan(0, 19));
        bytes[0] = 0x7F;
        bytes[1] = 0xC0;
        shown.ReadFromBytes(bytes);
        Assert.Equal(race.Car.Position.Z, shown.ReceivedPosition.Z);
    }

    [Fact]
    public void A_car_whose_first_state_has_just_arrived_stays_where_it_was_put()
    {
        var race = new TestRace();
        var own = race.Car.Object.Add<VehicleSync>(sync => sync.LocalPlayer = true);
        var bytes = new byte[VehicleSync.SyncMessageSize];
        // Not every frame has a physics step.
        for (var i = 0; i < 6; i++)
        {
            own.FillBytes(0, bytes);
            var shown = VehicleRepository.Instance.CreateRemoteVehicle(VehicleRepository.PlaceholderCar)!;
            Scene.Current.Add(shown.Object).Position = race.Car.Position;
            race.Host.Step(4);
            shown.ReadFromBytes(bytes);
            race.Host.Step();
            Assert.Equal(race.Car.Position.Z, shown.Object.Position.Z, 10f);
        }
    }
}

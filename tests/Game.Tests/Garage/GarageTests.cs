/*
 * Puts the player into a simulated garage and checks where the camera, cars, doors and rooms end
 * up. Each test builds its own TestGarage from the names of the cars the player owns, acts on it
 * by touch, keys or direct calls, and lets time pass before it reads what takes time to happen.
 * The results come from that garage and from static state such as IngarageUI.Instance and
 * Registry, so the TestGarage has to exist before these are used. Some checks come before the wait
 * on purpose, to tell a choice that counts at once from a movement that follows.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Tests.Catalogues;

namespace Duneshift.Game.Tests.Garage;

public sealed class GarageTests
{
    private static readonly Vector2 m_Middle = new(640, 360);

    [Fact]
    public void A_tap_on_another_car_glides_to_it()
    {
        var garage = new TestGarage("Prius", "Thornback", "Emberjack");
        Assert.Equal("Prius", garage.CurrentCar);
        Assert.Equal("1", garage.Garage.UserGarage!.GarageText!.Text);
        garage.Wait(1);
        // The slot is found by the name of its car, so the test doesn't depend on how the cars are
        // spread over the slots.
        var other = garage.Garage.UserGarageSlots.First(slot => slot.Car?.Object.Name == "Emberjack");
        garage.Tap(other.Position + new Vector3(0, 0.7f, 0));
        Assert.Equal("Emberjack", garage.CurrentCar);

        // Measured before any time passes: the other car is already the current one, but the
        // camera has yet to go there.
        var start = Away();
        garage.Wait(1);
        // After one second the camera must be on its way: at least 1 nearer than at the start, but
        // still beyond 4.6, where its resting range ends. From 9 away, for example, 4.6 to 8 would
        // pass. A jump straight to the car would fail here.
        Assert.InRange(Away(), 4.6f, start - 1);
        const float tallestCar = 2.2f;
        // The way leads over the cars, so halfway the camera must be higher than the tallest of
        // them.
        Assert.True(garage.Garage.Cameras.Main.Object.Position.Y > tallestCar);
        garage.Wait(1.2f);
        Assert.InRange(Away(), 3.8f, 4.6f);
        Assert.Equal(0, garage.Errors);

        // Measures to a point 0.5 above the tapped slot, not to the current car, so the distances
        // before and after the tap can be compared.
        float Away() => Vector3.Distance(garage.Garage.Cameras.Main.Object.Position, other.Position + new Vector3(0, 0.5f, 0));
    }

    [Fact]
    public void Who_goes_on_to_a_third_car_before_reaching_the_second_sees_no_jerk()
    {
        var garage = new TestGarage("Prius", "Thornback", "Emberjack");
        garage.Garage.GoToCarSlot(1);
        // One second is too short to arrive, as the glide in the test above shows, so the next
        // choice interrupts a movement.
        garage.Wait(1);
        var eye = garage.Garage.Cameras.Main.Object;
        var height = eye.Position.Y;
        garage.Garage.GoToCarSlot(2);
        // Two steps are a thirtieth of a second. A glide that began again from a resting place
        // would move the height by more than the 0.02 allowed here.
        garage.Host.Step(2);
        Assert.Equal(height, eye.Position.Y, 0.02f);
    }

    [Fact]
    public void Roads_come_to_the_garage_by_themselves_unless_the_player_stopped_them()
    {
        var garage = new TestGarage("Prius");
        var roads = MapRepository.Instance;
        // Nobody has asked for this road, so a progress that isn't null shows that opening the
        // garage began the download.
        Assert.NotNull(roads.GetMapInfo("Map4")!.Progress);
        roads.Cancel("Map4");
        // The end of the download is awaited before the scene is loaded again. Otherwise a
        // progress left over from the first download could be taken for a new one.
        Deliveries.WaitUntil(garage.Host, () => roads.GetMapInfo("Map4")!.Progress == null);
        SceneLoader.Load(GarageScene.Name);
        garage.Host.Step(3);
        Assert.Null(roads.GetMapInfo("Map4")!.Progress);

        // The player's stop outlives a reload of the scene because it is kept in this list. Once
        // the list is empty, the next load fetches the road again.
        Registry.StoppedAssets.Clear();
        SceneLoader.Load(GarageScene.Name);
        Deliveries.WaitUntil(garage.Host, () => roads.IsMapReady("Map4"));
    }

    [Fact]
    public void A_fast_device_gets_a_better_picture_though_the_room_is_only_turned_now_and_then()
    {
        var garage = new TestGarage("Prius");
        for (var turn = 0; turn < 6; turn++)
        {
            // Reports one second of pictures at 60 per second, then lets six seconds pass in the
            // garage. Six rounds make 360 pictures spread over 36 seconds, and these few must be
            // enough to raise the quality.
            for (var picture = 0; picture < 60; picture++) DrawRate.Count(1 / 60.0);
            garage.Wait(6);
        }

        Assert.Equal(Quality.Medium, Registry.GarageQuality);
    }

    [Fact]
    public void A_push_turns_the_camera_around_the_car_and_opens_no_door()
    {
        var garage = new TestGarage("Prius");
        garage.Wait(1);
        var before = Bearing();
        // A push of 160 pixels turns the camera by 90 degrees, which is 0.5625 degrees per pixel.
        // The push begins in the middle of the picture, and it must not count as a tap that opens
        // a door.
        garage.Drag(m_Middle, new Vector2(160, 0));
        garage.Wait(2);
        Assert.Equal(90, Engine.Maths.DeltaAngle(before, Bearing()), 1.0);
        Assert.False(garage.Garage.CurrentCar!.IsDoorsOpening);

        var height = garage.Garage.Cameras.Main.Object.Position.Y;
        garage.Drag(m_Middle, new Vector2(0, 100));
        garage.Wait(2);
        Assert.True(garage.Garage.Cameras.Main.Object.Position.Y > height + 0.5f);

        before = Bearing();
        // The key and the stick stay as they are until they are let go, so both are released
        // before the last wait. Otherwise the camera would still be turning when the bearing is
        // read.
        Input.Send(new InputEvent(InputKind.KeyDown, Key.A));
        garage.Wait(0.5f);
        Input.Send(new InputEvent(InputKind.KeyUp, Key.A));
        Input.SetAxis(PadAxis.RightX, 1);
        garage.Wait(1);
        Input.SetAxis(PadAxis.RightX, 0);
        garage.Wait(2);
        // The other direction would be twice as far.
        Assert.Equal(-55, Engine.Maths.DeltaAngle(before, Bearing()), 5.0);

        // The direction from the car to the camera on the ground, in degrees: 0 along Z and 90
        // along X. Atan2 stays between -180 and 180, so a quarter turn from 170 ends at -100. That
        // is why the tests compare bearings with DeltaAngle and not by subtraction.
        float Bearing()
        {
            var way = garage.Garage.Cameras.Main.Object.Position - garage.Garage.CurrentCar!.Position;
            return MathF.Atan2(way.X, way.Z) * Engine.Maths.ToDegrees;
        }
    }

    [Fact]
    public void Two_fingers_and_the_wheel_bring_the_car_nearer_and_away()
    {
        var garage = new TestGarage("Prius");
        garage.Wait(1);
        var far = Away();
        // Both fingers begin at the same point, so their distance grows from 0 to 40 pixels. That
        // brings the camera 0.875 nearer.
        garage.Send(InputKind.PointerDown, m_Middle, pointer: 1);
        garage.Send(InputKind.PointerDown, m_Middle, pointer: 2);
        garage.Send(InputKind.PointerMove, m_Middle + new Vector2(40, 0), pointer: 2);
        garage.Send(InputKind.PointerUp, m_Middle + new Vector2(40, 0), pointer: 2);
        garage.Send(InputKind.PointerUp, m_Middle, pointer: 1);
        garage.Wait(2);
        Assert.Equal(far - 0.875f, Away(), 0.1);

        // Puts the pointer back in the middle first, because the vector of the wheel event holds
        // the turn and not a place. The turn must then undo what the fingers did.
        garage.Send(InputKind.PointerMove, m_Middle);
        garage.Send(InputKind.Wheel, new Vector2(0, -9));
        garage.Wait(2);
        Assert.Equal(far, Away(), 0.1);

        float Away() => Vector3.Distance(garage.Garage.Cameras.Main.Object.Position, garage.Garage.CurrentCar!.Position + new Vector3(0, 0.5f, 0));
    }

    [Fact]
    public void Handles_open_the_doors_and_open_doors_let_the_player_in()
    {
        var garage = new TestGarage("Prius");
        garage.Wait(1);
        var car = garage.Garage.CurrentCar!;
        var ui = IngarageUI.Instance!;
        // Only one of the two doors shows its label, and which one depends on where the camera
        // stands. The same index picks the label and the handle.
        var nearer = ui.OpenCloseUIs[0].Shown ? 0 : 1;
        Assert.False(ui.OpenCloseUIs[1 - nearer].Shown);
        garage.Tap(car.DoorHandles[nearer].Position);
        garage.Wait(1.3f);
        Assert.True(car.IsDoorsOpen());
        Assert.True(ui.EnterUI.Shown);

        // Being inside counts at once, together with the screen. The camera reaches its place and
        // the doors close only during the two seconds that follow.
        garage.Tap(car.EnterInsideHandle!.Position);
        Assert.True(garage.Garage.IsInsideCar());
        Assert.Equal(GarageScreen.CarInterior, ui.GarageScreen);
        garage.Wait(2);
        Assert.False(car.IsDoorsOpen());
        Assert.True(Vector3.Distance(garage.Garage.Cameras.Main.Object.Position, car.GarageInsideView!.Position) < 0.01f);
        // The car has two models that take turns: the one for the race is shown from inside, the
        // one for the garage from outside.
        Assert.Equal((true, false), (car.InGameCar!.Active, car.InGarageCar!.Active));

        garage.Drag(m_Middle, new Vector2(600, 0));
        // The angle between the directions of view and car, without its sign. The long push must
        // stop at 20 degrees, the limit for looking aside.
        var ahead = Vector3.Dot(garage.Garage.Cameras.CarInsideCam.Object.Forward, car.Object.Forward);
        Assert.Equal(20, MathF.Acos(ahead) * Engine.Maths.ToDegrees, 0.5);

        ui.Screens.GoBack();
        Assert.False(garage.Garage.IsInsideCar());
        garage.Wait(1);
        Assert.Equal((false, true), (car.InGameCar.Active, car.InGarageCar.Active));
    }

    [Fact]
    public void Doors_that_still_move_do_what_their_labels_say()
    {
        var garage = new TestGarage("Prius");
        garage.Wait(1);
        var car = garage.Garage.CurrentCar!;
        var handle = car.DoorHandles[IngarageUI.Instance!.OpenCloseUIs[0].Shown ? 0 : 1];
        garage.Tap(handle.Position);
        // The second tap comes while the doors are still opening and must close them. Were it
        // ignored, they would be open at the check, since 1.3 seconds are enough to open them.
        garage.Wait(0.2f);
        garage.Tap(handle.Position);
        garage.Wait(1.2f);
        Assert.False(car.IsInviting || car.IsDoorsOpen());

        garage.Host.Press(Key.E);
        garage.Wait(0.2f);
        // With the key the second press means entering, even though the doors haven't finished
        // opening.
        garage.Host.Press(Key.E);
        Assert.Equal(GarageScreen.CarInterior, IngarageUI.Instance.GarageScreen);
        garage.Wait(2);
        Assert.False(car.IsDoorsOpen());
    }

    [Fact]
    public void No_car_is_left_behind_with_open_doors()
    {
        var garage = new TestGarage("Prius", "G6");
        garage.Wait(1);
        var car = garage.Garage.CurrentCar!;
        car.OpenDoors();
        // Leaves the car while its doors have only begun to move. The car is kept in a variable,
        // because CurrentCar is another one afterwards.
        garage.Wait(0.1f);
        garage.Garage.GoToCarSlot(1);
        garage.Wait(2);
        Assert.NotSame(car, garage.Garage.CurrentCar);
        Assert.False(car.IsDoorsOpen());
    }

    [Fact]
    public void The_dealer_shows_what_the_player_lacks_and_a_bought_car_gets_its_place()
    {
        var garage = new TestGarage("Prius", "Thornback");
        garage.Garage.GoToCar("Thornback");
        IngarageUI.Instance!.OnCarsPressed();
        garage.Wait(1);
        Assert.Null(garage.Garage.UserGarage);
        Assert.Equal(Inventory.Instance.GetNonOwnedVehicle(), garage.CurrentCar);

        garage.Garage.GoGarageOrDealerCreate("Emberjack");
        Assert.Equal("Emberjack", garage.CurrentCar);
        Registry.AddCar("Emberjack");
        Registry.AddCar("Noctule");
        // Adding cars to the Registry is silent; this call announces them. While the dealer is
        // open they get no place yet, which the next check shows.
        OnlineServicePF.TriggerInventoryUpdated();
        garage.Host.Step(3);
        Assert.False(Registry.GaragePositions.GetVehiclePosition("Emberjack", out _, out _));

        IngarageUI.Instance.OnBackPressed();
        garage.Wait(1);
        Assert.Equal("Emberjack", garage.CurrentCar);
        // Places are given on the way back from the dealer. The old cars keep theirs, and the new
        // ones follow in the order in which they were added.
        string[] expected = ["Prius", "Thornback", "Emberjack", "Noctule", ""];
        Assert.Equal(expected, Registry.GaragePositions.Garages[0].Positions);
        Assert.Equal(0, garage.Errors);
    }

    [Fact]
    public void A_car_that_comes_while_the_driver_is_being_dressed_is_seen_afterwards()
    {
        var garage = new TestGarage("Prius");
        IngarageUI.Instance!.ChangeScreen(GarageScreen.Customization, ScreenTransition.Push);
        garage.Wait(1);
        var dressing = garage.Garage.Cameras.Active;
        Registry.AddCar("Emberjack");
        OnlineServicePF.TriggerInventoryUpdated();
        garage.Wait(1);
        // The new car becomes the current one behind the scenes, while the camera stays with the
        // driver. Only going back hands the picture to the orbit camera.
        Assert.Equal(("Emberjack", dressing), (garage.CurrentCar, garage.Garage.Cameras.Active));

        IngarageUI.Instance.OnBackPressed();
        garage.Wait(1);
        Assert.Same(garage.Garage.Cameras.CarOrbitCam, garage.Garage.Cameras.Active);
    }

    [Fact]
    public void A_new_car_and_a_new_room_are_seen_at_once_wherever_the_camera_was()
    {
        // Five cars fill the first garage, so the sixth one gets a place in the second, at index
        // 1.
        var garage = new TestGarage("Prius", "Thornback", "Emberjack", "Noctule", "Stillwater");
        var cameras = garage.Garage.Cameras;
        garage.Garage.EnterInsideCar();
        garage.Wait(2);
        Registry.AddCar("Sunspear");
        OnlineServicePF.TriggerInventoryUpdated();
        garage.Host.Step(3);
        Assert.Equal(("Sunspear", 1), (garage.CurrentCar, garage.Garage.CurrentGarageIndex));
        // Three steps are too few for a glide. Equal positions show that the camera was set down
        // at the new car directly.
        Assert.Equal(cameras.CarOrbitCam.Object.Position, cameras.Main.Object.Position);

        garage.Garage.EnterInsideCar();
        garage.Wait(2);
        IngarageUI.Instance!.OnBackPressed();
        IngarageUI.Instance.OnCarsPressed();
        Assert.True(garage.Host.StepUntil(() => garage.Garage.CarDealer != null, 60));
        garage.Host.Step(3);
        Assert.Equal(cameras.CarOrbitCam.Object.Position, cameras.Main.Object.Position);
    }

    [Fact]
    public void A_car_of_another_garage_is_reached_through_the_door()
    {
        // Sunspear is the sixth car and stands in the second garage, so going there means a change
        // of rooms, which a later choice can still call off.
        var garage = new TestGarage("Prius", "Thornback", "Emberjack", "Noctule", "Stillwater", "Sunspear");
        garage.Garage.GoToCar("Sunspear");
        garage.Wait(0.2f);
        // The player changes the choice during the movement.
        garage.Garage.GoToCar("Emberjack");
        garage.Wait(1);
        Assert.Equal(("Emberjack", 0), (garage.CurrentCar, garage.Garage.CurrentGarageIndex));
        garage.Garage.GoToCar("Sunspear");
        garage.Wait(0.2f);
        garage.Garage.GoGarageOrDealerCreate("Emberjack");
        garage.Wait(1);
        Assert.Equal(("Emberjack", 0), (garage.CurrentCar, garage.Garage.CurrentGarageIndex));
        garage.Garage.CurrentCar!.OpenDoors();
        garage.Wait(1.2f);
        garage.Garage.GoToCar("Sunspear");
        garage.Wait(0.2f);
        // Asking again for the same car on the way must neither call off the change nor start it
        // anew.
        garage.Garage.GoToCar("Sunspear");
        // Opens the doors of the car that is being left.
        garage.Host.Press(Key.E);
        garage.Wait(1.5f);
        Assert.Equal(GarageScreen.Main, IngarageUI.Instance!.GarageScreen);
        // The garage at index 1 carries the number 2 on its wall, since the text counts from one.
        Assert.Equal(("Sunspear", 1, "2"), (garage.CurrentCar, garage.Garage.CurrentGarageIndex, garage.Garage.UserGarage!.GarageText!.Text));
        Assert.Single(garage.Garage.UserGarageSlots, slot => slot.Car != null);
    }

    [Fact]
    public void Rooms_that_are_opened_one_upon_the_other_leave_only_the_last()
    {
        var garage = new TestGarage("Prius");
        garage.Garage.OpenCarDealer();
        // No step lies between the two calls, so the second room is asked for before the first has
        // had time to appear.
        garage.Garage.OpenPlayerGarage();
        garage.Host.Step(3);
        Assert.Equal("playergarage", Assert.Single(Engine.Scenes.SceneLoader.AdditiveScenes).Name);
        Assert.Equal("Prius", garage.CurrentCar);
    }
}

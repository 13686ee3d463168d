/*
 * Follows the driver's hand between wheel and gear lever with the manual gearbox. The hand's
 * parent tells where it is, and the gear shows when a shift takes effect, so the tests look at
 * both after short drives.
 */
namespace Duneshift.Game.Tests.Vehicles;

public sealed class GearHandTests
{
    [Fact]
    public void A_manual_shift_waits_for_the_hand_and_the_next_one_does_not()
    {
        var drive = new TestDrive();
        var hand = drive.Car.GearHandTarget!;
        drive.Drivetrain.AutomaticTransmission = false;
        drive.Drivetrain.ForceSpeedTo(0, 0, 40);
        drive.Drive(1.5f, c => c.TakeInputThrottle());

        drive.Car.ShiftUp();
        drive.Drive(0.1f);
        // The gear changes between 0.1 and 0.3 seconds after the press, when the hand has reached
        // the lever.
        Assert.Equal(1, drive.Car.Gear);
        drive.Drive(0.2f);
        Assert.Equal(2, drive.Car.Gear);
        Assert.Equal("Lever", hand.Parent!.Name);

        drive.Drive(0.4f, c => c.TakeInputThrottle());
        drive.Car.ShiftUp();
        // The hand is still at the lever, so 0.06 seconds are enough now.
        drive.Drive(0.06f);
        Assert.Equal(3, drive.Car.Gear);

        drive.Drive(1.5f);
        Assert.Equal("Wheel", hand.Parent!.Name);
        Assert.Equal(Vector3.Zero, hand.LocalPosition);
    }

    [Fact]
    public void Every_press_shifts_a_gear_also_while_the_hand_is_on_its_way()
    {
        var drive = new TestDrive();
        // A shift that the automatic gearbox ignored isn't applied after switching to the manual one.
        drive.Car.ShiftUp();
        drive.Drive(0.1f);
        drive.Drivetrain.AutomaticTransmission = false;
        drive.Drive(0.5f);
        Assert.Equal(1, drive.Car.Gear);

        ShiftTwice(drive.Car.ShiftUp);
        Assert.Equal(3, drive.Car.Gear);
        drive.Drive(1.5f);
        ShiftTwice(drive.Car.ShiftDown);
        Assert.Equal(1, drive.Car.Gear);

        void ShiftTwice(Action shift)
        {
            shift();
            drive.Drive(0.1f);
            // The second press comes 0.1 seconds after the first, before that shift is done, and
            // must not be swallowed: gear 1 becomes 3.
            shift();
            drive.Drive(0.3f);
        }
    }
}

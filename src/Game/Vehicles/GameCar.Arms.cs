using Duneshift.Engine;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>What the driver's hands do to the car.</summary>
public sealed partial class GameCar
{
    /// <summary>No pair of hands holds a wheel quite still.</summary>
    private IEnumerator<Wait?> ShakeSteeringWheel()
    {
        while (true)
        {
            yield return Wait.Seconds(Chance.Range(0.15f, 0.77f));
            mSteerWheelOffset = Chance.Range(-0.5f, 0.5f);
        }
    }

    private void PassShiftRequests(VehicleControl drivetrain)
    {
        if (mShiftUpRequest) drivetrain.RequestShiftUp();
        else if (mShiftDownRequest) drivetrain.RequestShiftDown();
        mShiftUpRequest = mShiftDownRequest = false;
    }
}

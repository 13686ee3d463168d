namespace Duneshift.Game.Vehicles;

/// <summary>The driver's input. Commands apply for one frame; the steering value stays.</summary>
public sealed partial class GameCar
{
    private float mSteer;
    private bool mCommandThrottle;
    private bool mCommandLeft;
    private bool mCommandRight;
    private bool mCommandBrake;
    private bool mCommandNitro;
    private bool mCommandStop;
    private float mManualBrake;

    /// <summary>Requested gear changes that the hand hasn't made yet, up or down.</summary>
    private int m_ShiftsRequested;

    /// <summary>-1 for full left to 1 for full right.</summary>
    public float Steer
    {
        get => mSteer;
        set => mSteer = value;
    }

    /// <summary>While set, the car brakes fully.</summary>
    public bool StopCar { get; set; }

    public bool IsCommandLeft { get; private set; }

    public bool IsCommandRight { get; private set; }

    public bool IsCommandBack { get; private set; }

    public bool IsCommandStop { get; private set; }

    public bool IsCommandNitro { get; private set; }

    public void TakeInputThrottle() => mCommandThrottle = true;

    public void TakeInputBrake() => mCommandBrake = true;

    public void TakeInputLeft() => mCommandLeft = true;

    public void TakeInputRight() => mCommandRight = true;

    public void TakeInputNitro() => mCommandNitro = true;

    /// <summary>Stops the car.</summary>
    public void TakeInputStop() => mCommandStop = true;

    /// <summary>Sets the position of an analog brake pedal.</summary>
    public void Brake(float value) => mManualBrake = value;

    /// <summary>Requests a gear change, which follows when the hand reaches the lever.</summary>
    public void ShiftUp()
    {
        if (mVehicleControl != null && Gear + m_ShiftsRequested < mVehicleControl.GearRatios.Count) m_ShiftsRequested++;
    }

    public void ShiftDown()
    {
        if (Gear + m_ShiftsRequested > 1) m_ShiftsRequested--;
    }
}

using System.Buffers.Binary;
using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Remote;

/// <summary>
/// The state of a car as sent between two players, ten times a second in 20 bytes. On a local car this writes the state; on the
/// opponent's, it keeps the last received one.
/// </summary>
public sealed class VehicleSync : Component
{
    public const int SyncMessageSize = 20;

    /// <summary>The speed of the turn to the last received rotation: this fraction per second.</summary>
    private const float FractionsPerSecond = 3;

    private const float SteeringDegrees = 5;

    /// <summary>In metres. No road is longer, so positions beyond this are forged.</summary>
    private const float FarthestZ = 100_000;

    private GameCar? mCar;
    private VehicleControl? mVehicleControl;

    /// <summary>The finish scene moves the car elsewhere, so others keep getting the position at which the race ended.</summary>
    private Vector3 m_LastDriven;

    private int mReceivedStates;
    private float mReceivedSteerAngle;

    /// <summary>What a car does besides driving; one bit each.</summary>
    [Flags]
    public enum EnStates
    {
        None = 0,
        LightsLowBeam = 1,
        StopLights = 2,
        LightsHighBeam = 4,
        Horn = 8,
        Nitro = 16,
    }

    /// <summary>True for a car that is simulated here, the player's or a bot's.</summary>
    public bool LocalPlayer { get; set; }

    /// <summary>How far the opponent's car has turned towards <see cref="ReceivedRotation"/>; it grows beyond 1.</summary>
    [NotTemplateData]
    public float Fraction { get; set; }

    /// <summary>False until the first state has arrived.</summary>
    public bool HasReceived { get; private set; }

    public Quaternion ReceivedRotation { get; private set; } = Quaternion.Identity;

    /// <summary>On the road's plane.</summary>
    public Vector3 ReceivedPosition { get; private set; }

    /// <summary>The sender's count of physics steps in this race; it wraps around after 65,535.</summary>
    public ushort ReceivedFrameCount { get; private set; }

    /// <summary>Sideways and forward, in m/s.</summary>
    public Vector3 ReceivedSpeed { get; private set; }

    public Vector3 PreviousReceivedSpeed { get; private set; }

    private static bool RaceIsOver => IRace.Current is { IsOver: true };

    public EnStates States => LocalPlayer ? OwnStates() : (EnStates)mReceivedStates;

    public float SteerAngle => LocalPlayer ? (mCar?.Steer ?? 0) * SteeringDegrees : mReceivedSteerAngle;

    public static int EncodeBodyRotation(float x, float y, float z) => (Encode(x) << 16) | (Encode(y) << 8) | Encode(z);

    public static (float X, float Y, float Z) DecodeBodyRotation(int rotation) =>
        (Decode(rotation >> 16), Decode(rotation >> 8), Decode(rotation));

    public static short EncodeSteer(float steer) => Encode(steer);

    public static float DecodeSteer(int steer) => Decode(steer);

    public bool IsStateActive(EnStates state) => (States & state) == state;

    /// <summary>Writes this car's state and returns its length.</summary>
    public int FillBytes(ushort frameCount, Span<byte> bytes)
    {
        var position = RaceIsOver ? m_LastDriven : Object.LocalPosition;
        var body = (mVehicleControl?.Body.OrNone() ?? Object).LocalEuler;
        BinaryPrimitives.WriteSingleBigEndian(bytes, position.Z);
        BinaryPrimitives.WriteInt32BigEndian(bytes[4..], EncodeBodyRotation(body.X, body.Y, body.Z));
        BinaryPrimitives.WriteInt16BigEndian(bytes[8..], Hundredths(mVehicleControl?.SpeedMs ?? 0));
        BinaryPrimitives.WriteInt16BigEndian(bytes[10..], Hundredths(position.X));
        BinaryPrimitives.WriteInt16BigEndian(bytes[12..], Hundredths(mVehicleControl?.SideSpeedMs ?? 0));
        BinaryPrimitives.WriteInt16BigEndian(bytes[14..], (short)States);
        BinaryPrimitives.WriteInt16BigEndian(bytes[16..], EncodeSteer(SteerAngle));
        BinaryPrimitives.WriteUInt16BigEndian(bytes[18..], frameCount);
        return SyncMessageSize;
    }

    /// <summary>Reads a state. Ignores it completely if it is damaged.</summary>
    public void ReadFromBytes(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < SyncMessageSize) return;
        var z = BinaryPrimitives.ReadSingleBigEndian(bytes);
        if (!(MathF.Abs(z) < FarthestZ)) return;

        HasReceived = true;
        PreviousReceivedSpeed = ReceivedSpeed;
        ReceivedPosition = new Vector3(BinaryPrimitives.ReadInt16BigEndian(bytes[10..]) / 100f, 0, z);
        var (pitch, yaw, roll) = DecodeBodyRotation(BinaryPrimitives.ReadInt32BigEndian(bytes[4..]));
        ReceivedRotation = Maths.Euler(new Vector3(pitch, yaw, roll));
        ReceivedFrameCount = BinaryPrimitives.ReadUInt16BigEndian(bytes[18..]);
        ReceivedSpeed = new Vector3(
            BinaryPrimitives.ReadInt16BigEndian(bytes[12..]) / 100f, 0, BinaryPrimitives.ReadInt16BigEndian(bytes[8..]) / 100f);
        mReceivedStates = BinaryPrimitives.ReadInt16BigEndian(bytes[14..]);
        mReceivedSteerAngle = DecodeSteer(BinaryPrimitives.ReadInt16BigEndian(bytes[16..]));
    }

    /// <summary>Stops the car where it ran into something, until its own game sends another state.</summary>
    public void StopAt(Vector3 place, ushort frameCount) =>
        (ReceivedPosition, ReceivedFrameCount, ReceivedSpeed) = (place, frameCount, ReceivedSpeed with { Z = 0 });

    protected override void OnCreated() => (mCar, mVehicleControl) = (Get<GameCar>(), Get<VehicleControl>());

    /// <summary>Use the car's initial position until the first state arrives.</summary>
    protected override void OnStarted()
    {
        if (!HasReceived) (ReceivedPosition, ReceivedRotation) = (Object.Position, Object.LocalRotation);
    }

    protected override void OnFrame()
    {
        if (!LocalPlayer) Fraction += Clock.Delta * FractionsPerSecond;
        else if (!RaceIsOver) m_LastDriven = Object.LocalPosition;
    }

    /// <summary>Tenths of a degree in one signed byte.</summary>
    private static byte Encode(float degrees)
    {
        var angle = degrees % 360;
        if (angle > 180) angle -= 360;
        return (byte)(sbyte)(Math.Clamp(angle, -12.8f, 12.7f) * 10);
    }

    private static float Decode(int code) => (sbyte)code / 10f;

    private static short Hundredths(float value) => unchecked((short)(int)(value * 100));

    private EnStates OwnStates()
    {
        var states = EnStates.None;
        if (mCar == null) return states;
        if (mCar.BrakeInput > 0) states |= EnStates.StopLights;
        if (mCar.IsHorn) states |= EnStates.Horn;
        if (mVehicleControl is { IsNitroInUse: true }) states |= EnStates.Nitro;
        return states;
    }
}

using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles;

namespace Duneshift.Pictures;

/// <summary>
/// Keeps a bot's car at a fixed distance ahead of the player's, in the next lane. Runs just before the drivetrain, so that it
/// overrides the bot.
/// </summary>
[Order(16)]
public sealed class Pilot : Component
{
    private const float LaneWidth = 3;
    private const float SideStep = 0.06f;

    private float m_Side;

    /// <summary>The distance in metres.</summary>
    public float Gap { get; set; }

    public bool Brakes { get; set; }

    public bool BurnsNitro { get; set; }

    protected override void OnPhysicsStep()
    {
        if (Get<VehicleControl>() is not { } bot || GameManager.Instance?.UserCar is not { } car) return;
        var lane = car.Position.X > LaneWidth ? car.Position.X - LaneWidth : car.Position.X + LaneWidth;
        m_Side += Math.Clamp(lane - m_Side, -SideStep, SideStep);
        bot.Position = new Vector3(m_Side, 0, car.Position.Z + Gap);
        // While it is forced to a speed, a car neither brakes nor burns nitro.
        if (MathF.Abs(bot.SpeedMs - car.ForwardSpeedMs) > 2) bot.ForceSpeedTo(m_Side, bot.Position.Z, car.ForwardSpeedKmh);
        if (BurnsNitro) bot.StepUpNitro();
        (bot.SteerInput, bot.ThrottleInput, bot.BrakeInput, bot.NitroInput) = (0, Brakes ? 0 : 1, Brakes ? 1 : 0, BurnsNitro ? 1 : 0);
    }
}

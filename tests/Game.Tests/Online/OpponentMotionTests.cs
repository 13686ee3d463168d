using System.Buffers.Binary;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Tests.Online;

/// <summary>How the opponent's car looks from ten states a second, of which some come late.</summary>
public sealed class OpponentMotionTests
{
    private const int StepsBetweenStates = 5;
    private const int StepsOfStall = 50;

    /// <summary>A body's drag shortens the way of a car that keeps its speed.</summary>
    private const float DrivenShare = 0.98f;

    /// <summary>In metres.</summary>
    private const float Invisible = 0.01f;

    private readonly GameHost m_Host = new(seed: 1);
    private readonly OpponentMotion m_Motion = new();
    private readonly VehicleSync m_State = Scene.Current.Add("Opponent").Add<VehicleSync>();
    private float m_Place;
    private float m_Speed;
    private float m_Shown;
    private ushort m_Step;

    [Theory]
    [InlineData(-3)]
    [InlineData(-8)]
    [InlineData(-20)]
    public void A_car_that_braked_while_the_line_stood_still_never_rolls_back_and_is_soon_where_it_belongs(float acceleration)
    {
        Drive(400, acceleration: 5);
        Drive(StepsOfStall, acceleration, isHeard: false);
        Drive(100, acceleration: 0);
        Assert.InRange(m_Shown - m_Place, -2, 0.5f);
    }

    [Fact]
    public void A_car_at_an_even_speed_does_not_tremble()
    {
        Drive(400, acceleration: 8);
        Drive(200, acceleration: 0);
        for (var i = 0; i < 50; i++)
        {
            var before = m_Shown;
            Drive(1, acceleration: 0, isHeard: i % StepsBetweenStates == 0);
            Assert.Equal(m_Speed * DrivenShare * Clock.StepLength, m_Shown - before, Invisible);
        }
    }

    private void Drive(int steps, float acceleration, bool isHeard = true)
    {
        for (var i = 0; i < steps; i++)
        {
            m_Step++;
            m_Speed = MathF.Max(0, m_Speed + acceleration * Clock.StepLength);
            m_Place += m_Speed * DrivenShare * Clock.StepLength;
            if (isHeard && i % StepsBetweenStates == 0) Hear();
            m_Host.Step();
            m_Motion.Step(m_State, m_Step, EnRaceState.Running, offset: 0);
            var shown = m_Motion.Show()!.Value.Z;
            Assert.True(shown > m_Shown - Invisible, $"It rolled back by {m_Shown - shown} m.");
            m_Shown = shown;
        }
    }

    private void Hear()
    {
        Span<byte> bytes = stackalloc byte[VehicleSync.SyncMessageSize];
        BinaryPrimitives.WriteSingleBigEndian(bytes, m_Place);
        BinaryPrimitives.WriteInt16BigEndian(bytes[8..], (short)(m_Speed * 100));
        BinaryPrimitives.WriteUInt16BigEndian(bytes[18..], m_Step);
        m_State.ReadFromBytes(bytes);
    }
}

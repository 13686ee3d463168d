/*
 * Watches the driver's hand frame by frame while nitro, horn and throttle are used in a running
 * race. The constructor brings the race to cruising speed and notes where the hand is. From then
 * on the tests drive through Watch, which fails as soon as the hand moves too far between two
 * frames and passes its place on to the next check.
 */
using Duneshift.Engine.Animation;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Tests.Race;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Tests.Vehicles;

/// <summary>The driver's right hand, which presses the nitro button.</summary>
public sealed class HandsTests
{
    /// <summary>The greatest plausible movement of the hand within a frame, in metres.</summary>
    private const float FarthestInFrame = 0.06f;

    private readonly TestRace m_Race = new();
    private readonly SceneObject m_Hand;
    private Vector3 m_LastPlace;

    public HandsTests()
    {
        m_Race.Host.Step(60);
        m_Race.Race.ResumeGame();
        m_Race.Cruise(120);
        m_Hand = Hands.Object.FindDeep("HandRight")!;
        m_LastPlace = Place;
    }

    private Game.Vehicles.Driver.Hands Hands => m_Race.Car.Hands!;

    /// <summary>
    /// The animation's state together with whether the nitro object is shown, so that one assert
    /// covers both.
    /// </summary>
    private (string, bool) Button => (Hands.Get<Animator>()!.State, Hands.nitro!.Active);

    /// <summary>
    /// Measured in the space of the hands' object. In world space, the car's own motion would
    /// exceed the limit.
    /// </summary>
    private Vector3 Place => Hands.Object.ToLocalPoint(m_Hand.Position);

    [Fact]
    public void It_stays_on_the_button_while_the_horn_sounds()
    {
        Watch(1, Burn);
        Assert.Equal(("NitroLoop", true), Button);
        m_Race.Car.Horn();
        Watch(0.5f, Burn);
        Assert.Equal(("NitroLoop", true), Button);
    }

    [Fact]
    public void Two_quick_presses_of_the_horn_are_told_to_the_opponent_as_two()
    {
        var (told, was) = (0, false);
        for (var press = 0; press < 2; press++)
        {
            m_Race.Car.Horn();
            Watch(0.5f, car =>
            {
                // Counts the changes from silent to sounding. If the first horn lasted into the
                // second press, there would be a single change and the count would be 1.
                if (car.IsHorn && !was) told++;
                was = car.IsHorn;
            });
        }

        Assert.Equal(2, told);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.7f)]
    [InlineData(1.5f)]
    public void It_comes_back_to_the_button_without_a_jump(float pause)
    {
        // The pauses let the hand be called back at different moments of its way, from just after
        // the release to long after it.
        Watch(0.2f, Burn);
        Watch(pause, car => car.TakeInputThrottle());
        Watch(1.2f, Burn);
        Assert.Equal(("NitroLoop", true), Button);
    }

    private static void Burn(GameCar car)
    {
        car.TakeInputThrottle();
        car.TakeInputNitro();
        car.VehicleControl!.StepUpNitro();
    }

    private void Watch(float seconds, Action<GameCar> commands)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            // One frame at a time, so that a jump can't hide between two checks. A limit of 0.06 m
            // in a frame is 3.6 m/s.
            m_Race.Drive(1 / 60f, commands);
            Assert.InRange(Vector3.Distance(Place, m_LastPlace), 0, FarthestInFrame);
            m_LastPlace = Place;
        }
    }
}

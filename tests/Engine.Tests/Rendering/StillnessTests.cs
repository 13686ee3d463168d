/*
 * Checks what counts as movement for Stillness, which compares the scene from one Look() to the
 * next and counts the pictures since something last changed. The tests bring a scene of simple
 * boxes to rest with LookUntilStill(), move or alter something, look again and read Pictures,
 * Stirring and HasGestures. What moves too little to disturb the rest is gathered as stirring
 * until TakeStirring() fetches it.
 */
using Duneshift.Engine.Animation;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Rendering;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Rendering;

public sealed class StillnessTests
{
    private readonly GameHost m_Host = new(seed: 1);
    private readonly Stillness m_Still = new();
    private readonly Material m_Paint = new("Paint", "Standard");

    [Fact]
    public void A_scene_rests_until_something_moves_or_changes_its_looks()
    {
        var eye = Scene.Current.Add("Eye");
        eye.Add<Camera>();
        var car = AddBox();
        m_Host.Step();
        LookUntilStill();

        // The physics always moves a parked car a little.
        for (var i = 0; i < 20; i++)
        {
            // Swings between 0 and 0.00005, so the shifts do not add up. They are too small even
            // to count as stirring.
            car.Position = new Vector3(i % 2 * 5e-5f, 0, 0);
            Look();
        }

        Assert.True(m_Still.Pictures >= 20);
        Assert.True(m_Still.Stirring.IsEmpty);

        Action[] changes =
        [
            () => eye.Position += new Vector3(0, 0, 0.01f),
            () => car.Position += new Vector3(0.1f, 0, 0),
            () => m_Paint.Set("Color", new Vector4(1, 0, 0, 1)),
            () => AddBox(),
            () => car.Active = false,
        ];
        // Each change must reset the count by itself, so the scene is brought back to rest before
        // the next one. The changes stay in force: the car is already moved and repainted when it
        // is switched off.
        foreach (var change in changes)
        {
            change();
            m_Host.Step();
            Look();
            Assert.Equal(0, m_Still.Pictures);
            LookUntilStill();
        }
    }

    [Fact]
    public void Whoever_only_breathes_leaves_the_scene_at_rest()
    {
        var chest = AddBox();
        m_Host.Step();
        LookUntilStill();
        for (var i = 0; i < 10; i++)
        {
            // Ten such moves add up to 0.004. The scene still counts as resting, but the place is
            // remembered as stirring.
            chest.Position += new Vector3(0, 0.0004f, 0);
            Look();
        }

        Assert.True(m_Still.Pictures >= 10);
        // The box reaches from 0 to 1, so its middle lies near 0.5. Taking the stirring also
        // empties it, as the next line checks.
        Assert.InRange(m_Still.TakeStirring().Center.Y, 0.4f, 0.6f);
        Assert.True(m_Still.Stirring.IsEmpty);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 1)]
    [InlineData(false, -5)]
    public void Whoever_turns_the_head_where_he_stands_is_drawn_anew_alone(bool allowsGestures, float ahead)
    {
        Scene.Current.Add("Eye").Add<Camera>();
        var figure = Scene.Current.Add("Figure");
        figure.Add<Animator>();
        var helmet = AddBox(figure);
        helmet.Position = new Vector3(0, 0, ahead);
        m_Host.Step();
        LookUntilStill();
        // The camera stands at the origin and looks along z, so a helmet at -5 is behind it.
        var isSeen = ahead > 0;
        for (var i = 0; i < 10; i++)
        {
            helmet.LocalRotation *= Maths.AngleAxis(1, Vector3.UnitY);
            Look(allowsGestures);
        }

        // Three outcomes: a gesture in sight that is allowed leaves the scene at rest and is
        // reported as stirring; one that is not allowed breaks the rest; one out of sight does
        // neither.
        Assert.Equal(allowsGestures || !isSeen, m_Still.Pictures >= 10);
        Assert.Equal(allowsGestures && isSeen, m_Still.HasGestures);
        Assert.Equal(allowsGestures && isSeen, !m_Still.TakeStirring().IsEmpty);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(6, true)]
    public void Breath_is_no_gesture_where_pictures_are_few(int framesPerPicture, bool rests)
    {
        Scene.Current.Add("Eye").Add<Camera>();
        var figure = Scene.Current.Add("Figure");
        figure.Add<Animator>();
        var collar = AddBox(figure);
        m_Host.Step();
        LookUntilStill();
        for (var i = 0; i < 10; i++)
        {
            // The collar moves 0.003 per picture in both cases. Over one frame that is 0.003 a
            // frame and breaks the rest; over six it is 0.0005 a frame and passes for breath.
            m_Host.Step(framesPerPicture);
            collar.Position += new Vector3(0, 0.003f, 0);
            Look(allowsGestures: false);
        }

        Assert.Equal(rests, m_Still.Pictures >= 10);
    }

    /// <summary>
    /// Adds a single triangle whose bounds reach from 0 to 1 on each axis. The boxes share m_Paint,
    /// so setting a colour on it changes the looks of them all.
    /// </summary>
    private SceneObject AddBox(SceneObject? parent = null)
    {
        var box = Scene.Current.Add("Box");
        box.SetParent(parent);
        box.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = new Mesh
            {
                Positions = [Vector3.Zero, Vector3.One, Vector3.UnitX], Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
                Indices = [0, 1, 2], Parts = [new MeshPart(0, 3)],
            };
            renderer.Materials = [m_Paint];
        });
        return box;
    }

    private void Look(bool allowsGestures = true) => m_Still.Look(default, new Bounds(new Vector3(-10), new Vector3(10)), allowsGestures);

    /// <summary>
    /// The first look takes in the scene as it is and the second finds it unchanged, which makes
    /// Pictures positive. A test that skipped this could not tell its own change from the scene's
    /// first appearance.
    /// </summary>
    private void LookUntilStill()
    {
        Look();
        Look();
        Assert.True(m_Still.Pictures > 0);
    }
}

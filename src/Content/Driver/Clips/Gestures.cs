/*
 * Builds the animation states for the driver's arms in the cockpit by posing a skeleton and
 * recording the result. Each read of States records the clips anew: the recorder puts the arm
 * joints back to rest, calls a pose method such as Drive or Strike, and stores what the joints
 * have become. Pose methods give a wrist position and a bend of the hand, which Right and Reach
 * turn into joint rotations through a Limb. The states follow one another by trigger, by the end
 * of a clip or, out of NitroLoop, by a flag.
 */
using Duneshift.Content.Driver.Figure;
using Duneshift.Engine;
using Duneshift.Engine.Animation;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver.Clips;

/// <summary>The arms' gestures in the cockpit. Positions are relative to the origin of the arms, at the chest.</summary>
internal sealed class Gestures
{
    /// <summary>The position at which the nitro button appears while it is used.</summary>
    public static readonly Vector3 NitroButton = new(0.30f, -0.17f, 0.47f);

    private readonly Skeleton m_Skeleton;
    private readonly Limb m_RightArm;
    private readonly Limb m_LeftArm;
    private readonly Recorder m_Recorder;

    /// <summary>
    /// Needs the skeleton at rest, since the recorder takes the joints' present rotations as the
    /// rest pose. A joint missing from the list is neither recorded nor put back between poses, so
    /// a pose that turned it would leak into the next one.
    /// </summary>
    public Gestures(Skeleton skeleton)
    {
        m_Skeleton = skeleton;
        m_RightArm = new Limb(skeleton.Right.Shoulder, skeleton.Right.Elbow, skeleton.Right.Hand);
        m_LeftArm = new Limb(skeleton.Left.Shoulder, skeleton.Left.Elbow, skeleton.Left.Hand);
        m_Recorder = new Recorder(skeleton.Root,
        [
            skeleton.Right.Shoulder, skeleton.Right.Elbow, skeleton.Right.Hand,
            skeleton.Left.Shoulder, skeleton.Left.Elbow, skeleton.Left.Hand,
        ]);
    }

    /// <summary>
    /// The nitro states form a chain: NitroStart ends in the pose with which NitroLoop begins, so
    /// that a fade of 0 shows no jump. Clips with events are made by hand around recorded tracks,
    /// so their Length has to repeat the time of the last key, 0.45 and 0.5.
    /// </summary>
    public List<AnimationState> States =>
    [
        new()
        {
            Name = "Drive",
            Clip = Record("Drive", (1, Drive)),
            Entries =
            [
                new() { From = "Crash", AtEnd = true, Fade = 0.3f }, new() { From = "Win", AtEnd = true, Fade = 0.3f },
                new() { From = "Lose", AtEnd = true, Fade = 0.3f }, new() { From = "Horn", AtEnd = true },
                new() { From = "NitroEnd", AtEnd = true, Fade = 0.3f },
            ],
        },
        State("Crash", Record("Crash", (0, Drive), (0.14f, Brace), (0.85f, Brace), (1.2f, Drive))),
        State("Win", Record("Win", (0, Drive), (0.2f, FistUp), (0.38f, FistDown), (0.58f, FistUp), (0.76f, FistDown), (1, Drive))),
        State("Lose", Record("Lose", (0, Drive), (0.35f, HandUp), (0.52f, Strike), (0.9f, HandUp), (1.07f, Strike), (1.6f, Strike), (2, Drive))),
        new()
        {
            Name = "Horn",
            Clip = Record("Horn", (0, Drive), (1, Drive)),
            // Only uses the left hand, so it must not interrupt the right one at the nitro button.
            Entries = [new() { From = "Drive", Trigger = "Horn", Fade = 0.1f }],
        },
        State("NitroStart", new AnimationClip
        {
            Name = "NitroStart",
            Length = 0.45f,
            Tracks = Record("NitroStart", (0, Drive), (0.3f, OverButton), (0.45f, OnButton)).Tracks,
            Events = [new() { Time = 0, Name = "NitroButtonEnable" }, new() { Time = 0.3f, Name = "NitroButtonMove" }],
        }, trigger: "Nitro"),
        new()
        {
            Name = "NitroLoop",
            Clip = m_Recorder.Record("NitroLoop", loops: true, (0, OnButton), (0.06f, PressHarder), (0.12f, OnButton)),
            Entries = [new() { From = "NitroStart", AtEnd = true, Fade = 0 }],
        },
        new()
        {
            Name = "NitroEnd",
            Clip = new AnimationClip
            {
                Name = "NitroEnd",
                Length = 0.5f,
                Tracks = Record("NitroEnd", (0, OnButton), (0.15f, OverButton), (0.5f, Drive)).Tracks,
                Events = [new() { Time = 0, Name = "NitroButtonMoveBack" }, new() { Time = 0.4f, Name = "NitroButtonDisable" }],
            },
            Entries = [new() { From = "NitroLoop", Flag = "NitroLoopEnd", Fade = 0.05f }],
        },
    ];

    /// <summary>
    /// Without a trigger, the state's own name starts it: Crash starts on "Crash", but NitroStart
    /// on "Nitro".
    /// </summary>
    private static AnimationState State(string name, AnimationClip clip, string? trigger = null) =>
        new() { Name = name, Clip = clip, Entries = [new() { Trigger = trigger ?? name, Fade = 0.1f }] };

    private AnimationClip Record(string name, params (float Time, Action Pose)[] keys) => m_Recorder.Record(name, loops: false, keys);

    private void Drive()
    {
        Right(new Vector3(0.20f, -0.20f, 0.42f));
        Reach(m_LeftArm, m_Skeleton.Left.Hand, new Vector3(-0.20f, -0.20f, 0.42f), default);
    }

    /// <summary>Raises the hand beside the face, where it doesn't hide the road.</summary>
    private void Brace() => Right(new Vector3(0.20f, 0.01f, 0.47f), new Vector3(-10, 0, 65));

    private void FistUp() => Right(new Vector3(0.19f, 0.12f, 0.46f), new Vector3(0, 0, 80));

    private void FistDown() => Right(new Vector3(0.21f, 0.00f, 0.42f), new Vector3(0, 0, 80));

    private void HandUp() => Right(new Vector3(0.17f, 0.04f, 0.45f), new Vector3(0, 0, 60));

    /// <summary>Hits the wheel in anger.</summary>
    private void Strike() => Right(new Vector3(0.13f, -0.11f, 0.47f), new Vector3(25, 0, 0));

    private void OverButton() => Right(NitroButton + new Vector3(-0.02f, 0.10f, -0.09f), new Vector3(0, 0, 70));

    /// <summary>
    /// The wrist is 4.5 cm lower than in OverButton, 0.055 against 0.10 above the button.
    /// </summary>
    private void OnButton() => Right(NitroButton + new Vector3(-0.02f, 0.055f, -0.09f), new Vector3(50, 0, 70));

    /// <summary>
    /// Differs from OnButton by 2 mm at most and by one degree, so that the hand trembles as
    /// NitroLoop goes there and back within 0.12 s.
    /// </summary>
    private void PressHarder() => Right(NitroButton + new Vector3(-0.019f, 0.053f, -0.089f), new Vector3(51, 0, 71));

    /// <param name="bend">How the hand turns against the forearm, in degrees.</param>
    private void Right(Vector3 wrist, Vector3 bend = default) => Reach(m_RightArm, m_Skeleton.Right.Hand, wrist, bend);

    private void Reach(Limb arm, SceneObject hand, Vector3 wrist, Vector3 bend)
    {
        // Taken before the arm moves and put back afterwards with the bend added, so the hand
        // keeps its angle to the forearm wherever the arm goes.
        var straight = hand.LocalRotation;
        // The sign of the wrist's X puts the elbow on the same side: 0.4 for a wrist at 0.20, -0.4
        // for one at -0.20.
        var elbow = new Vector3(0.4f * MathF.Sign(wrist.X), -0.6f, 0.1f);
        arm.Reach(m_Skeleton.Root.Position + wrist, hand.Rotation, m_Skeleton.Root.Position + elbow, 1);
        hand.LocalRotation = straight * Maths.Euler(bend);
    }
}

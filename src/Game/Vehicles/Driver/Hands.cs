/*
 * Blends an animator's gestures with the hands' grip on their targets. OnFrame watches the car's
 * nitro, starts or ends the nitro gesture and then lets FadeGrip change the right hand's weight;
 * on the animator's Posed event, Reach applies both weights through Arm.Hold. A gesture of the
 * right hand lowers its weight and sets m_AnimationTime, and the grip returns once that time has
 * run out. Events of the animations arrive in Follow, which calls the methods of the same names.
 */
using Duneshift.Engine.Animation;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Vehicles.Driver;

/// <summary>The driver's arms. The hands hold the targets that the car sets, and leave them for short gestures.</summary>
public sealed class Hands : Component
{
    /// <summary>
    /// Weight per second: a full grip is released in a third of a second and regained in one.
    /// </summary>
    private const float LettingGo = 3;
    private const float TakingHold = 1;

    /// <summary>How far the nitro button can be pressed.</summary>
    private const float ButtonTravel = 0.01f;

    private Animator? mAnimator;
    private Arm? m_LeftArm;
    private Arm? m_RightArm;
    private bool m_RightAnimating;
    private bool m_RightIkAnimating;
    private float m_AnimationTime;
    private bool m_NitroInUse;
    private bool m_NitroInUseOld;

    public float ikWeightLeft1 = 1;
    public float ikWeightRight1 = 1;
    public SceneObject? leftIkTarget;
    public SceneObject? rightIkTarget;
    public SceneObject? hintLeft;
    public SceneObject? hintRight;

    /// <summary>The nitro button, only shown while it is pressed.</summary>
    public SceneObject? nitro;

    /// <summary>The moving part of the nitro button.</summary>
    public SceneObject? nitroButton;
    public bool ikenabled = true;

    public Renderer? Renderer { get; private set; }

    [NotTemplateData]
    public GameCar? Car { get; set; }

    /// <summary>Whether the arms follow the car's nitro.</summary>
    public bool ListeningInputs { get; set; } = true;

    public void AnimateCrash()
    {
        if (!m_NitroInUse) GestureRight("Crash", 1.2f);
    }

    public void AnimateWin()
    {
        if (!m_NitroInUse) GestureRight("Win", 1);
    }

    public void AnimateLose(bool force)
    {
        // Only a forced defeat interrupts nitro; the crash and win gestures are dropped while it
        // is in use.
        if (force || !m_NitroInUse) GestureRight("Lose", 2);
    }

    /// <summary>The car moves the left hand to the horn. The right hand continues with its gesture.</summary>
    public void AnimateHorn()
    {
        StartLeftAnimating();
        mAnimator?.Trigger("Horn");
    }

    public void StartAnimateNitro()
    {
        // If pressed again before the hand has left the button, it stays there.
        mAnimator?.SetFlag("NitroLoopEnd", false);
        // The gesture is already running here, so clearing the flag is enough and a second trigger
        // would restart it needlessly.
        if (mAnimator?.State is "NitroStart" or "NitroLoop") return;
        GestureRight("Nitro", 1);
    }

    public void StopAnimateNitro()
    {
        mAnimator?.SetFlag("NitroLoopEnd", true);
        // Keeps the right hand free for one more second before its grip returns.
        m_AnimationTime = 1;
    }

    protected override void OnCreated()
    {
        Renderer = Object.Find("Arms01")?.GetBelow<Renderer>();
        m_LeftArm = Arm.Below(Object, "Left");
        m_RightArm = Arm.Below(Object, "Right");
    }

    protected override void OnStarted()
    {
        mAnimator = Get<Animator>();
        if (mAnimator == null) return;
        mAnimator.Happened += Follow;
        mAnimator.Posed += Reach;
    }

    protected override void OnFrame()
    {
        // Hides the button even if another gesture cut the nitro animation short before its
        // NitroButtonDisable event.
        if (mAnimator?.State is not ("NitroStart" or "NitroLoop" or "NitroEnd")) NitroButtonDisable();
        // Sees the value of the frame before, since FollowNitro runs further down.
        if (mAnimator?.State == "NitroLoop" && !m_NitroInUse) mAnimator.SetFlag("NitroLoopEnd", true);
        if (Input.WasPressed(Key.B)) AnimateCrash();
        if (Input.WasPressed(Key.F)) AnimateLose(false);
        if (Car.Exists() && ListeningInputs) FollowNitro(Car.VehicleControl?.IsNitroInUse ?? false);
        FadeGrip();
    }

    private void FollowNitro(bool inUse)
    {
        m_NitroInUse = inUse;
        // Compared with the last frame: the first frame of use starts the gesture, each further
        // one renews the second that holds off the grip, and the first without use ends it.
        if (inUse && !m_NitroInUseOld) StartAnimateNitro();
        else if (inUse) m_AnimationTime = 1;
        else if (m_NitroInUseOld) StopAnimateNitro();
        m_NitroInUseOld = inUse;
    }

    /// <summary>Releases the right hand for its gesture, and lets it grip again afterwards.</summary>
    private void FadeGrip()
    {
        m_AnimationTime -= Clock.Delta;
        if (m_AnimationTime < 0)
        {
            m_AnimationTime = 0;
            // Set again in each frame after the time has run out, so the weight can pass 1;
            // StartRightAnimating caps it so that the next release isn't delayed.
            m_RightIkAnimating = true;
        }

        if (m_RightAnimating)
        {
            ikWeightRight1 -= LettingGo * Clock.Delta;
            if (ikWeightRight1 <= 0) m_RightAnimating = false;
        }

        if (!m_RightIkAnimating) return;
        ikWeightRight1 += TakingHold * Clock.Delta;
        if (ikWeightRight1 >= 1) m_RightIkAnimating = false;
    }

    private void GestureRight(string trigger, float seconds)
    {
        StartRightAnimating();
        mAnimator?.Trigger(trigger);
        // With 1.2 seconds for a crash, a full grip is gone after about 0.33, starts to return at
        // 1.2 and is full again at about 2.2.
        m_AnimationTime = seconds;
    }

    private void Reach()
    {
        if (!ikenabled) return;
        m_LeftArm?.Hold(leftIkTarget.OrNone(), hintLeft.OrNone(), ikWeightLeft1);
        m_RightArm?.Hold(rightIkTarget.OrNone(), hintRight.OrNone(), ikWeightRight1);
    }

    /// <summary>Handles the events of the arms' animations.</summary>
    private void Follow(string happening)
    {
        // The names come from nameof, so renaming one of these methods also changes the event it
        // answers to. Other events are ignored.
        switch (happening)
        {
            case nameof(StartRightAnimating): StartRightAnimating(); break;
            case nameof(StartLeftAnimating): StartLeftAnimating(); break;
            case nameof(NitroButtonEnable): NitroButtonEnable(); break;
            case nameof(NitroButtonDisable): NitroButtonDisable(); break;
            case nameof(NitroButtonMove): NitroButtonMove(); break;
            case nameof(NitroButtonMoveBack): NitroButtonMoveBack(); break;
        }
    }

    private void StartRightAnimating()
    {
        (m_RightAnimating, m_RightIkAnimating) = (true, false);
        // The hand may still be returning from the last gesture.
        ikWeightRight1 = Math.Min(ikWeightRight1, 1);
    }

    /// <summary>
    /// The left hand has no fade: its full weight applies at once.
    /// </summary>
    private void StartLeftAnimating() => ikWeightLeft1 = 1;

    private void NitroButtonEnable()
    {
        if (nitro.Exists()) nitro.Active = true;
    }

    private void NitroButtonDisable()
    {
        if (nitro.Exists()) nitro.Active = false;
    }

    private void NitroButtonMove() => MoveButton(0, -ButtonTravel);

    private void NitroButtonMoveBack() => MoveButton(-ButtonTravel, 0);

    private void MoveButton(float from, float to)
    {
        if (!nitroButton.Exists()) return;
        // Ends a stroke still under way, so that two don't move the button at once; the new one
        // starts from its own end point.
        Tweening.Kill(nitroButton);
        nitroButton.LocalPosition = new Vector3(0, from, 0);
        nitroButton.MoveLocalTo(new Vector3(0, to, 0), 0.25f);
    }
}

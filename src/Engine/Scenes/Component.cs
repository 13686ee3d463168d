namespace Duneshift.Engine.Scenes;

/// <summary>
/// Behaviour or data carried by a <see cref="SceneObject"/>. Its public fields and its public read/write properties
/// are its template data: they are what a pack file sets and what a copy of the object takes over. Private state
/// always starts fresh.
/// </summary>
public abstract class Component : IRoutineOwner, IMortal
{
    private bool m_Enabled = true;
    private bool m_Running;

    public SceneObject Object { get; internal set; } = null!;

    public bool Alive { get; private set; } = true;

    /// <summary>A switched-off component gets no frames and steps, but keeps its place and data.</summary>
    public bool Enabled
    {
        get => m_Enabled;
        set
        {
            if (m_Enabled == value) return;
            m_Enabled = value;
            UpdateRunning();
        }
    }

    /// <summary>Live, enabled, and on an object that is active together with all its parents.</summary>
    public bool Running => m_Running;

    public bool CanRunRoutines => Alive && Object.ActiveInTree;

    internal bool WasCreated { get; private set; }
    internal bool WasStarted { get; set; }

    public override string ToString() => $"{GetType().Name} on '{Object}'";

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Starts a routine at once; it ends when it returns, or when this object is switched off or destroyed.</summary>
    public Routine StartRoutine(IEnumerator<Wait?> steps) => Routines.Start(this, steps);

    /// <summary>Removes this component alone.</summary>
    public virtual void Destroy()
    {
        if (!Alive) return;
        Kill();
        Object.Forget(this);
    }

    /// <summary>Once, when the object first becomes active in a live scene.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>Each time the component starts running.</summary>
    protected internal virtual void OnEnabled() { }

    /// <summary>Once, before the first frame or physics step that the component takes part in.</summary>
    protected internal virtual void OnStarted() { }

    protected internal virtual void OnFrame() { }

    /// <summary>Every frame, after all <see cref="OnFrame"/>, routines and tweens.</summary>
    protected internal virtual void OnLateFrame() { }

    /// <summary>Every physics step, before the solver.</summary>
    protected internal virtual void OnPhysicsStep() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>The window was minimised, or restored.</summary>
    protected internal virtual void OnPaused(bool paused) { }

    /// <summary>The world was moved under the player's feet: remembered world positions must move along.</summary>
    protected internal virtual void OnShifted(Vector3 offset) { }

    protected internal virtual void OnContactEnter(in Physics.Contact contact) { }

    protected internal virtual void OnContactStay(in Physics.Contact contact) { }

    protected internal virtual void OnTriggerEnter(Physics.BoxCollider other) { }

    protected internal virtual void OnTriggerExit(Physics.BoxCollider other) { }

    internal void UpdateRunning()
    {
        var active = Alive && Object.ActiveInTree && Object.IsLive;
        if (active && !WasCreated)
        {
            WasCreated = true;
            Guard.Call("The creation", this, static c => c.OnCreated());
            // Creation may have switched the component or its object off again.
            active = Alive && Object.ActiveInTree;
        }

        var running = active && m_Enabled;
        if (running == m_Running) return;
        m_Running = running;
        if (running)
        {
            Hooks.Add(this);
            Guard.Call("Switching on", this, static c => c.OnEnabled());
        }
        else
        {
            Guard.Call("Switching off", this, static c => c.OnDisabled());
        }
    }

    internal void Kill()
    {
        if (!Alive) return;
        Alive = false;
        if (m_Running)
        {
            m_Running = false;
            Guard.Call("Switching off", this, static c => c.OnDisabled());
        }

        if (WasCreated) Guard.Call("The end", this, static c => c.OnDestroyed());
    }
}

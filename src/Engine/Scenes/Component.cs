namespace Duneshift.Engine.Scenes;

/// <summary>
/// Behaviour or data of a <see cref="SceneObject"/>. Its public fields and public read/write properties are its template data: pack
/// files set them, and copies of the object take them over. Private state isn't copied.
/// </summary>
public abstract class Component : IRoutineOwner, IMortal
{
    private bool m_Enabled = true;
    private bool m_Running;

    public SceneObject Object { get; internal set; } = null!;

    public bool Alive { get; private set; } = true;

    /// <summary>A disabled component gets no frames and physics steps.</summary>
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

    /// <summary>True while the component is enabled and its object is active in a live scene.</summary>
    public bool Running => m_Running;

    public bool CanRunRoutines => Alive && Object.ActiveInTree;

    internal bool WasCreated { get; private set; }
    internal bool WasStarted { get; set; }

    public override string ToString() => $"{GetType().Name} on '{Object}'";

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>
    /// Runs a routine up to its first wait. It ends when it returns, or when this object is deactivated or destroyed.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait?> steps) => Routines.Start(this, steps);

    /// <summary>Removes this component from its object.</summary>
    public virtual void Destroy()
    {
        if (!Alive) return;
        Kill();
        Object.Forget(this);
    }

    /// <summary>Called once, when the object first becomes active in a live scene.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>Called whenever the component starts running.</summary>
    protected internal virtual void OnEnabled() { }

    /// <summary>Called once, before the first frame or physics step of the component.</summary>
    protected internal virtual void OnStarted() { }

    protected internal virtual void OnFrame() { }

    /// <summary>Called every frame, after all <see cref="OnFrame"/>, routines and tweens.</summary>
    protected internal virtual void OnLateFrame() { }

    /// <summary>Called before every physics step.</summary>
    protected internal virtual void OnPhysicsStep() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>Called when the window is minimised or restored.</summary>
    protected internal virtual void OnPaused(bool paused) { }

    /// <summary>Called when the whole world has been moved. Stored world positions must be moved too.</summary>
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
            // OnCreated may have disabled the component or its object again.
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

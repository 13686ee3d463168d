/*
 * Keeps one HookList each for frames, late frames and physics steps, and a queue of components
 * whose OnStarted is still due. Add sorts a component into these by the hooks its class overrides.
 * Each Run method first empties the queue with StartPending, so that OnStarted comes before the
 * other hooks, and then walks its list. Pause uses no list but visits the object trees.
 */
using System.Reflection;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Scenes;

/// <summary>
/// Calls the frame and step hooks of all running components. Only components whose class overrides a hook are listed, so thousands
/// of static objects cost nothing. New ones are added between passes, never during one.
/// </summary>
internal static class Hooks
{
    private static readonly Dictionary<Type, Overrides> m_Overrides = [];
    private static readonly HookList m_Frame = new();
    private static readonly HookList m_LateFrame = new();
    private static readonly HookList m_Step = new();
    private static readonly List<Component> m_Unstarted = [];
    private static readonly List<Component> m_Starting = [];

    static Hooks() => HostReset.Register(Clear);

    public static void Add(Component component)
    {
        // The overrides depend only on the class, so they are cached per type and survive Clear.
        var overrides = OverridesOf(component.GetType());
        if (overrides.Frame) m_Frame.Add(component, overrides.Order);
        if (overrides.LateFrame) m_LateFrame.Add(component, overrides.Order);
        if (overrides.Step) m_Step.Add(component, overrides.Order);
        if (!component.WasStarted) m_Unstarted.Add(component);
    }

    public static void RunFrame()
    {
        StartPending();
        // BeginPass has removed stopped components, but a hook called earlier in this pass may
        // stop a later one, so Running is checked again.
        foreach (var component in m_Frame.BeginPass())
            if (component.Running) Guard.Call("A hook", component, static c => c.OnFrame());
    }

    public static void RunLateFrame()
    {
        // What this frame has switched on is in the next picture, and must have its place there.
        StartPending();
        foreach (var component in m_LateFrame.BeginPass())
            if (component.Running && component.WasStarted) Guard.Call("A hook", component, static c => c.OnLateFrame());
    }

    public static void RunStep()
    {
        StartPending();
        foreach (var component in m_Step.BeginPass())
            if (component.Running) Guard.Call("A hook", component, static c => c.OnPhysicsStep());
    }

    /// <summary>Calls OnPaused on every running component.</summary>
    public static void Pause(bool paused)
    {
        // Copies of the lists are walked here and below, because a hook may add or remove roots,
        // components or children.
        foreach (var root in Scene.Kept.Roots.ToArray()) Pause(root, paused);
        foreach (var scene in SceneLoader.AdditiveScenes.Append(Scene.Current).ToArray())
            foreach (var root in scene.Roots.ToArray()) Pause(root, paused);
    }

    public static void StartPending()
    {
        // A component may enable others as it starts; start those in the same pass.
        while (m_Unstarted.Count > 0)
        {
            // OnStarted may add to m_Unstarted, which would break a loop over it. The batch is
            // therefore moved out first, and newcomers wait for the next round.
            m_Starting.AddRange(m_Unstarted);
            m_Unstarted.Clear();
            foreach (var component in m_Starting)
            {
                // A component that was stopped before its start leaves the queue here; Add queues
                // it again, since WasStarted is still false.
                if (!component.Running || component.WasStarted) continue;
                // Set before the call, so that a component that switches itself off and on in
                // OnStarted isn't queued again.
                component.WasStarted = true;
                Guard.Call("A hook", component, static c => c.OnStarted());
            }

            m_Starting.Clear();
        }
    }

    private static void Pause(SceneObject place, bool paused)
    {
        foreach (var component in place.Components.ToArray())
            if (component.Running)
                Guard.Call("A hook", component, paused ? static c => c.OnPaused(true) : static c => c.OnPaused(false));
        foreach (var child in place.Children.ToArray()) Pause(child, paused);
    }

    private static void Clear()
    {
        m_Frame.Clear();
        m_LateFrame.Clear();
        m_Step.Clear();
        m_Unstarted.Clear();
        m_Starting.Clear();
    }

    private static Overrides OverridesOf(Type type)
    {
        if (m_Overrides.TryGetValue(type, out var known)) return known;
        return m_Overrides[type] = new Overrides(
            Has(nameof(Component.OnFrame)),
            Has(nameof(Component.OnLateFrame)),
            Has(nameof(Component.OnPhysicsStep)),
            type.GetCustomAttribute<OrderAttribute>(true)?.Value ?? 0);

        // An override inherited from a class between Component and this type counts as well. The
        // hooks must stay non-public and without parameters, or the lookup returns null.
        bool Has(string hook) =>
            type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType
                != typeof(Component);
    }

    private readonly record struct Overrides(bool Frame, bool LateFrame, bool Step, int Order);
}

namespace Duneshift.Engine.Scenes;

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(Scene scene, IEnumerator<float> steps, bool additive, bool atOnce)
    {
        Scene = scene;
        Steps = steps;
        Additive = additive;
        AtOnce = atOnce;
    }

    public Scene Scene { get; }

    /// <summary>From 0 to 1; at 1 everything is built and only the activation is missing.</summary>
    public float Progress { get; internal set; }

    /// <summary>Set to false to keep the finished scene waiting in the wings.</summary>
    public bool MayActivate { get; set; } = true;

    /// <summary>True from the frame in which the scene took over.</summary>
    public bool Done { get; internal set; }

    internal IEnumerator<float> Steps { get; }

    internal bool Additive { get; }

    /// <summary>Built in one go instead of a portion a frame.</summary>
    internal bool AtOnce { get; }
}

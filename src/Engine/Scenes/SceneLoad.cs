namespace Duneshift.Engine.Scenes;

/// <summary>A scene that is being loaded.</summary>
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

    /// <summary>From 0 to 1; at 1 everything is built and the scene can be activated.</summary>
    public float Progress { get; internal set; }

    /// <summary>Set to false to keep the finished scene from being activated.</summary>
    public bool MayActivate { get; set; } = true;

    /// <summary>True once the scene is active.</summary>
    public bool Done { get; internal set; }

    internal IEnumerator<float> Steps { get; }

    internal bool Additive { get; }

    /// <summary>Built in one go instead of over several frames.</summary>
    internal bool AtOnce { get; }
}

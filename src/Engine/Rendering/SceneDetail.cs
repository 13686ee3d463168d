namespace Duneshift.Engine.Rendering;

/// <summary>How much of the scene's light a camera gets.</summary>
internal enum SceneDetail
{
    /// <summary>All that the quality level allows.</summary>
    Full,

    /// <summary>Laid over a picture that already has its sky and shadows.</summary>
    Overlay,

    /// <summary>For small pictures such as mirrors: no shadows, no floor reflections.</summary>
    Plain,
}

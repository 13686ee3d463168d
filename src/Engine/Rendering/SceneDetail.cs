namespace Duneshift.Engine.Rendering;

/// <summary>Which effects a camera gets.</summary>
internal enum SceneDetail
{
    /// <summary>Everything that the quality level allows.</summary>
    Full,

    /// <summary>For cameras that draw over a picture which already has its sky and shadows.</summary>
    Overlay,

    /// <summary>For small pictures such as mirrors: no shadows, no floor reflections.</summary>
    Plain,
}

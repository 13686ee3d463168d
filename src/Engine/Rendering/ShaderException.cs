namespace Duneshift.Engine.Rendering;

/// <summary>The graphics driver rejects a shader. The message contains its explanation.</summary>
internal sealed class ShaderException(string message) : Exception(message);

namespace Duneshift.Engine.Rendering;

/// <summary>A shader that the graphics driver refuses; the message carries its words.</summary>
internal sealed class ShaderException(string message) : Exception(message);

using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>Draws a mesh that is deformed by joints, such as a driver's sleeve.</summary>
public sealed class SkinRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>The joints to which the mesh's vertices refer by index.</summary>
    public SceneObject[] Joints { get; set; } = [];

    /// <summary>For each joint, the transform from the mesh's space to the joint's in its rest pose.</summary>
    public Matrix4x4[] RestPoses { get; set; } = [];
}

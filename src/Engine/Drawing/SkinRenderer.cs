using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>Draws a mesh whose corners follow joints, as a driver's sleeve follows the arm.</summary>
public sealed class SkinRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>The joints that the mesh's corners count through.</summary>
    public SceneObject[] Joints { get; set; } = [];

    /// <summary>For each joint the way from the mesh's space into the joint's own, in the pose that it was modelled in.</summary>
    public Matrix4x4[] RestPoses { get; set; } = [];
}

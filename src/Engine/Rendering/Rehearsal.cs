using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Draws a new scene in all its kinds of weather, in a tiny picture. That makes the driver build all shaders while the player is
/// waiting anyway, and not during the race.
/// </summary>
internal sealed class Rehearsal(GL gl, ScenePainter scene, FinishPass finish) : IDisposable
{
    /// <summary>
    /// Some drivers rebuild shaders for textures whose sides are powers of two. Halving these sides never results in one.
    /// </summary>
    private readonly RenderTarget m_Target = new(gl, 480, 208, InternalFormat.R11fG11fB10f);

    /// <summary>
    /// The same kind of texture as <see cref="BrokenPane.Shards"/>: some drivers would rebuild the shader for another kind.
    /// </summary>
    private readonly Texture m_Pane = NewPane();

    public void Run(Surroundings air)
    {
        var rain = air.Copy();
        rain.Wetness = 1;
        scene.Cast = new Cast();
        Draw(air);
        Draw(rain);
        scene.Cast = null;
        finish.Show(m_Target, air, new Vector4(0, 1, 0, 1));
        finish.Show(m_Target, air, new Vector4(0, 1, 0, 1), m_Pane);
        scene.Rehearse(m_Target);
        scene.Light(air, room: null);
    }

    public void Dispose() => m_Target.Dispose();

    private static Texture NewPane()
    {
        var pane = new Texture { Name = "Pane", IsColor = false, Repeats = false, HasMipmaps = false };
        pane.Replace(3, 3, new byte[3 * 3 * 4]);
        return pane;
    }

    private void Draw(Surroundings air)
    {
        scene.Light(air, room: null);
        foreach (var camera in DrawList.Cameras)
        {
            if (camera.Target != null) continue;
            scene.Draw(camera, m_Target, SceneDetail.Full);
            return;
        }
    }
}

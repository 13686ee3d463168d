using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Draws all of a new scene as it will look in every weather and at the next qualities, too small to cost much. So the driver
/// builds the shaders for them while the player waits anyway, and not in the middle of the race.
/// </summary>
internal sealed class Rehearsal(GL gl, ScenePainter scene, FinishPass finish, Texture pane) : IDisposable
{
    /// <summary>Some drivers build shaders anew for pictures whose sides are powers of two, so its halves must not be any.</summary>
    private readonly RenderTarget m_Target = new(gl, 480, 208, InternalFormat.R11fG11fB10f);

    public void Run(Surroundings air)
    {
        var level = PictureQuality.Level;
        scene.Cast = new Cast();
        // The quality changes by one step at most before the next scene; shaders for more would only take time and memory.
        if (level < PictureQuality.High) Run(air, level + 1);
        if (level > PictureQuality.Lowest) Run(air, level - 1);
        Run(air, level);
        scene.Cast = null;
        scene.Rehearse(m_Target);
        scene.Light(air, room: null);
    }

    public void Dispose() => m_Target.Dispose();

    private void Run(Surroundings air, int level)
    {
        PictureQuality.Rehearse(level);
        var rain = air.Copy();
        rain.Wetness = 1;
        Draw(air);
        Draw(rain);
        finish.Show(m_Target, air, new Vector4(0, 1, 0, 1));
        finish.Show(m_Target, air, new Vector4(0, 1, 0, 1), pane);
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

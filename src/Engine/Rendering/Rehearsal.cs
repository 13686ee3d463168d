using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Draws a new scene as it will look in the rain and at the next lower quality, too small to cost much. So the driver builds
/// the shaders for both while the player waits anyway, and not in the middle of the race.
/// </summary>
internal sealed class Rehearsal(GL gl, ScenePainter scene, FinishPass finish) : IDisposable
{
    /// <summary>Some drivers build shaders anew for pictures whose sides are powers of two, so its halves must not be any.</summary>
    private readonly RenderTarget m_Target = new(gl, 96, 48, InternalFormat.R11fG11fB10f);

    public void Run(Surroundings air)
    {
        var level = PictureQuality.Level;
        var rain = air.Copy();
        rain.Wetness = 1;
        var clouds = rain.Copy();
        clouds.SunColor = Vector3.Zero;
        clouds.Night = Math.Max(air.Night, 0.3f);
        // The sun still shines when the first drops fall.
        Draw(rain);
        Draw(clouds);
        scene.Rehearse();
        PictureQuality.Level = level - 1;
        Draw(air);
        Draw(clouds);
        finish.Show(m_Target, air, new Vector4(0, 1, 0, 1));
        PictureQuality.Level = level;
        scene.Light(air, room: null);
    }

    public void Dispose() => m_Target.Dispose();

    private void Draw(Surroundings air)
    {
        scene.Light(air, room: null);
        foreach (var camera in DrawList.Cameras)
            if (camera.Target is not { HoldsLight: false }) scene.Draw(camera, m_Target, camera.Target == null ? SceneDetail.Full : SceneDetail.Plain);
    }
}

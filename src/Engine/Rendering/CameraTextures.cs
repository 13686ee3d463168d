using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Draws what cameras see into textures: mirrors as they are, portraits finished and cut out.</summary>
internal sealed class CameraTextures(GL gl, ScenePainter scene, TextureStore textures, FinishPass finish) : IDisposable
{
    private readonly Dictionary<(int, int, int), RenderTarget> m_Lights = [];

    public void Draw(Camera camera, RenderTexture texture, Surroundings air)
    {
        var target = textures.TargetOf(texture);
        if (texture.HoldsLight) scene.Draw(camera, target, SceneDetail.Plain);
        else DrawPortrait(camera, texture, air, target);
        texture.HandOver(target);
    }

    public void Dispose()
    {
        foreach (var light in m_Lights.Values) light.Dispose();
    }

    private void DrawPortrait(Camera camera, RenderTexture texture, Surroundings air, RenderTarget target)
    {
        var key = (texture.Width, texture.Height, texture.Samples);
        if (!m_Lights.TryGetValue(key, out var light))
            m_Lights[key] = light = new RenderTarget(gl, texture.Width, texture.Height, InternalFormat.Rgba16f, texture.Samples);
        scene.Draw(camera, light, SceneDetail.Full);
        light.End();
        finish.CutOut(light, air, target);
    }
}

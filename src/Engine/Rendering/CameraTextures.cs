using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Draws the textures of cameras: mirrors as linear light, portraits as finished pictures with a transparent background.
/// </summary>
internal sealed class CameraTextures(GL gl, ScenePainter scene, TextureStore textures, FinishPass finish) : IDisposable
{
    /// <summary>
    /// Frees the buffers for portraits after this many pictures without one. They take tens of megabytes and are only needed now
    /// and then.
    /// </summary>
    private const int PicturesKept = 300;

    private readonly Dictionary<(int, int, int), (RenderTarget Target, int UsedIn)> m_Lights = [];
    private int m_Picture;

    /// <summary>Call it before each picture of the window.</summary>
    public void BeginPicture()
    {
        m_Picture++;
        foreach (var (size, light) in m_Lights)
        {
            if (m_Picture - light.UsedIn <= PicturesKept) continue;
            light.Target.Dispose();
            m_Lights.Remove(size);
        }
    }

    /// <summary>Frees the buffers for portraits with the next garbage collection.</summary>
    public void Forget() => m_Lights.Clear();

    /// <summary>Allocates the buffer for portraits of this size. Returns false if there is one already.</summary>
    public bool Reserve(RenderTexture texture)
    {
        if (m_Lights.ContainsKey(SizeOf(texture))) return false;
        LightOf(texture);
        // Until it is drawn again, don't show whom it showed long ago.
        texture.HasPicture = false;
        return true;
    }

    public void Draw(Camera camera, RenderTexture texture, Surroundings air)
    {
        var target = textures.TargetOf(texture);
        if (texture.HoldsLight) scene.Draw(camera, target, SceneDetail.Plain);
        else DrawPortrait(camera, texture, air, target);
        texture.HandOver(target);
    }

    public void Dispose()
    {
        foreach (var light in m_Lights.Values) light.Target.Dispose();
    }

    private static (int Width, int Height, int Samples) SizeOf(RenderTexture texture) => (texture.Width, texture.Height, texture.Samples);

    /// <summary>The buffer for portraits of this size.</summary>
    private RenderTarget LightOf(RenderTexture texture)
    {
        var size = SizeOf(texture);
        var light = m_Lights.TryGetValue(size, out var known)
            ? known.Target
            : new RenderTarget(gl, texture.Width, texture.Height, InternalFormat.Rgba16f, texture.Samples);
        m_Lights[size] = (light, m_Picture);
        return light;
    }

    private void DrawPortrait(Camera camera, RenderTexture texture, Surroundings air, RenderTarget target)
    {
        var light = LightOf(texture);
        scene.Draw(camera, light, SceneDetail.Full);
        light.End();
        finish.CutOut(light, air, target);
        target.MakeSmaller();
    }
}

using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Draws the textures of cameras: mirrors as linear light, portraits as finished pictures with a transparent background.
/// </summary>
internal sealed class CameraTextures(
    GL gl, ScenePainter scene, Lighting lighting, TextureStore textures, FinishPass finish, bool isSoftware) : IDisposable
{
    /// <summary>
    /// Frees the buffers for portraits after this many pictures without one. They take tens of megabytes and are only needed now
    /// and then.
    /// </summary>
    private const int PicturesKept = 300;

    private readonly Dictionary<(int, int, int), (RenderTarget Target, int UsedIn)> m_Lights = [];
    private int m_Picture;
    private bool m_HasRehearsed;

    /// <summary>True while a camera waits for a portrait or shows a live one.</summary>
    public static bool HasSitters
    {
        get
        {
            foreach (var camera in DrawList.Cameras)
                if (camera.Target is { HoldsLight: false }) return true;
            return false;
        }
    }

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

    /// <summary>
    /// Some drivers build shaders for the first mipmaps of a portrait, which would delay the window that shows it. They need others for
    /// sides that are powers of two, which a portrait doesn't have.
    /// </summary>
    public void Rehearse()
    {
        if (m_HasRehearsed) return;
        m_HasRehearsed = true;
        using var portrait = new RenderTarget(gl, 12, 12, InternalFormat.Rgba8, hasDepth: false);
        portrait.MakeSmaller();
    }

    /// <summary>Frees the buffers for portraits with the next garbage collection.</summary>
    public void Forget() => m_Lights.Clear();

    /// <summary>Below the highest quality, and without a graphics card, mirrors are only drawn in every other picture.</summary>
    public void DrawMirrors()
    {
        var mayWait = (PictureQuality.Level < PictureQuality.High || isSoftware) && m_Picture % 2 == 0;
        foreach (var camera in DrawList.Cameras)
        {
            if (camera.Target is not { HoldsLight: true } texture || (mayWait && texture.HasPicture)) continue;
            var target = textures.TargetOf(texture);
            scene.Draw(camera, target, SceneDetail.Plain);
            texture.HandOver(target);
        }
    }

    /// <summary>
    /// Draws the portraits in outdoor light, even if the game is in a room. They are often kept, so they always wait for their
    /// shaders. The first one would take half a second, so its buffers, its sky and its shaders are made in several pictures.
    /// </summary>
    public void DrawPortraits(bool isHurried)
    {
        var isOutdoors = DrawList.Room == null;
        foreach (var camera in DrawList.Cameras)
        {
            if (camera.Target is not { HoldsLight: false } texture) continue;
            if (isHurried && (Reserve(texture) || !lighting.PrepareSky())) break;
            if (!isOutdoors) lighting.Set(null);
            isOutdoors = true;
            if (!DrawPortrait(camera, texture, isHurried)) break;
        }

        if (isOutdoors && DrawList.Room != null) lighting.Set(DrawList.Room);
    }

    public void Dispose()
    {
        foreach (var light in m_Lights.Values) light.Target.Dispose();
    }

    private static (int Width, int Height, int Samples) SizeOf(RenderTexture texture) => (texture.Width, texture.Height, texture.Samples);

    /// <summary>Allocates the texture or the buffer for portraits of this size. Returns false if there are both already.</summary>
    private bool Reserve(RenderTexture texture)
    {
        if (texture.Uploaded == null)
        {
            textures.TargetOf(texture);
            return true;
        }

        if (m_Lights.ContainsKey(SizeOf(texture))) return false;
        LightOf(texture);
        // Until it is drawn again, don't show whom it showed long ago.
        texture.HasPicture = false;
        return true;
    }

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

    /// <returns>False if it isn't finished and must be continued in the next picture.</returns>
    private bool DrawPortrait(Camera camera, RenderTexture texture, bool isHurried)
    {
        var target = textures.TargetOf(texture);
        var light = LightOf(texture);
        if (isHurried && !scene.DrawInSteps(camera, light)) return false;
        if (!isHurried) scene.Draw(camera, light, SceneDetail.Full);
        light.End();
        finish.CutOut(light, Surroundings.Drawn, target);
        target.MakeSmaller();
        texture.HandOver(target);
        return true;
    }
}

using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>The reflections in a closed room: its panorama as linear light, sharp and blurred.</summary>
internal sealed class RoomGloss(GL gl, ShaderLibrary shaders, TextureStore textures, ScreenPass pass)
{
    /// <summary>Distance in pixels between the samples for a smaller mipmap, wide enough to hide single pixels.</summary>
    private const float Spread = 1.6f;

    private Texture? m_Source;
    private RenderTarget? m_Light;

    /// <summary>Sets the room's reflections in place of the sky's.</summary>
    public void Bind(RoomLight room)
    {
        if (room.Panorama is not { } panorama) return;
        if (m_Source != panorama) Decode(panorama);
        FrameTextures.Bind(gl, FrameTextures.GlossMap, m_Light!.Color);
    }

    /// <summary>Frees the texture when no room is shown.</summary>
    public void Free()
    {
        m_Light?.Dispose();
        (m_Light, m_Source) = (null, null);
    }

    private void Decode(Texture panorama)
    {
        m_Light?.Dispose();
        m_Source = panorama;
        m_Light = new RenderTarget(gl, panorama.Width, panorama.Height, InternalFormat.R11fG11fB10f, hasDepth: false) { Shrunk = GLEnum.LinearMipmapLinear };
        m_Light.Begin();
        gl.Disable(EnableCap.DepthTest);
        shaders.Screen("decode").Use();
        textures.Bind(FrameTextures.Picture, panorama);
        pass.Draw();

        // Don't use plain averages: lamps are so bright that they would be visible as steps on every car.
        var shrink = shaders.Screen("shrink");
        shrink.Use();
        shrink.Set("First", 0f);
        m_Light.MakeSmaller(texel =>
        {
            shrink.Set("Texel", texel * Spread);
            pass.Draw();
        });
        gl.Enable(EnableCap.DepthTest);
    }
}

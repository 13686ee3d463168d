using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>What glossy things mirror in a closed room: its picture as light, sharp and blurred.</summary>
internal sealed class RoomGloss(GL gl, ShaderLibrary shaders, TextureStore textures, ScreenPass pass)
{
    /// <summary>Pixels between the looks from which a smaller picture is mixed: so wide that no single pixel shows in it.</summary>
    private const float Spread = 1.6f;

    private Texture? m_Source;
    private RenderTarget? m_Light;

    /// <summary>Takes the place of the sky's reflections.</summary>
    public void Bind(RoomLight room)
    {
        if (room.Panorama is not { } panorama) return;
        if (m_Source != panorama) Decode(panorama);
        FrameTextures.Bind(gl, FrameTextures.GlossMap, m_Light!.Color);
    }

    /// <summary>No room is shown any more.</summary>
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

        // Lamps are so bright that a plain mean of four pixels would show as steps on every bonnet.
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

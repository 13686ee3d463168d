using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Keeps the sky as a painted picture. It is painted whole for a new scene, and strip by strip beside the old one while
/// the weather turns.
/// </summary>
internal sealed class SkyPainter(GL gl, ShaderLibrary shaders, ScreenPass pass)
{
    private const int Width = 4096;
    private const int Height = 1024;
    private const int GlossSize = 512;
    private const int StripsOfTurning = 64;

    private RenderTarget m_Now = NewPicture(gl, Width, Height);
    private RenderTarget? m_Coming;
    private readonly RenderTarget m_Gloss = NewPicture(gl, GlossSize, GlossSize);
    private SkyLook? m_NowLook;
    private SkyLook? m_ComingLook;
    private int m_ComingStrips;
    private float m_GlossTurned = -1;

    /// <summary>True while two skies have to be mixed.</summary>
    public bool IsTurning { get; private set; }

    public float Turned { get; private set; }

    public void Update()
    {
        var look = SkyLook.Of(Surroundings.Current);
        if (m_NowLook != look)
        {
            if (m_ComingLook == look && m_ComingStrips == StripsOfTurning)
            {
                (m_Now, m_Coming) = (m_Coming!, m_Now);
            }
            else
            {
                Paint(m_Now, look, 0, Width);
                FinishPicture(m_Now);
            }

            m_NowLook = look;
            m_ComingLook = null;
            m_GlossTurned = -1;
        }

        PrepareComing();
        IsTurning = m_ComingLook != null && m_ComingStrips == StripsOfTurning;
        Turned = IsTurning ? Surroundings.Turned : 0;
        UpdateGloss();
    }

    public void Bind()
    {
        FrameTextures.Bind(gl, FrameTextures.SkyMap, m_Now.Color);
        FrameTextures.Bind(gl, FrameTextures.GlossMap, m_Gloss.Color);
        FrameTextures.Bind(gl, FrameTextures.BlurredFloorMirror, (m_Coming ?? m_Now).Color);
    }

    /// <summary>Draws the sky behind everything, or its horizon colors into the haze.</summary>
    public void Draw(in Matrix4x4 viewProjection, bool isHaze)
    {
        var program = shaders.Screen("sky", $"{(isHaze ? "HAZE" : "")} {(IsTurning ? "TURNING" : "")}", isBehindAll: true);
        program.Use();
        Matrix4x4.Invert(viewProjection, out var fromScreen);
        program.Set("FromScreen", fromScreen);
        if (isHaze) program.Set("FogColor", Surroundings.Drawn.FogColor);
        if (IsTurning)
        {
            FrameTextures.Bind(gl, FrameTextures.BlurredFloorMirror, m_Coming!.Color);
            program.Set("Turned", Turned);
        }

        pass.Draw();
    }

    private static RenderTarget NewPicture(GL gl, int width, int height) =>
        new(gl, width, height, InternalFormat.R11fG11fB10f, hasDepth: false) { HasMipmaps = true, RepeatsAcross = width > height };

    private void PrepareComing()
    {
        if (Surroundings.Coming is not { } coming) return;
        var look = SkyLook.Of(coming);
        if (look == m_NowLook) return;
        if (m_ComingLook != look) (m_ComingLook, m_ComingStrips) = (look, 0);
        if (m_ComingStrips == StripsOfTurning) return;
        m_Coming ??= NewPicture(gl, Width, Height);
        Paint(m_Coming, look, m_ComingStrips * (Width / StripsOfTurning), Width / StripsOfTurning);
        if (++m_ComingStrips == StripsOfTurning) FinishPicture(m_Coming);
    }

    private void Paint(RenderTarget picture, SkyLook look, int left, int width)
    {
        picture.Begin();
        gl.Disable(EnableCap.DepthTest);
        gl.Enable(EnableCap.ScissorTest);
        // Below the horizon there is far less to work out.
        gl.Scissor(left, 0, (uint)width, Height / 2);
        PaintHalf(look, "BELOW");
        gl.Scissor(left, Height / 2, (uint)width, Height / 2);
        PaintHalf(look, "");
        gl.Disable(EnableCap.ScissorTest);
        gl.Enable(EnableCap.DepthTest);
    }

    private void PaintHalf(SkyLook look, string half)
    {
        var program = shaders.Screen("paintsky", half);
        program.Use();
        look.Describe(program);
        pass.Draw();
    }

    private void FinishPicture(RenderTarget picture)
    {
        FrameTextures.Bind(gl, FrameTextures.Picture, picture.Color);
        gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    private void UpdateGloss()
    {
        // Reflections hide small steps of a slow change.
        if (m_GlossTurned >= 0 && MathF.Abs(m_GlossTurned - Turned) < 0.02f) return;
        m_GlossTurned = Turned;
        m_Gloss.Begin();
        gl.Disable(EnableCap.DepthTest);
        var program = shaders.Screen("glossmap");
        program.Use();
        program.Set("Turned", Turned);
        FrameTextures.Bind(gl, FrameTextures.Picture, m_Now.Color);
        FrameTextures.Bind(gl, FrameTextures.BlurredFloorMirror, (IsTurning ? m_Coming! : m_Now).Color);
        pass.Draw();
        FinishPicture(m_Gloss);
        gl.Enable(EnableCap.DepthTest);
    }
}

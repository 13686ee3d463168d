using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Keeps the picture of the current sky, and that of the next one while the weather changes.</summary>
internal sealed class SkyPainter(GL gl, ShaderLibrary shaders, ScreenPass pass)
{
    /// <summary>The height of the view direction from which the fog takes its color: just above the horizon.</summary>
    public const float HorizonHeight = 0.006f;

    private const int GlossSize = 512;

    /// <summary>The share of a change of weather after which the next sky must be painted.</summary>
    private const float LatestStart = 0.5f;

    private const int StripsPrepared = SkyPicture.Strips / 2;

    private readonly RenderTarget m_Gloss =
        new(gl, GlossSize, GlossSize, InternalFormat.R11fG11fB10f, hasDepth: false) { Shrunk = SoftwareDrawing.Shrunk(gl) };

    private SkyPicture m_Now = new(gl, shaders, pass);
    private SkyPicture? m_Coming;
    private float m_GlossTurned = -1;

    /// <summary>True while two skies are blended.</summary>
    private bool IsTurning => Turned > 0;

    private float Turned { get; set; }

    /// <summary>
    /// Paints a part of the current sky, for which a single picture would take too long. Returns true if it was finished before.
    /// </summary>
    public bool Prepare()
    {
        var look = SkyLook.Of(Surroundings.Current);
        if (m_Now.Shows(look)) return true;
        if (m_Now.Look != look) m_Now.Begin(look);
        m_GlossTurned = -1;
        for (var i = 0; i < StripsPrepared; i++) m_Now.PaintStrip();
        if (m_Now.IsFinished) Update();
        return false;
    }

    public void Update()
    {
        var look = SkyLook.Of(Surroundings.Current);
        if (!m_Now.Shows(look))
        {
            if (m_Coming is { IsFinished: true } && m_Coming.Look == look) (m_Now, m_Coming) = (m_Coming, m_Now);
            else m_Now.PaintAll(look);
            m_GlossTurned = -1;
        }

        Turned = PrepareComing() ? Surroundings.Turned : 0;
        UpdateGloss();
    }

    public void Bind()
    {
        FrameTextures.Bind(gl, FrameTextures.SkyMap, m_Now.Texture);
        FrameTextures.Bind(gl, FrameTextures.GlossMap, m_Gloss.Color);
    }

    /// <summary>Allocates the picture of the next sky, which takes too long for a race without a graphics card.</summary>
    public void ReserveComing() => m_Coming ??= new SkyPicture(gl, shaders, pass);

    /// <summary>Frees the picture of the next sky with the next garbage collection, for scenes that keep their weather.</summary>
    public void ForgetComing()
    {
        if (!IsTurning) m_Coming = null;
    }

    /// <summary>Draws the sky behind everything, or only its colors at the horizon for the fog.</summary>
    public void Draw(in Matrix4x4 viewProjection, bool isHaze)
    {
        Draw(viewProjection, isHaze, IsTurning ? m_Coming : null);
    }

    /// <summary>Draws the sky as if the weather were changing, so that the shaders for that get built.</summary>
    public void Rehearse(in Matrix4x4 viewProjection, bool isHaze) => Draw(viewProjection, isHaze, m_Now);

    private void Draw(in Matrix4x4 viewProjection, bool isHaze, SkyPicture? coming)
    {
        var switches = (isHaze, coming != null) switch
        {
            (true, true) => "HAZE TURNING",
            (true, false) => "HAZE",
            (false, true) => "TURNING",
            _ => "",
        };
        var program = shaders.Screen("sky", switches, isBehindAll: true);
        program.Use();
        Matrix4x4.Invert(viewProjection, out var fromScreen);
        program.Set("FromScreen", fromScreen);
        if (isHaze)
        {
            program.Set("FogColor", Surroundings.Drawn.FogColor);
            program.Set("HorizonHeight", HorizonHeight);
        }

        if (coming != null)
        {
            FrameTextures.Bind(gl, FrameTextures.BlurredFloorMirror, coming.Texture);
            program.Set("Turned", Turned);
        }

        pass.Draw();
    }

    /// <summary>Paints a strip of the next sky. Returns true when it is finished.</summary>
    private bool PrepareComing()
    {
        if (Surroundings.Coming is not { } coming) return false;
        var look = SkyLook.Of(coming);
        if (look == m_Now.Look) return false;
        m_Coming ??= new SkyPicture(gl, shaders, pass);
        if (m_Coming.Look != look) m_Coming.Begin(look);
        // On a slow device, it takes several strips per picture to be ready in time.
        while (!m_Coming.IsFinished)
        {
            m_Coming.PaintStrip();
            if (m_Coming.Progress >= Surroundings.Turned / LatestStart) break;
        }

        return m_Coming.IsFinished;
    }

    private void UpdateGloss()
    {
        // Small steps aren't visible in reflections.
        if (m_GlossTurned >= 0 && MathF.Abs(m_GlossTurned - Turned) < 0.02f) return;
        m_GlossTurned = Turned;
        m_Gloss.Begin();
        gl.Disable(EnableCap.DepthTest);
        var program = shaders.Screen("glossmap");
        program.Use();
        program.Set("Turned", Turned);
        FrameTextures.Bind(gl, FrameTextures.Picture, m_Now.Texture);
        FrameTextures.Bind(gl, FrameTextures.BlurredFloorMirror, (IsTurning ? m_Coming! : m_Now).Texture);
        pass.Draw();
        m_Gloss.MakeSmaller();
        gl.Enable(EnableCap.DepthTest);
    }
}

using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Lays the interface over the scene. When a window opens or closes, its last picture fades into the present one, and so does the
/// whole last picture of a room or scene that the player leaves.
/// </summary>
internal sealed class Dissolve(GL gl, ShaderLibrary shaders, ScreenPass pass) : IDisposable
{
    private const float PanelSeconds = 0.15f;
    private const float SceneSeconds = 0.3f;

    private RenderTarget? m_Before;
    private float m_Seconds;

    /// <summary>Null until the first picture after the change is drawn, which may take long.</summary>
    private double? m_Start;

    /// <summary>The last change of <see cref="Stage.LastTurn"/> that was noticed.</summary>
    private double m_Turn;

    public bool IsUnderWay => m_Before != null;

    private float Share => m_Start is { } start ? Math.Clamp((float)(Clock.Real - start) / m_Seconds, 0, 1) : 0;

    /// <summary>Keeps the interface as it was if a window has just opened or closed. Call it before the interface is redrawn.</summary>
    public void Follow(uint texture)
    {
        if (m_Turn == Stage.LastTurn) return;
        m_Turn = Stage.LastTurn;
        if (Clock.Real - m_Turn < PanelSeconds) Keep(texture);
    }

    /// <summary>Ends a fade at once. Call it before a picture that the player may see for seconds.</summary>
    public void Finish()
    {
        m_Turn = Stage.LastTurn;
        Dispose();
    }

    /// <summary>Keeps what the window shows at present.</summary>
    public void KeepWindow()
    {
        Finish();
        (m_Start, m_Seconds) = (null, SceneSeconds);
        m_Before = NewTarget();
        m_Before.TakeWindow();
    }

    /// <summary>Lays the interface over the current picture.</summary>
    /// <param name="texture">The interface, with the top row first.</param>
    /// <param name="switches">How the current picture is turned.</param>
    public void Lay(uint texture, string switches)
    {
        m_Start ??= Clock.Real;
        Draw(texture, switches);
        if (Share >= 1) Dispose();
    }

    /// <summary>Builds the shaders, which would delay the first window and the end of a fade.</summary>
    public void Rehearse(uint texture)
    {
        var (underWay, start, seconds) = (m_Before, m_Start, m_Seconds);
        m_Before = null;
        ShowBothWays();
        Keep(texture);
        ShowBothWays();
        Dispose();
        (m_Before, m_Start, m_Seconds) = (underWay, start, seconds);

        void ShowBothWays()
        {
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
            gl.Enable(EnableCap.Blend);
            foreach (var switches in (ReadOnlySpan<string>)["", "TOP_FIRST"]) Draw(texture, switches);
        }
    }

    public void Dispose()
    {
        m_Before?.Dispose();
        m_Before = null;
    }

    private void Keep(uint texture)
    {
        var kept = NewTarget();
        kept.Begin();
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        Draw(texture, "");
        gl.Enable(EnableCap.DepthTest);
        Dispose();
        (m_Before, m_Start, m_Seconds) = (kept, Clock.Real, PanelSeconds);
    }

    private void Draw(uint texture, string switches)
    {
        if (m_Before == null)
        {
            shaders.Screen("copy", switches).Use();
            FrameTextures.Bind(gl, FrameTextures.Picture, texture);
        }
        else
        {
            var program = shaders.Screen("dissolve", switches);
            program.Use();
            program.Set(nameof(Share), Share);
            FrameTextures.Bind(gl, FrameTextures.Coming, texture);
            FrameTextures.Bind(gl, FrameTextures.Picture, m_Before.Color);
        }

        pass.Draw();
    }

    private RenderTarget NewTarget() => new(gl, Screen.Width, Screen.Height, InternalFormat.Rgba, hasDepth: false);
}

using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Keeps the interface as a texture, redraws only what has changed, and draws it over the frame.</summary>
internal sealed class InterfaceLayer(GL gl, ShaderLibrary shaders, ScreenPass pass, IInterfaceSurface surface) : IDisposable
{
    private readonly List<Area> m_Changed = [];
    private readonly Dissolve m_Dissolve = new(gl, shaders, pass);
    private (int Width, int Height) m_Size;

    private static Area Whole => new(0, 0, Canvas.UnitsAcross, Screen.Height / Canvas.PixelsPerUnit);

    /// <summary>How much of the window has changed since it was last drawn, from 0 to 1.</summary>
    public float ChangedShare
    {
        get
        {
            if (m_Dissolve.IsUnderWay) return 1;
            var changed = 0f;
            foreach (var area in Stage.Damage.Areas) changed += area.Width * area.Height;
            return Math.Min(1, changed * Canvas.PixelsPerUnit / (Canvas.UnitsAcross * Screen.Height));
        }
    }

    /// <summary>Redraws what has changed, without showing it yet.</summary>
    public void Update()
    {
        if (m_Size != (Screen.Width, Screen.Height))
        {
            m_Size = (Screen.Width, Screen.Height);
            surface.Resize();
            m_Dissolve.Dispose();
            Stage.Damage.Clear();
            Stage.Damage.Add(Whole);
        }
        else
        {
            m_Dissolve.Follow(surface.Texture);
        }

        if (Stage.Damage.Areas.Count > 0) surface.Redraw(Stage.Damage.Areas);
        Stage.Damage.Clear();
    }

    public void Draw()
    {
        Update();
        DrawLast();
    }

    /// <summary>Draws the interface as it was in the last picture.</summary>
    public void DrawLast()
    {
        BeginLaying();
        m_Dissolve.Lay(surface.Texture, "TOP_FIRST");
        EndLaying();
    }

    /// <summary>Redraws only what has changed, over the picture of a resting scene.</summary>
    /// <param name="scene">The resting scene.</param>
    /// <param name="sceneChange">The part in which the scene has changed.</param>
    public void Draw(RestingPicture scene, in Area sceneChange)
    {
        m_Changed.Clear();
        m_Changed.AddRange(Stage.Damage.Areas);
        if (!sceneChange.IsEmpty) m_Changed.Add(sceneChange);
        Update();
        if (m_Dissolve.IsUnderWay)
        {
            m_Changed.Clear();
            m_Changed.Add(Whole);
        }

        var picture = scene.BeginInterface();
        BeginLaying();
        foreach (var area in m_Changed)
        {
            PixelArea.Of(area).Limit(gl);
            gl.Disable(EnableCap.Blend);
            shaders.Screen("copy").Use();
            FrameTextures.Bind(gl, FrameTextures.Picture, picture);
            pass.Draw();
            gl.Enable(EnableCap.Blend);
            m_Dissolve.Lay(surface.Texture, "");
        }

        EndLaying();
    }

    /// <inheritdoc cref="Dissolve.Finish"/>
    public void FinishFade() => m_Dissolve.Finish();

    /// <inheritdoc cref="Dissolve.KeepWindow"/>
    public void KeepWindow() => m_Dissolve.KeepWindow();

    /// <inheritdoc cref="IInterfaceSurface.Rehearse"/>
    public void Rehearse(bool isAll) => surface.Rehearse(isAll);

    /// <inheritdoc cref="Dissolve.Rehearse"/>
    public void RehearseDissolve()
    {
        Update();
        BeginLaying();
        m_Dissolve.Rehearse(surface.Texture);
        EndLaying();
    }

    public void Dispose()
    {
        m_Dissolve.Dispose();
        surface.Dispose();
    }

    private void BeginLaying()
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    private void EndLaying()
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
    }
}

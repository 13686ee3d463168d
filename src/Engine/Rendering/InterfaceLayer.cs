using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Keeps the interface as a texture, redraws only what has changed, and draws it over the frame.</summary>
internal sealed class InterfaceLayer(GL gl, ShaderLibrary shaders, ScreenPass pass, IInterfaceSurface surface) : IDisposable
{
    private readonly List<Area> m_Changed = [];
    private (int Width, int Height) m_Size;

    /// <summary>How much of the window has changed since it was last drawn, from 0 to 1.</summary>
    public float ChangedShare
    {
        get
        {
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
            Stage.Damage.Clear();
            Stage.Damage.Add(new Area(0, 0, Canvas.UnitsAcross, Screen.Height / Canvas.PixelsPerUnit));
        }

        if (Stage.Damage.Areas.Count > 0) surface.Redraw(Stage.Damage.Areas);
        Stage.Damage.Clear();
    }

    public void Draw()
    {
        Update();
        BeginLaying("TOP_FIRST");
        FrameTextures.Bind(gl, FrameTextures.Picture, surface.Texture);
        pass.Draw();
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
        var picture = scene.BeginInterface();
        BeginLaying();
        foreach (var area in m_Changed)
        {
            PixelArea.Of(area).Limit(gl);
            gl.Disable(EnableCap.Blend);
            FrameTextures.Bind(gl, FrameTextures.Picture, picture);
            pass.Draw();
            gl.Enable(EnableCap.Blend);
            FrameTextures.Bind(gl, FrameTextures.Picture, surface.Texture);
            pass.Draw();
        }

        EndLaying();
    }

    /// <inheritdoc cref="IInterfaceSurface.Rehearse"/>
    public void Rehearse(bool isAll) => surface.Rehearse(isAll);

    public void Dispose() => surface.Dispose();

    private void BeginLaying(string switches = "")
    {
        shaders.Screen("copy", switches).Use();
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

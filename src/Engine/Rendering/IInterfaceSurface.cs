using Duneshift.Engine.Interface;

namespace Duneshift.Engine.Rendering;

/// <summary>Where Skia draws the interface, and the texture from which it is shown. Its first row is the top one.</summary>
internal interface IInterfaceSurface : IDisposable
{
    uint Texture { get; }

    /// <summary>Fits it to the window. Afterwards, everything must be redrawn.</summary>
    void Resize();

    void Redraw(List<Area> areas);

    /// <summary>
    /// Prepares Skia for what it will have to draw: for everything, or only for one kind of shape if the player may be about to do
    /// something.
    /// </summary>
    void Rehearse(bool isAll);
}

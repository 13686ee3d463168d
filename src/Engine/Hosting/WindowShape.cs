namespace Duneshift.Engine.Hosting;

/// <summary>How much of the screen the window takes.</summary>
internal enum WindowShape
{
    Free,
    Maximized,
    FullScreen,
}

using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Notices each shader that Skia builds, by intercepting its calls to link one.</summary>
internal static unsafe class InterfaceShaders
{
    private static GL? m_Gl;

    public static int Built { get; private set; }

    /// <summary>Finds a function of the graphics driver for Skia.</summary>
    public static nint Find(GL gl, string name, Func<string, nint> driver)
    {
        var address = driver(name);
        if (name != "glLinkProgram" || address == 0) return address;
        m_Gl = gl;
        return (nint)(delegate* unmanaged<uint, void>)&Link;
    }

    [UnmanagedCallersOnly]
    private static void Link(uint program)
    {
        Built++;
        ShaderLinker.Link(m_Gl!, program);
    }
}

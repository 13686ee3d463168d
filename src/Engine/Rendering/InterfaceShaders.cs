using System.Runtime.InteropServices;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Rendering;

/// <summary>Notices each shader that Skia builds, by intercepting its calls to link one.</summary>
internal static unsafe class InterfaceShaders
{
    private static delegate* unmanaged<uint, void> m_Link;

    public static int Built { get; private set; }

    /// <summary>Finds a function of the graphics driver for Skia.</summary>
    public static nint Find(string name, Func<string, nint> driver)
    {
        var address = driver(name);
        if (name != "glLinkProgram" || address == 0) return address;
        m_Link = (delegate* unmanaged<uint, void>)address;
        return (nint)(delegate* unmanaged<uint, void>)&Link;
    }

    [UnmanagedCallersOnly]
    private static void Link(uint program)
    {
        Built++;
        SystemMemory.BeginShader();
        m_Link(program);
    }
}

using System.Diagnostics;
using Duneshift.Engine.Hosting;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Links shader programs, for the scene and for Skia, so that they take little memory.</summary>
internal static class ShaderLinker
{
    /// <summary>In milliseconds. Without a graphics card, a program from the driver's files is there sooner; a new one takes longer.</summary>
    private const double LeastToBuild = 5;

    public static void Link(GL gl, uint program)
    {
        SystemMemory.BeginShader();
        var started = Stopwatch.GetTimestamp();
        gl.LinkProgram(program);
        if (Stopwatch.GetElapsedTime(started).TotalMilliseconds > LeastToBuild && SoftwareDrawing.IsUsed(gl)) Reload(gl, program);
        GameHost.GiveSign();
    }

    /// <summary>
    /// Around a program that it has just built, the driver keeps much of the memory that building took. Loaded from its stored form,
    /// the same program takes a quarter of a megabyte less.
    /// </summary>
    private static unsafe void Reload(GL gl, uint program)
    {
        var length = gl.GetProgram(program, ProgramPropertyARB.ProgramBinaryLength);
        if (length == 0) return;
        var stored = new byte[length];
        fixed (byte* first = stored)
        {
            gl.GetProgramBinary(program, (uint)length, out var written, out GLEnum format, first);
            gl.ProgramBinary(program, format, first, written);
        }

        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0) gl.LinkProgram(program);
    }
}

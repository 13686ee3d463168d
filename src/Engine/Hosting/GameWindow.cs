using System.Diagnostics;
using System.Runtime.InteropServices;
using Duneshift.Engine.Sounds;
using SDL;
using static SDL.SDL3;

namespace Duneshift.Engine.Hosting;

/// <summary>The native window with its OpenGL context.</summary>
internal sealed unsafe class GameWindow : IDisposable
{
    /// <summary>Largest share of the screen for the window's content; the title bar and borders need the rest.</summary>
    private const float RoomForWindow = 0.95f;

    /// <summary>Labels are then 10 pixels high. Half of a common screen must do, since many put two windows side by side.</summary>
    private const int LeastWidth = 960;
    private const int LeastHeight = 540;

    private readonly SDL_Window* m_Window;
    private readonly SDL_GLContextState* m_Context;
    private readonly bool m_IsOffScreen;
    private readonly WaylandSight? m_Sight;

    public GameWindow(WindowOptions options)
    {
        m_IsOffScreen = options.IsOffScreen;
        // Otherwise the taskbar and the system's volume control call it "dotnet".
        SDL_SetAppMetadata(options.Title, null, options.Title);
        // Overrides a video driver from the player's environment, which would open a visible window.
        if (options.IsOffScreen && HasOffScreenDriver) SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "offscreen", SDL_HintPriority.SDL_HINT_OVERRIDE);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new HostException($"No display was found ({SDL_GetError()}). Start the game from a desktop session.");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Warning($"Gamepads are not available: {SDL_GetError()}");

        m_Window = Open(options, out m_Context, out var fault);
        if (m_Context == null && OperatingSystem.IsLinux())
        {
            Log.Warning($"The graphics driver offers no OpenGL 3.3 ({fault}); trying without the graphics card.");
            SDL_DestroyWindow(m_Window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            SDL_setenv_unsafe("LIBGL_ALWAYS_SOFTWARE", "1", 1);
            if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) m_Window = Open(options, out m_Context, out fault);
        }

        if (m_Context == null)
            throw new HostException($"There is no OpenGL 3.3 on this device ({fault}). A newer graphics driver may help.");
        if (SDL_GetCurrentVideoDriver() == "wayland") m_Sight = new WaylandSight();
        IsSynced = SDL_GL_SetSwapInterval(options.IsOffScreen ? 0 : 1) && !options.IsOffScreen;
    }

    /// <summary>On other systems SDL has no OpenGL without a display, so a hidden window is used.</summary>
    private static bool HasOffScreenDriver => OperatingSystem.IsLinux();

    /// <summary>True if <see cref="Swap"/> waits for the display. Otherwise the game must limit its frame rate itself.</summary>
    public bool IsSynced { get; }

    /// <summary>Also true if nothing of the window can be seen: Wayland doesn't tell more.</summary>
    public bool IsMinimized => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED) || (MayBeHidden && m_Sight!.IsHidden);

    /// <summary>
    /// The system's word for it: a window that opens behind another one hears of no change. Without a keyboard Wayland gives no focus, and
    /// no race would ever run by gamepad or finger.
    /// </summary>
    public bool HasFocus => m_IsOffScreen || Has(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) || (m_Sight != null && !SDL_HasKeyboard());

    /// <summary>True if only a picture can tell whether the window is seen, and it is time for one.</summary>
    public bool NeedsTrial => MayBeHidden && m_Sight!.IsTrialDue();

    /// <summary>Set when a part of the window that was covered is visible again.</summary>
    public bool WasUncovered { get; set; }

    /// <summary>Pixels per unit of the window system's coordinates.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(m_Window);

    /// <summary>The most pictures a second that its display can show; 0 if the system doesn't know.</summary>
    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(m_Window));
            return mode == null ? 0 : mode->refresh_rate;
        }
    }

    private bool MayBeHidden => m_Sight != null && !Has(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    private WindowShape Shape => SDL_GetWindowFlags(m_Window) switch
    {
        var flags when (flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0 => WindowShape.FullScreen,
        var flags when (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0 => WindowShape.Maximized,
        _ => WindowShape.Free,
    };

    public static nint FunctionAddress(string name) => SDL_GL_GetProcAddress(name);

    /// <summary>Returns true if the size has changed.</summary>
    public bool MeasureScreen()
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(m_Window, &width, &height) || width < 1 || height < 1) return false;
        if ((Screen.Width, Screen.Height) == (width, height)) return false;
        (Screen.Width, Screen.Height) = (width, height);
        return true;
    }

    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(m_Window, width, height);
        MeasureScreen();
    }

    /// <summary>Shows the window where the player left it, or else in the middle of the screen.</summary>
    public void Show()
    {
        if (m_IsOffScreen) return;
        if (WindowPlace.Load() is { } place)
        {
            var frame = Frame(place);
            var grip = new SDL_Point { x = place.X + place.Width / 2, y = place.Y };
            var room = frame;
            // That screen may have been removed or may be smaller now.
            var isThere = SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&frame), &room) && SDL_PointInRect(&grip, &room);
            SDL_SetWindowSize(m_Window, Math.Min(place.Width, room.w), Math.Min(place.Height, room.h));
            SDL_SetWindowPosition(m_Window, isThere ? place.X : (int)SDL_WINDOWPOS_CENTERED, isThere ? place.Y : (int)SDL_WINDOWPOS_CENTERED);
            if (place.Shape == WindowShape.Maximized) SDL_MaximizeWindow(m_Window);
            else if (place.Shape == WindowShape.FullScreen) SDL_SetWindowFullscreen(m_Window, true);
        }
        else
        {
            // If the player maximizes it now, it returns to this size, also after the next start.
            KeepPlace();
        }

        SDL_ShowWindow(m_Window);
    }

    /// <summary>Saves the position and size of the window.</summary>
    public void KeepPlace()
    {
        if (m_IsOffScreen || Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) return;
        int x, y, width, height;
        if (!SDL_GetWindowPosition(m_Window, &x, &y) || !SDL_GetWindowSize(m_Window, &width, &height)) return;
        var place = new WindowPlace(x, y, width, height, Shape);
        if (Shape != WindowShape.Free && WindowPlace.Load() is { } before)
        {
            // A window that fills the screen keeps the size that it returns to, and the place if that is on this screen.
            var frame = Frame(before);
            place = SDL_GetDisplayForRect(&frame) == SDL_GetDisplayForWindow(m_Window)
                ? before with { Shape = Shape }
                : place with { X = x + (width - before.Width) / 2, Y = y + (height - before.Height) / 2, Width = before.Width, Height = before.Height };
        }

        place.Save();
    }

    public void SwitchFullScreen()
    {
        KeepPlace();
        SDL_SetWindowFullscreen(m_Window, Shape != WindowShape.FullScreen);
        // Some systems switch later. The next press must find the new shape, also when both waited for a scene to load.
        SDL_SyncWindow(m_Window);
    }

    public void ComeForward()
    {
        // It would also shrink a maximized window.
        if (Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(m_Window);
        SDL_RaiseWindow(m_Window);
    }

    /// <summary>Makes its button in the taskbar flash until the player returns.</summary>
    public void Flash() => SDL_FlashWindow(m_Window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);

    /// <summary>Counts the window as seen until the next pictures have told.</summary>
    public void AssumeSeen() => m_Sight?.Count(TimeSpan.Zero);

    public void Swap()
    {
        var mayBeHidden = MayBeHidden;
        // Otherwise a slow device, which still draws then, would seem to wait for the display in vain.
        if (mayBeHidden) FinishDrawing();
        var start = Stopwatch.GetTimestamp();
        SDL_GL_SwapWindow(m_Window);
        if (mayBeHidden) m_Sight!.Count(Stopwatch.GetElapsedTime(start));
        else AssumeSeen();
    }

    public void ListenToText(bool on)
    {
        if (on) SDL_StartTextInput(m_Window);
        else SDL_StopTextInput(m_Window);
    }

    public void Dispose()
    {
        SDL_GL_DestroyContext(m_Context);
        SDL_DestroyWindow(m_Window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD);
        // While the sound can't be closed, the rest would hang. The end of the program ends it too.
        if (SoundDevice.WaitUntilClosed()) SDL_Quit();
    }

    private static SDL_Rect Frame(in WindowPlace place) => new() { x = place.X, y = place.Y, w = place.Width, h = place.Height };

    /// <summary>Creates the window. The context is null if OpenGL isn't available.</summary>
    private static SDL_Window* Open(WindowOptions options, out SDL_GLContextState* context, out string fault)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        // No depth and stencil buffer, because only finished pictures are copied into the window.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 0);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        // The window stays hidden until it has its position.
        if (!options.IsOffScreen || !HasOffScreenDriver) flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        var size = options.IsOffScreen ? 1 : ScaleOfScreen(options);
        var window = SDL_CreateWindow(options.Title, (int)(options.Width * size), (int)(options.Height * size), flags);
        if (window == null) throw new HostException($"The window could not be opened ({SDL_GetError()}). A newer graphics driver may help.");
        // Not larger on a screen with a higher density: half of it has no more pixels.
        var least = MathF.Min(size, 1);
        if (!options.IsOffScreen) SDL_SetWindowMinimumSize(window, (int)(LeastWidth * least), (int)(LeastHeight * least));
        context = SDL_GL_CreateContext(window);
        fault = SDL_GetError() ?? "";
        if (context == null || ReadVersion() is var version && IsEnough(version)) return window;
        // Without a graphics driver, Windows provides an OpenGL of 1997, no matter which version was requested.
        fault = $"only {version}";
        SDL_GL_DestroyContext(context);
        context = null;
        return window;
    }

    private bool Has(SDL_WindowFlags flags) => (SDL_GetWindowFlags(m_Window) & flags) != 0;

    private static void FinishDrawing() => ((delegate* unmanaged<void>)SDL_GL_GetProcAddress("glFinish"))();

    private static string ReadVersion()
    {
        const uint versionName = 0x1F02;
        var read = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        return read == null ? "" : Marshal.PtrToStringUTF8(read(versionName)) ?? "";
    }

    /// <param name="version">The driver's version string, which begins with the number.</param>
    internal static bool IsEnough(string version) => Version.TryParse(version.Split(' ')[0], out var number) && number >= new Version(3, 3);

    /// <summary>
    /// On systems that count in pixels, a screen with twice the density needs a window of twice the size. It must still fit the
    /// screen.
    /// </summary>
    private static float ScaleOfScreen(WindowOptions options)
    {
        var screen = SDL_GetPrimaryDisplay();
        var scale = MathF.Max(1, SDL_GetDisplayContentScale(screen));
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(screen, &room)) return scale;
        return MathF.Min(scale, RoomForWindow * MathF.Min(room.w / (float)options.Width, room.h / (float)options.Height));
    }
}

using SDL;
using static SDL.SDL3;

namespace Duneshift.Engine.Hosting;

/// <summary>The native window with its OpenGL context.</summary>
internal sealed unsafe class GameWindow : IDisposable
{
    private readonly SDL_Window* m_Window;
    private readonly SDL_GLContextState* m_Context;

    public GameWindow(WindowOptions options)
    {
        if (options.IsOffScreen && HasOffScreenDriver) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new HostException($"No display was found ({SDL_GetError()}). Start the game from a desktop session.");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Warning($"Gamepads are not available: {SDL_GetError()}");

        m_Window = Open(options, out m_Context);
        if (m_Context == null)
        {
            Log.Warning($"The graphics driver offers no OpenGL 3.3 ({SDL_GetError()}); trying without the graphics card.");
            SDL_DestroyWindow(m_Window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            SDL_setenv_unsafe("LIBGL_ALWAYS_SOFTWARE", "1", 1);
            if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) m_Window = Open(options, out m_Context);
        }

        if (m_Context == null)
            throw new HostException($"There is no OpenGL 3.3 on this device ({SDL_GetError()}). A newer graphics driver may help.");
        IsSynced = SDL_GL_SetSwapInterval(options.IsOffScreen ? 0 : 1) && !options.IsOffScreen;
    }

    /// <summary>Elsewhere SDL finds no OpenGL without a display, and a hidden window takes its place.</summary>
    private static bool HasOffScreenDriver => OperatingSystem.IsLinux();

    /// <summary>The display's beat holds back each picture; else nothing keeps the game from drawing on and on.</summary>
    public bool IsSynced { get; }

    public bool IsMinimized => (SDL_GetWindowFlags(m_Window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Set when something that lay over the window has gone.</summary>
    public bool WasUncovered { get; set; }

    /// <summary>Pixels for each unit in which the window system counts.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(m_Window);

    public static nint FunctionAddress(string name) => SDL_GL_GetProcAddress(name);

    public void MeasureScreen()
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(m_Window, &width, &height) || width < 1 || height < 1) return;
        (Screen.Width, Screen.Height) = (width, height);
    }

    public void ComeForward()
    {
        SDL_RestoreWindow(m_Window);
        SDL_RaiseWindow(m_Window);
    }

    public void Swap() => SDL_GL_SwapWindow(m_Window);

    public void ListenToText(bool on)
    {
        if (on) SDL_StartTextInput(m_Window);
        else SDL_StopTextInput(m_Window);
    }

    public void Dispose()
    {
        SDL_GL_DestroyContext(m_Context);
        SDL_DestroyWindow(m_Window);
        SDL_Quit();
    }

    /// <summary>Opens the window; without its context if OpenGL is refused.</summary>
    private static SDL_Window* Open(WindowOptions options, out SDL_GLContextState* context)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        // Only finished pictures come into the window.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 0);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (options.IsOffScreen && !HasOffScreenDriver) flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        var window = SDL_CreateWindow(options.Title, options.Width, options.Height, flags);
        if (window == null) throw new HostException($"The window could not be opened: {SDL_GetError()}.");
        context = SDL_GL_CreateContext(window);
        return window;
    }
}

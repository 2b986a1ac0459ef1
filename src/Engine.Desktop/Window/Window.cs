using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

/// <summary>The game's window and the OpenGL context that draws into it.</summary>
public sealed unsafe partial class Window : IDisposable
{
    /// <summary>By which a desktop finds the menu entry that the window belongs to, and its icon.</summary>
    private const string Identifier = "vorax";

    /// <summary>In anything smaller the small letters of menus could not be read.</summary>
    private const int SmallestWidth = 960;
    private const int SmallestHeight = 540;

    private const float UsualRefreshRate = 60;
    private const ulong LongestWaitForPicture = 100_000_000;

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;
    private bool capturesMouse;
    private bool showsCursor = true;
    private bool waitsForDisplay;
    private nint lastDrawn;

    public Window(WindowOptions options)
    {
        if (options.IsOffscreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        if (options.HasDriverThread)
            SDL_setenv_unsafe("mesa_glthread", "true", 1);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "0"u8);
        // Taking hold of a cursor outside the window causes events that cause the same again, and the game would hang in them.
        if (!options.IsOffscreen && WindowManager.IsMissing())
            SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        SDL_SetAppMetadata(Build.Product, Build.Version, Identifier);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new StartFailure($"No display was found to open a window on ({SDL_GetError()}).");
        window = Create(options);
        DisplayFaults.Survive(window);
        if (options.Icon is not null)
            ShowIcon(options.Icon);
        context = SDL_GL_CreateContext(window);
        if (context is null)
            throw Failure("The graphics driver offers no OpenGL 3.3; a newer one may help");
        Gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        if (!options.IsOffscreen)
        {
            SDL_SetWindowMinimumSize(window, SmallestWidth, SmallestHeight);
            FitToDisplay(options);
        }
        WaitsForDisplay = !options.IsOffscreen;
    }

    public GL Gl { get; }

    /// <summary>Pixels across.</summary>
    public int Width => PixelSize().Width;

    /// <summary>Pixels from top to bottom.</summary>
    public int Height => PixelSize().Height;

    public bool HasFocus => Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    public bool IsMinimised => Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    /// <summary>Whether the cursor is seen while the mouse is free.</summary>
    public bool ShowsCursor
    {
        get => showsCursor;
        set
        {
            if (showsCursor == value)
                return;
            showsCursor = value;
            if (value)
                SDL_ShowCursor();
            else
                SDL_HideCursor();
        }
    }

    /// <summary>Hides the cursor and reads the mouse's bare motion, without end and without acceleration.</summary>
    public bool CapturesMouse
    {
        get => capturesMouse;
        set
        {
            if (capturesMouse == value)
                return;
            capturesMouse = value;
            SDL_SetWindowRelativeMouseMode(window, value);
            if (!value && HasFocus)
                PutCursorInTheMiddle();
        }
    }

    /// <summary>Shows each picture with the display's next refresh. False where the driver cannot.</summary>
    public bool WaitsForDisplay
    {
        get => waitsForDisplay;
        set => waitsForDisplay = SDL_GL_SetSwapInterval(value ? 1 : 0) && value;
    }

    /// <summary>Refreshes a second of the display that the window is on.</summary>
    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode is not null && mode->refresh_rate > 0 ? mode->refresh_rate : UsualRefreshRate;
        }
    }

    /// <summary>Brings what was drawn onto the screen.</summary>
    public void Show()
    {
        SDL_GL_SwapWindow(window);
        // Drivers collect several pictures before they show one, which would delay the answer to the mouse.
        nint drawn = Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
        if (lastDrawn != 0)
        {
            Gl.ClientWaitSync(lastDrawn, SyncObjectMask.Bit, LongestWaitForPicture);
            Gl.DeleteSync(lastDrawn);
        }
        lastDrawn = drawn;
    }

    public void Dispose()
    {
        Gl.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Size in the units in which the mouse is reported.</summary>
    internal (int Width, int Height) Size()
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        return (Math.Max(width, 1), Math.Max(height, 1));
    }

    private static SDL_Window* Create(WindowOptions options)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        // Depth and antialiasing belong to the renderer's own targets.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL
            | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (options.IsFullScreen)
            flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        var made = SDL_CreateWindow(options.Title, options.Width, options.Height, flags);
        return made is not null ? made : throw Failure("The system opens no window for OpenGL");
    }

    private static NoGraphics Failure(string sentence) => new($"{sentence} ({SDL_GetError()}).");

    private bool Is(SDL_WindowFlags flag) => (SDL_GetWindowFlags(window) & flag) != 0;

    private (int Width, int Height) PixelSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        return (Math.Max(width, 1), Math.Max(height, 1));
    }

    private void PutCursorInTheMiddle()
    {
        var (width, height) = Size();
        SDL_WarpMouseInWindow(window, width / 2f, height / 2f);
    }
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

/// <summary>
/// On X11 anybody may destroy the window or cut the way to the display, and Xlib ends a program at the first fault that it hears of:
/// whatever the player has earned since the last save would be lost. Here the log tells of a fault and the game goes on; without a
/// window it ends as if the player had closed it.
/// </summary>
internal static unsafe partial class DisplayFaults
{
    private const string Library = "libX11.so.6";
    private const int DestroyNotify = 17;

    public static void Survive(SDL_Window* window)
    {
        if (SDL_GetCurrentVideoDriver() != "x11")
            return;
        SetErrorHandler(&Tell);
        var properties = SDL_GetWindowProperties(window);
        SDL_SetX11EventHook(&Watch, (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0));
        try
        {
            SetExitHandler(SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0), &Stay, 0);
            SetBreakHandler(&Leave);
        }
        catch (EntryPointNotFoundException)
        {
            // Before version 1.7 nobody could keep Xlib from ending the program there.
        }
    }

    // Called in the middle of a request: nobody may speak to the display here.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Tell(nint display, Fault* fault)
    {
        Log.Warning($"The display refuses request {fault->Request} with error {fault->Error}.");
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint window, nint happened)
    {
        var news = (WindowNews*)happened;
        if (news->Type == DestroyNotify && news->Window == window)
            Quit();
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Leave(nint display)
    {
        Log.Warning("The display does not answer any more.");
        Quit();
        return 0;
    }

    // Xlib would end the program in its place.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Stay(nint display, nint nothing)
    {
    }

    private static void Quit()
    {
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
    }

    [LibraryImport(Library, EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, Fault*, int> handler);

    [LibraryImport(Library, EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetBreakHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport(Library, EntryPoint = "XSetIOErrorExitHandler")]
    private static partial void SetExitHandler(nint display, delegate* unmanaged[Cdecl]<nint, nint, void> handler, nint data);

    /// <summary>XErrorEvent.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Fault
    {
        public readonly int Type;
        public readonly nint Display;
        public readonly nint Resource;
        public readonly nint Serial;
        public readonly byte Error;
        public readonly byte Request;
    }

    /// <summary>XDestroyWindowEvent.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct WindowNews
    {
        public readonly int Type;
        public readonly nint Serial;
        public readonly int IsSent;
        public readonly nint Display;
        public readonly nint Parent;
        public readonly nint Window;
    }
}

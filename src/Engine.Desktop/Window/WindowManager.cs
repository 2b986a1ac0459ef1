/*
 * Asks the X server through libX11 whether a window manager has announced itself, which the
 * window's constructor needs to know before it starts SDL, since the answer decides an input hint.
 * IsMissing rules out other systems and Wayland, opens a short connection of its own, and lets
 * HasSign look at the root window. A display that cannot be opened and a missing library both
 * answer false.
 */
using System.Runtime.InteropServices;

namespace Vorax.Engine.Desktop;

/// <summary>Tells whether an X11 display has somebody who places windows. Small boxes and test machines have none.</summary>
internal static partial class WindowManager
{
    private const string Library = "libX11.so.6";

    public static bool IsMissing()
    {
        // On Wayland the compositor is one.
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is null or ""
            || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 })
            return false;
        try
        {
            // Null makes Xlib take the display's name from DISPLAY, found non-empty above.
            nint display = OpenDisplay(null);
            if (display == 0)
                return false;
            bool isMissing = !HasSign(display);
            CloseDisplay(display);
            return isMissing;
        }
        catch (DllNotFoundException)
        {
            // The library is loaded at the first call into it, so this happens before there is a
            // connection to close.
            return false;
        }
    }

    // Every window manager of the last twenty years leaves this at the root.
    private static bool HasSign(nint display)
    {
        // Asking only for an existing atom gives 0 if no program has named it on this server, and
        // then no window can carry the property.
        nint sign = FindAtom(display, "_NET_SUPPORTING_WM_CHECK", onlyIfExists: true);
        if (sign == 0)
            return false;
        // Wanted type 0 accepts whatever type is there. Only the type that comes back matters: it
        // is 0 when the root lacks the property.
        _ = GetProperty(display, FindRoot(display), sign, 0, 1, false, 0, out nint type, out _, out _, out _, out nint value);
        // Xlib allocates the value, and the caller has to free it.
        if (value != 0)
            _ = Free(value);
        return type != 0;
    }

    [LibraryImport(Library, EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenDisplay(string? name);

    [LibraryImport(Library, EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    [LibraryImport(Library, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint FindAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists);

    [LibraryImport(Library, EntryPoint = "XDefaultRootWindow")]
    private static partial nint FindRoot(nint display);

    [LibraryImport(Library, EntryPoint = "XGetWindowProperty")]
    private static partial int GetProperty(
        nint display, nint window, nint property, nint offset, nint length, [MarshalAs(UnmanagedType.Bool)] bool delete, nint wantedType,
        out nint type, out int format, out nint count, out nint bytesAfter, out nint value);

    [LibraryImport(Library, EntryPoint = "XFree")]
    private static partial int Free(nint memory);
}

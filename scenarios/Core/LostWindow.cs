using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody who has just earned something when another program destroys the game's window. It lives inside the game's own program.
/// </summary>
internal sealed partial class LostWindow(World world) : HiddenScript(world)
{
    /// <summary>Set where it shall happen.</summary>
    public const string Wanted = "VORAX_LOSES_WINDOW";

    /// <summary>Draws for nobody. It comes with Debian's xvfb.</summary>
    public const string Display = "/usr/bin/Xvfb";

    private const ulong Earned = 12_345;
    private const string Library = "libX11.so.6";

    private static readonly TimeSpan LongestVisit = TimeSpan.FromMinutes(1);

    /// <summary>Returns how the game ended, and whether a later start finds what was earned.</summary>
    public static (int ExitCode, bool IsKept) Try(string data)
    {
        var start = new ProcessStartInfo(Display, "-displayfd 1 -screen 0 1280x800x24") { RedirectStandardOutput = true, RedirectStandardError = true };
        using var display = Process.Start(start)!;
        display.ErrorDataReceived += static (_, _) => { };
        display.BeginErrorReadLine();
        string number = display.StandardOutput.ReadLine()!;
        using var game = new ReleasedGame("Vorax", data).Start((Wanted, "1"), ("SDL_VIDEO_DRIVER", "x11"), ("DISPLAY", $":{number}"), ("WAYLAND_DISPLAY", ""));
        using var limit = new Timer(_ => game.Kill(), null, LongestVisit, Timeout.InfiniteTimeSpan);
        game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        display.Kill();
        return (game.ExitCode, new FolderStorage(data).Load(PersistentData.FileName, static () => new PersistentData()) is { credits: Earned });
    }

    protected override IEnumerator<Wait> Play()
    {
        yield return Wait.Until(static () => AchievementManager.Instance is not null);
        PersistentData.data.credits = Earned;
        nint display = OpenDisplay(0);
        _ = DestroyWindowsIn(display, FindRoot(display));
        _ = CloseDisplay(display);
    }

    [LibraryImport(Library, EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);

    [LibraryImport(Library, EntryPoint = "XDefaultRootWindow")]
    private static partial nint FindRoot(nint display);

    [LibraryImport(Library, EntryPoint = "XDestroySubwindows")]
    private static partial int DestroyWindowsIn(nint display, nint window);

    [LibraryImport(Library, EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);
}

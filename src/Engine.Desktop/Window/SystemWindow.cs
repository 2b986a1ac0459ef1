using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

/// <summary>Windows of the system's own, for what the game itself does not show.</summary>
public static class SystemWindow
{
    public static void ShowFolder(string path)
    {
        if (!SDL_OpenURL(new Uri(path).AbsoluteUri))
            Log.Warning($"{path} cannot be shown: {SDL_GetError()}");
    }

    /// <summary>A few words, for when the game has no window. Returns when the player has closed it. Without a display nothing happens.</summary>
    public static unsafe void Show(string title, string text)
    {
        if (!SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, text, null))
            Log.Warning($"No window could be opened for the message: {SDL_GetError()}");
    }
}

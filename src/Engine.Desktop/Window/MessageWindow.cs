using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

/// <summary>A small window of the system's own with a few words in it, for when the game has none.</summary>
public static class MessageWindow
{
    /// <summary>Returns when the player has closed it. Without a display nothing happens.</summary>
    public static unsafe void Show(string title, string text)
    {
        if (!SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, text, null))
            Log.Warning($"No window could be opened for the message: {SDL_GetError()}");
    }
}

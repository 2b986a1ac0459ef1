using System.Text;
using SDL;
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
        if (!SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, text, null))
            Log.Warning($"No window could be opened for the message: {SDL_GetError()}");
    }

    /// <summary>A question with two answers. False also when no window can be opened for it.</summary>
    public static unsafe bool Ask(string title, string text, string yes, string no)
    {
        const int Yes = 1;
        fixed (byte* titleBytes = Encode(title), textBytes = Encode(text), yesBytes = Encode(yes), noBytes = Encode(no))
        {
            var answers = stackalloc SDL_MessageBoxButtonData[]
            {
                new() { flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT, buttonID = Yes, text = yesBytes },
                new() { flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT, text = noBytes },
            };
            var question = new SDL_MessageBoxData
            {
                flags = SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, title = titleBytes, message = textBytes, numbuttons = 2, buttons = answers,
            };
            int answer;
            if (SDL_ShowMessageBox(&question, &answer))
                return answer == Yes;
        }
        Log.Warning($"No window could be opened for the question: {SDL_GetError()}");
        return false;
    }

    private static byte[] Encode(string text) => Encoding.UTF8.GetBytes(text + '\0');
}

using Vorax.Content.Menus;

namespace Vorax.Content.Boards;

/// <summary>
/// Asks by what name boards and other players shall know whoever plays now. Somebody else's name makes him the player, with his own
/// runs and achievements.
/// </summary>
internal sealed class NameEntry : Component
{
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    private const int MostLetters = 12;

    private CellButton opener = null!;

    /// <summary>Adds the button that tells the present name, and what it opens.</summary>
    public static void Add(GameObject screens, GameObject root, Vector2 place, AuthoredEvent<bool> shown, Action? onChanged = null)
    {
        var entry = root.Add<NameEntry>();
        entry.opener = CellButton.Add(root, "Name", place, new Vector2(0.84f, 0.22f), out var button);
        var pad = LetterPad.Add(screens, "boards_name_question", "boards_name_done", new Vector2(2.9f, 2), Letters, columns: 9, MostLetters, name => entry.Accept(name, onChanged));
        button.onPressed.Add(() => pad.Open(""));
        shown.Add(button.SetVisible);
        // Another screen may have changed it.
        shown.Add(_ => entry.ShowName());
    }

    private void Accept(string name, Action? onChanged)
    {
        PlatformManager.Instance?.LogIn(name);
        ShowName();
        onChanged?.Invoke();
    }

    private void ShowName() => opener.Label.Text.Text = PlatformManager.Instance?.loggedInUserName ?? "";
}

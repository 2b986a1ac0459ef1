using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>Tells a player in the menu why he is no longer online.</summary>
internal sealed class Farewell : Component
{
    /// <summary>Whoever is thrown out in the middle of a fight goes on pressing his keys for a moment.</summary>
    private const float SecondsToRead = 1;

    private Question pane = null!;
    private UIButton answer = null!;

    public static void Add(GameObject screens, string textId)
    {
        var farewell = new GameObject("Farewell", screens).Add<Farewell>();
        farewell.pane = new Question(screens, textId, new Vector2(3.4f, 1));
        var answer = farewell.answer = farewell.pane.Answer("settings_reset_continue", 0, () => farewell.pane.Pane.SetVisible(false));
        answer.leadsBack = true;
        answer.SetFocused(true);
        answer.SetEnabled(false);
        farewell.pane.Pane.SetVisible(false);
    }

    // Before anything of the menu below can be used.
    protected override void OnStart()
    {
        pane.Pane.SetVisible(true);
        CallLater(() => answer.SetEnabled(true), SecondsToRead);
    }
}

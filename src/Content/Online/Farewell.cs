using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>Tells a player in the menu why he is no longer online.</summary>
internal sealed class Farewell : Component
{
    private Question pane = null!;

    public static void Add(GameObject screens, string textId)
    {
        var farewell = new GameObject("Farewell", screens).Add<Farewell>();
        farewell.pane = new Question(screens, textId, new Vector2(3.4f, 1));
        var button = farewell.pane.Answer("settings_reset_continue", 0, () => farewell.pane.Pane.SetVisible(false));
        button.leadsBack = true;
        button.SetFocused(true);
        farewell.pane.Pane.SetVisible(false);
    }

    // The menu itself comes up in the same frame.
    protected override void OnStart() => CallLater(() => pane.Pane.SetVisible(true), 0.4f);
}

/*
 * Gives a presentation its screen layer and a list of parts that appear and go together. The
 * constructor subscribes Show to the experience's onVisible, so the experience must exist before
 * its stage.
 */
using Vorax.Content.Menus;

namespace Vorax.Content.Progress;

/// <summary>What every presentation stands on: a dialog before the player's eyes.</summary>
internal sealed class UnlockStage
{
    private readonly List<Appearing> parts = [];
    private readonly UILayer layer;

    public UnlockStage(GameObject root, UnlockExperience experience)
    {
        layer = UILayer.Add(FitToView.Add(root), "Layer");
        experience.onVisible.Add(Show);
    }

    public GameObject Screen => layer.Object;

    public void Show(bool shown)
    {
        layer.SetOpen(shown);
        foreach (var part in parts)
            part.IsWanted = shown;
    }

    /// <summary>
    /// Only kept parts follow Show. Keep does not apply the present state, so a part added after
    /// Show(true) waits for the next call. The continue button is not kept; it merely sits on the
    /// layer's object.
    /// </summary>
    public T Keep<T>(T part) where T : Appearing
    {
        parts.Add(part);
        return part;
    }

    public void Pane(Vector2 place, Vector2 size, Color edge)
    {
        var glass = Keep(GlassPanel.Add(Screen, "Glass", place, size));
        (glass.Edge, glass.IsThick) = (edge, true);
    }

    public TextLocalizationController Say(string id, Vector2 place, TextStyle style, Vector2 room) =>
        Keep(Caption.Say(Screen, id, place, style, room)).Words.Object.Get<TextLocalizationController>()!;

    public UIButton AddContinue(Vector2 place)
    {
        CellButton.Add(Screen, "unlock_continue", place, new Vector2(0.9f, 0.24f), out var button);
        button.leadsBack = true;
        button.SetFocused(true);
        return button;
    }
}

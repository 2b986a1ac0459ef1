using System.Diagnostics;

namespace Vorax.Content.Match;

/// <summary>F1 in a match of a developer's build: what can be switched off to see what it costs or hides.</summary>
internal sealed class DeveloperMenu : Component
{
    private static readonly Template Line = new("Menu line", static root =>
        root.Add<TextRenderer>().Style = new TextStyle(0.08f) { Anchor = TextAnchor.Middle });

    private DebugMenu menu = null!;

    [Conditional("DEBUG")]
    public static void Add(GameObject root)
    {
        var made = new GameObject("Developer menu", root);
        var menu = made.Add<DebugMenu>();
        menu._menuItemPrefab = Line;
        menu._menuParent = new GameObject("Lines", made);
        made.Add<DeveloperMenu>().menu = menu;
    }

    protected override void OnStart()
    {
        menu.AddObjectTypeToggle<MeshRenderer>(toggleGameobject: false);
        menu.AddObjectTypeToggle<ParticleSystem>(toggleGameobject: false);
        menu.AddObjectTypeToggle<HookPoint>(toggleGameobject: true);
    }
}

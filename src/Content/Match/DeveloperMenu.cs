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

    /// <summary>Side by side in rows, all at once.</summary>
    private const int Explosions = 36;
    private const float ExplosionsApart = 15;

    private static bool FlyThroughWalls() =>
        EntityManager.Instance?.player.OrNone() is { } player && (player.noClipActive = !player.noClipActive);

    private bool SetOffExplosions()
    {
        int row = (int)MathF.Ceiling(MathF.Sqrt(Explosions));
        var corner = new Vector3(-ExplosionsApart * row / 2, 150 - ExplosionsApart * row / 2, 0);
        for (int i = 0; i < Explosions; i++)
            SimplePool.Spawn(Enemies.GruntTemplates.Grunt.Specimen.Get<GrappleEnemy>()!.deathEffectPrefab, corner + new Vector3(i % row, i / row, 0) * ExplosionsApart, Quaternion.Identity);
        return false;
    }

    protected override void OnStart()
    {
        menu.AddObjectTypeToggle<MeshRenderer>(toggleGameobject: false);
        menu.AddObjectTypeToggle<ParticleSystem>(toggleGameobject: false);
        menu.AddObjectTypeToggle<HookPoint>(toggleGameobject: true);
        menu.AddToggle(FlyThroughWalls, "No clip", initialState: false);
        menu.AddToggle(SetOffExplosions, "Explosions", initialState: false);
    }
}

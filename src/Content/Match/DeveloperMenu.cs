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
    private const float SlowestPhysics = 20;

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

    /// <summary>Tried one after the other; the first is the game's own.</summary>
    private static readonly float[] Factors = [1, 2, 4, 0, 0.5f];

    // Each press tries the next factor of what the value was when the menu came.
    private void AddFactor(string name, Func<float> read, Action<float> write)
    {
        float usual = read();
        int chosen = 0;
        menu.AddMenuItem(new StateItem<float>(Next, name, usual));

        float Next()
        {
            chosen = (chosen + 1) % Factors.Length;
            write(usual * Factors[chosen]);
            return read();
        }
    }

    // All of one name together, such as the birds of a place.
    private void AddMarked()
    {
        foreach (var alike in World.Roots.Where(static part => part.Tag == DebugMenu.Marked).GroupBy(static part => part.Name))
        {
            GameObject[] parts = [.. alike];
            menu.AddToggle(Flip, alike.Key, initialState: true);

            bool Flip()
            {
                bool isOn = !parts[0].ActiveSelf;
                Array.ForEach(parts, part => part.SetActive(isOn));
                return isOn;
            }
        }
    }

    protected override void OnStart()
    {
        var air = World.Drawing.Atmosphere;
        AddFactor("Enemies of a stream", static () => GraphicsManager.voraxCountMultiplier, static scale => GraphicsManager.voraxCountMultiplier = scale);
        AddFactor("Fog begins", () => air.FogStart, start => air.FogStart = start);
        AddFactor("Fog ends", () => air.FogEnd, end => air.FogEnd = end);
        AddFactor("Ground fog", () => air.GroundFogDensity, density => air.GroundFogDensity = density);
        AddFactor("Ground fog thins", () => air.GroundFogFalloff, falloff => air.GroundFogFalloff = falloff);
        AddFactor("Light in the fog", () => air.FogLightExponent, exponent => air.FogLightExponent = exponent);
        AddFactor("Physics steps a second", () => Clock.PhysicsRate, rate => Clock.PhysicsRate = Math.Max(rate, SlowestPhysics));
        AddMarked();
        menu.AddObjectTypeToggle<MeshRenderer>(toggleGameobject: false);
        menu.AddObjectTypeToggle<ParticleSystem>(toggleGameobject: false);
        menu.AddObjectTypeToggle<HookPoint>(toggleGameobject: true);
        menu.AddToggle(FlyThroughWalls, "No clip", initialState: false);
        menu.AddToggle(SetOffExplosions, "Explosions", initialState: false);
    }
}

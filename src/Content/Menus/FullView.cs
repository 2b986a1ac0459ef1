namespace Vorax.Content.Menus;

/// <summary>The place far from every arena where settings are made in the middle of a level.</summary>
internal static class FullView
{
    private const float Radius = 40;

    private static readonly Vector3 Place = new(0, 2500, 0);

    /// <summary>A night that is darkest above, with slow bands of light.</summary>
    private static readonly Shader Night = new("Night")
    {
        Sides = Sides.Both,
        IsLit = false,
        HasFog = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec3 way = normalize(p.local);
                float wave = sin(way.x * 3.0 + _Time.y * 0.05) * 0.12 + sin(way.z * 5.0 - _Time.y * 0.07) * 0.06;
                float band = exp(-pow((way.y - 0.16 - wave) * 6.0, 2.0));
                vec3 ground = mix(vec3(0.004, 0.03, 0.042), vec3(0.001, 0.005, 0.014), smoothstep(-0.2, 0.7, abs(way.y)));
                s.emission = ground + vec3(0.012, 0.075, 0.068) * band;
            }
            """,
    };

    private static readonly Mesh Dome = new MeshBuilder().Sphere(Vector3.Zero, Radius, 4).Build("Night");

    /// <summary>Made once, for the rig of the player.</summary>
    public static void Add(GameObject rig)
    {
        var root = new GameObject("Full view") { LocalPosition = Place };
        var fullView = root.Add<PauseMenuFullscreenController>();
        fullView.goBackgroundSphere = new GameObject("Night", root);
        fullView.goBackgroundSphere.Add<MeshRenderer>().Show(Dome, new Material(Night));
        var screens = FitToView.Add(root);
        screens.Add<UILayer>();
        HexField.Add(fullView.goBackgroundSphere, MenuStage.Distance + 0.5f);
        var settings = SettingsScreen.Add(screens);
        settings.onBack.Add(fullView.Hide);
        fullView.settingsController = settings;
        var codex = CodexScreen.Add(screens);
        codex.onBack.Add(fullView.Hide);
        fullView.codexController = codex;
        root.Enter();
        root.KeepAcrossScenes();
        rig.GetInChildren<PauseMenuController>(includeInactive: true)!.fullscreenController = fullView;
    }
}

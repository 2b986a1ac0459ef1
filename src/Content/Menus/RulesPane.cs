namespace Vorax.Content.Menus;

/// <summary>How hard it shall be, and changes to the rules, one below the other.</summary>
internal static class RulesPane
{
    public const float Width = 2.04f;
    private const float ModRadius = 0.155f;
    private const float ModDistance = 0.346f;

    private static readonly TextStyle Small = new(0.07f, MenuColors.Faint) { Align = TextAlign.Left };

    /// <param name="parent">Of the screen.</param>
    /// <param name="corner">The upper left one.</param>
    /// <param name="difficulty">For the screen to show and hide.</param>
    /// <param name="mods">The same.</param>
    /// <returns>The words between them.</returns>
    public static IReadOnlyList<Appearing> Add(GameObject parent, Vector2 corner, out LevelDifficultyMenuController difficulty, out LevelModsMenuController mods)
    {
        var pane = new GameObject("Rules", parent) { LocalPosition = new Vector3(corner, 0) };
        difficulty = DifficultyRow.Add(pane, new Vector2(Width / 2, -0.18f), Width);
        var level = Caption.Write(pane, "Difficulty explained", new Vector2(Width, 0), Small with { Align = TextAlign.Right, Color = MenuColors.Gold }, new Vector2(1.55f, 0.1f));
        var explanation = level.Words.Object.Add<UIToggleHoverElementText>();
        explanation.textMesh = level.Words.Text;
        explanation.hoverElements = [.. difficulty.difficultyModeButtonGroup.buttons];

        mods = AddMods(pane);
        var mod = Caption.Write(pane, "Mod", new Vector2(0, -0.91f), Small with { Color = MenuColors.Gold }, new Vector2(1.6f, 0.1f));
        var hint = mod.Words.Object.Add<UIHoverElementText>();
        hint.textMesh = mod.Words.Text;
        hint.hoverElements = [mods.noEnemiesToggle!, mods.infiniteSlowmoToggle!, mods.unlimitedRapidFireToggle!, mods.respawnOnDeathToggle!, mods.lowGravityToggle!, pane.GetInChildren<LevelPhobiaModeMenuController>(includeInactive: true)!.phobiaModeButton];
        return
        [
            Caption.Say(pane, "menu_difficulty", Vector2.Zero, Small, new Vector2(Width, 0.1f)), level,
            Caption.Say(pane, "menu_mods", new Vector2(0, -0.4f), Small, new Vector2(Width, 0.1f)), mod,
        ];
    }

    private static LevelModsMenuController AddMods(GameObject pane)
    {
        var mods = new GameObject("Mods", pane).Add<LevelModsMenuController>();
        mods.noEnemiesToggle = Add("mods_no_enemies", Icons.Skull, 0);
        mods.unlimitedRapidFireToggle = Add("mods_unlimited_rapid_fire", Icons.Bolt, 1);
        mods.respawnOnDeathToggle = Add("mods_respawn_on_death", Icons.Heart, 2);
        mods.lowGravityToggle = Add("mods_low_gravity", Icons.Shard, 3);
        var phobia = new GameObject("Phobia", pane).Add<LevelPhobiaModeMenuController>();
        phobia.phobiaModeButton = Add("settings_phobia", Icons.Fin, 4);
        // Whoever cannot slow time yet finds no gap where it will be.
        mods.infiniteSlowmoToggle = Add("mods_infinite_slowmo", Icons.SlowMotion, 5);
        mods.noEnemiesToggle.onVisible.Add(phobia.SetVisible);
        return mods;

        UIButton Add(string id, Icon icon, int index)
        {
            HexButton.AddSign<UIButton>(mods.Object, id, new Vector2(ModRadius + index * ModDistance, -0.65f), ModRadius, icon, out var button);
            button.toggleable = true;
            button.hoverText = new LocalizableString(id);
            return button;
        }
    }
}

namespace Vorax.UI;

/// <summary>Changes to the rules of the next run. Each visit to the menu begins without any.</summary>
public sealed class LevelModsMenuController : LevelPanel
{
    // Each may be missing.
    public UIButton? noEnemiesToggle;
    public UIButton? infiniteSlowmoToggle;
    public UIButton? unlimitedRapidFireToggle;
    public UIButton? respawnOnDeathToggle;
    public UIButton? lowGravityToggle;

    private (UIButton? Toggle, Func<bool> Read, Action<bool> Write)[] Toggles =>
    [
        (noEnemiesToggle, static () => LevelSettings.mods.noEnemies, static active => LevelSettings.mods.noEnemies = active),
        (infiniteSlowmoToggle, static () => LevelSettings.mods.infiniteSlowmo, static active => LevelSettings.mods.infiniteSlowmo = active),
        (unlimitedRapidFireToggle, static () => LevelSettings.mods.unlimitedRapidFire, static active => LevelSettings.mods.unlimitedRapidFire = active),
        (respawnOnDeathToggle, static () => LevelSettings.mods.respawnOnDeath, static active => LevelSettings.mods.respawnOnDeath = active),
        (lowGravityToggle, static () => LevelSettings.mods.lowGravity, static active => LevelSettings.mods.lowGravity = active),
    ];

    protected override void OnCreate()
    {
        base.OnCreate();
        LevelSettings.mods.Reset();
    }

    protected override void OnStart()
    {
        InitializeToggles();
        foreach (var (toggle, _, write) in Toggles)
            toggle?.onToggled.Add(write);
    }

    public void InitializeToggles()
    {
        foreach (var (toggle, read, _) in Toggles)
            toggle?.SetToggled(read());
    }

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        foreach (var (toggle, _, _) in Toggles)
            toggle?.SetVisible(visible && (toggle != infiniteSlowmoToggle || UnlockManager.hasSlowmo));
        if (visible)
            InitializeToggles();
    }

    public void PlaySelectedLevel() => LevelManager.Instance.LoadActiveLevel(stopAudio: true, loadAsRetry: false);
}

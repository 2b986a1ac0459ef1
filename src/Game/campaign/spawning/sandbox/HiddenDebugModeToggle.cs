namespace Vorax.Campaign;

/// <summary>
/// A hidden panel with targets: whoever hits them in the right order opens the game for those who build it. Only after as many
/// hits as the order has does it tell right from wrong.
/// </summary>
public sealed class HiddenDebugModeToggle : Component
{
    /// <summary>The target that opens the panel; it stands up again when the panel closes.</summary>
    public PlayerEntity? activator;

    /// <summary>The targets on the panel.</summary>
    public List<PlayerEntity> passwordEnemies = [];

    /// <summary>Which of them to hit, one after the other; the same one may come again.</summary>
    public List<PlayerEntity> enemyPasswordSequence = [];

    private Animator? animator;
    private int currentPasswordIndex;
    private bool passwordCorrect = true;

    protected override void OnCreate() => animator = Get<Animator>();

    protected override void OnStart()
    {
        foreach (var enemy in passwordEnemies)
            enemy.OnDamageReported += Enemy_OnDamageReported;
    }

    protected override void OnDestroy()
    {
        foreach (var enemy in passwordEnemies)
            enemy.OnDamageReported -= Enemy_OnDamageReported;
    }

    public void SetActive(bool active)
    {
        animator?.SetBool(AnimatorHashes.IsActive, active);
        if (active)
        {
            World.Sound.Post("Player_UI_Play_Acquire_Weapon", Object);
            ResetPassword();
        }
        else
        {
            activator?.Reset();
        }
    }

    public void ResetPassword()
    {
        foreach (var enemy in passwordEnemies)
            enemy.Reset();
        currentPasswordIndex = 0;
        passwordCorrect = true;
    }

    /// <summary>Until the program ends: it is not saved.</summary>
    public void EnableDebug()
    {
        World.Sound.Post("Player_UI_Play_Health_Pickup", Object);
        GameSettingsManager.gameMode = GameSettingsManager.GameModes.Debug;
    }

    private void Enemy_OnDamageReported(PlayerEntity? damaging, PlayerEntity damaged, DamageTypes damageType, float damage)
    {
        // Hits between two attempts belong to neither.
        if (currentPasswordIndex >= enemyPasswordSequence.Count)
            return;
        passwordCorrect &= damaged == enemyPasswordSequence[currentPasswordIndex];
        if (++currentPasswordIndex < enemyPasswordSequence.Count)
            return;
        if (passwordCorrect)
            EnableDebug();
        else
            World.Sound.Post("Player_UI_Cant_Grapple_No_Energy", Object);
        SetActive(false);
    }
}

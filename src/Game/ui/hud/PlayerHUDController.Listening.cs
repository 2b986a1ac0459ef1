namespace Vorax.UI;

// Whom the HUD listens to: the rig for life, the managers of a scene as long as that lasts.
public sealed partial class PlayerHUDController
{
    private float slowmoPrevious = SlowmoEnergy.Most;
    private int zipsPrevious = ZipRecharge.Most;

    protected override void OnStart()
    {
        player.onHealthNormalizedChanged.Add(ShowHealth);
        player.OnSlowmoTimeChanged += ShowSlowmo;
        player.OnZipsChanged += ShowZips;
        player.OnKillStreakChanged += TellKillStreak;
        player.OnSceneBegun += BeginScene;
        GameSettingsManager.OnHUDActiveChanged += Refresh;
        if (player.pauseMenuController is { } pause)
            pause.OnPaused += Refresh;
        if (slowmoBar is not null)
            slowmoBar.OnHUDElementEnabled += bar => bar.UpdateValue(player.remainingSlowmoTime / SlowmoEnergy.Most);
        ShowHealth(player.normalizedHealth);
        ShowSlowmo(player.remainingSlowmoTime, SlowmoEnergy.Most);
        ShowZips(player.zips, ZipRecharge.Most);
        BeginScene();
    }

    protected override void OnDestroy()
    {
        player.OnSceneBegun -= BeginScene;
        GameSettingsManager.OnHUDActiveChanged -= Refresh;
        if (player.pauseMenuController is { } pause)
            pause.OnPaused -= Refresh;
    }

    // The managers of the last scene are gone, and with them whatever was heard from them.
    private void BeginScene()
    {
        animator?.Rebind();
        missileWarnings?.Clear();
        StopCountdown();
        (gameEvent, status, hint) = (null, "", "");
        lastSeconds = 0;
        timerText?.Text = "";
        if (GameManager.Instance is { } match)
        {
            match.OnGameModeSet += ShowMode;
            match.OnGameComplete += EndMatch;
            match.OnLevelStartPopupShown += ShowAll;
            match.OnHUDNotificationShown += TellNews;
            ShowMode(match.gameMode);
        }
        if (StuntManager.Instance is { } stunts)
            stunts.OnStuntTriggered += TellStunt;
        if (EntityManager.Instance is { } registry && missileWarnings is not null)
        {
            registry.OnEnemyRegistered += MeetEnemy;
            registry.OnEnemyUnregistered += LoseEnemy;
            registry.OnMissileTurned += MeetAgain;
        }
        SetGameHUDState(HUDStates.Disabled);
    }

    private void ShowHealth(float normalized)
    {
        if (healthBarController is not null)
            healthBarController.health = MathF.Round(player.healthMax * normalized);
    }

    private void ShowSlowmo(float energy, float most)
    {
        slowmoBar?.UpdateValue(energy / most);
        if (energy > slowmoPrevious)
            animator?.SetTrigger(SlowmoIncreased);
        animator?.SetFloat(SlowmoLevel, energy / most);
        slowmoPrevious = energy;
    }

    private void ShowZips(int zips, int most)
    {
        zipEnergyController?.SetEnergy(zips);
        if (zips > zipsPrevious)
            animator?.SetTrigger(ZipIncreased);
        animator?.SetFloat(ZipLevel, zips / (float)most);
        zipsPrevious = zips;
    }

    private void TellKillStreak(bool active)
    {
        if (active)
            TellNews(new LocalizableString("hud_overlay_notification_kill_streak"));
    }

    /// <summary>Now the line says how, whatever the last mines and the last wave still bring.</summary>
    private static bool hasEnded => GameManager.Instance is { isComplete: true };

    private void TellNews(LocalizableString text)
    {
        if (!hasEnded)
            PlayOverlayNotification(text);
    }

    // The announcer may be in the middle of a line; the chime is always heard.
    private void TellStunt(StuntBase stunt)
    {
        if (hasEnded)
            return;
        World.Sound.Post("Player_UI_Play_Stunt", player.Object);
        PlayOverlayNotification(stunt.hudOverlayNotificationString);
    }

    private void ShowMode(GameManager.GameMode mode) => gameModeText?.SetStringId("game_mode_" + mode.ToString().ToLowerInvariant());

    private void ShowAll() => SetGameHUDState(HUDStates.Enabled);

    private void Refresh(bool change) => ShowState();

    private void EndMatch(LevelData? level, GameManager.GameCompleteCondition condition) => missileWarnings?.Clear();

    private void MeetEnemy(GrappleEnemy enemy)
    {
        missileWarnings!.Add(enemy);
        animator?.SetBool(MissileActive, missileWarnings.isAlarmed);
    }

    private void MeetAgain(GrappleEnemy missile)
    {
        LoseEnemy(missile);
        MeetEnemy(missile);
    }

    private void LoseEnemy(GrappleEnemy enemy)
    {
        missileWarnings!.Remove(enemy);
        animator?.SetBool(MissileActive, missileWarnings.isAlarmed);
    }
}

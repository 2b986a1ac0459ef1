using System.Globalization;

namespace Vorax.Campaign;

/// <summary>
/// A new ability, tried out at once in the arena of the level that brought it. Escape leaves the lesson at any time; the ability
/// stays.
/// </summary>
public abstract class AbilityLesson : UnlockExperience
{
    private const float NewsTime = 3;

    /// <summary>What is there to practise on.</summary>
    public LevelData levelData = null!;

    /// <summary>For the ids of what is to be done next; empty when there is nothing to say.</summary>
    public readonly AuthoredEvent<string> onInstruction = new();

    /// <summary>How often of how many times.</summary>
    public readonly AuthoredEvent<string> onStatus = new();

    /// <summary>The first news: what it is that was earned.</summary>
    public readonly AuthoredEvent<bool> onNews = new();

    private Routine? lesson;
    private double startTime;

    public override bool canPlay => true;

    /// <summary>Deaths and other attempts that came to nothing.</summary>
    protected int failCount { get; set; }

    protected float timeSpent => (float)(Clock.Time - startTime);

    protected static GameManager match => GameManager.Instance!;

    protected static SpawnManager spawner => SpawnManager.Instance!;

    public override IEnumerator<Wait> DoUnlock()
    {
        failCount = 0;
        startTime = Clock.Time;
        LevelSettings.mods.infiniteSlowmo = true;
        TellStarted();
        onNews.Raise(true);
        World.Sound.Post("UI_Skill_Unlocked", Object);
        for (float left = NewsTime; left > 0 && !pressedContinue; left -= watchedTime)
            yield return Wait.Frame;
        onNews.Raise(false);

        pressedContinue = false;
        player.OnDeath += GrapplePlayer_OnDeath;
        player.OnRespawn += FailByFall;
        match.OnResetPlayerFadedOut += PreparePlayer;
        lesson = StartRoutine(Teach());
        while (lesson is { IsRunning: true } && !pressedContinue)
            yield return Wait.Frame;
        bool isDone = lesson is { IsRunning: false };
        EndPractice();
        if (!isDone)
            yield break;
        yield return Wait.Run(Conclude());
        TellCompleted();
    }

    /// <summary>What there is to do, up to the success.</summary>
    protected abstract IEnumerator<Wait> Teach();

    /// <summary>What there is to say after it.</summary>
    protected abstract IEnumerator<Wait> Conclude();

    protected abstract void AllowAbilities(GrapplePlayer rig);

    protected abstract void TellStarted();

    protected abstract void TellCompleted();

    public override void Cleanup()
    {
        lesson?.Stop();
        onNews.Raise(false);
        Instruct("");
        EndPractice();
        LevelSettings.mods.infiniteSlowmo = false;
        base.Cleanup();
    }

    private void EndPractice()
    {
        lesson?.Stop();
        if (GameManager.Instance is { } here)
            here.OnResetPlayerFadedOut -= PreparePlayer;
        if (EntityManager.Instance?.player.OrNone() is not { } rig)
            return;
        rig.OnDeath -= GrapplePlayer_OnDeath;
        rig.OnRespawn -= FailByFall;
        ClearArena(silent: false);
        rig.Reset();
        rig.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: true);
        rig.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.OverlayOnly);
        SpawnManager.Instance?.MovePlayerToStartPosition();
        rig.RecenterPlayer(resetPosition: false);
    }

    /// <summary>Says what to do next.</summary>
    protected void Instruct(string textId, int goal = 0)
    {
        onInstruction.Raise(textId);
        Count(0, goal);
    }

    protected void Count(int done, int goal) =>
        onStatus.Raise(goal == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"{done}/{goal}"));

    protected void PreparePlayer()
    {
        var rig = player;
        rig.Reset();
        rig.SetPlayerState(GrapplePlayer.PlayerState.Play, releaseGrapples: true);
        rig.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.Enabled);
        AllowAbilities(rig);
    }

    protected virtual void GrapplePlayer_OnDeath(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType)
    {
        failCount++;
        ClearArena(silent: false);
        match.ResetPlayer();
    }

    // Where a match would go on after a fall, as on Easy, a lesson begins anew: its waves are as good as over.
    private void FailByFall() => GrapplePlayer_OnDeath(null, player, DamageTypes.Falling);

    protected static void ClearArena(bool silent)
    {
        SpawnManager.Instance?.StopSpawning();
        if (EntityManager.Instance is not { } registry)
            return;
        registry.DespawnAllEnemies(silent);
        registry.KillAllCollectionTokens();
        registry.KillAllShards();
    }

    /// <summary>Back to the start, behind a fade. A way back that has begun already is as good as a new one.</summary>
    protected IEnumerator<Wait> BringPlayerBack()
    {
        bool isBack = false;
        match.OnResetPlayerComplete += Note;
        match.ResetPlayer();
        while (!isBack)
            yield return Wait.Frame;
        match.OnResetPlayerComplete -= Note;
        AllowAbilities(player);

        void Note() => isBack = true;
    }

    protected IEnumerator<Wait> ReadPage(string textId)
    {
        Instruct(textId);
        OfferToContinue();
        while (!pressedContinue)
            yield return Wait.Frame;
        World.Sound.Post("Player_UI_Play_Tutorial_Complete_Section", Object);
    }
}

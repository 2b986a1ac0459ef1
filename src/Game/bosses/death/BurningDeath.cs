namespace Vorax.Bosses;

/// <summary>How a boss dies that burns for some seconds: the match is won at once, and the boss is gone when its last scene is over.</summary>
internal sealed class BurningDeath(EnemyAI boss, BossFrame frame)
{
    private LaserBossDeathExplosion? scene;
    private Func<bool>? finishKill;
    private Ground? ground;

    public bool HasBegun { get; private set; }

    /// <summary>Its last scene. Where the death is decided, <see cref="Begin"/> plays it.</summary>
    /// <param name="template">Carries a <see cref="LaserBossDeathExplosion"/>.</param>
    public void Show(Template? template)
    {
        scene = SimplePool.Spawn(template, boss.Position, boss.Rotation)?.Get<LaserBossDeathExplosion>();
        if (scene is not null)
            scene.rendererColorManager = boss.rendererColorManager;
    }

    /// <param name="kill">The kill as every enemy dies it, for the end of the scene.</param>
    public void Begin(Template? template, Func<bool> kill)
    {
        HasBegun = true;
        boss.health = 0;
        ground = boss.ground;
        frame.EndMatch();
        finishKill = kill;
        Show(template);
        if (scene is null)
            Finish();
        else
            scene.OnSequenceComplete += Finish;
    }

    /// <summary>For the next life.</summary>
    public void Forget()
    {
        HasBegun = false;
        if (scene is not null)
            scene.OnSequenceComplete -= Finish;
        scene = null;
    }

    private void Finish()
    {
        scene = null;
        if (finishKill?.Invoke() == true)
            EntityManager.Instance?.DespawnAllEnemies(silent: false, ground);
        finishKill = null;
    }
}

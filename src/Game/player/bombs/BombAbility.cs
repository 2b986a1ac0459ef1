namespace Vorax.Player;

/// <summary>Bombs that clear the sky. The score brings new ones.</summary>
public sealed class BombAbility : Component
{
    public int startingBombs = 2;

    /// <summary>Each brings a bomb once, when the score reaches it.</summary>
    public List<int> bombGainPointThresholds = [1000, 10000, 25000, 50000, 100000];
    public readonly AuthoredEvent<int> onBombCountChanged = new();

    private readonly List<GrappleEnemy> struck = [];
    private ScoreManager? score;

    public int bombCount
    {
        get;
        set
        {
            field = value;
            onBombCountChanged.Raise(value);
        }
    }

    protected override void OnCreate()
    {
        score = ScoreManager.Instance;
        if (score is not null)
            score.OnPointsChanged += GainBombs;
    }

    protected override void OnStart() => bombCount = startingBombs;

    protected override void OnDestroy()
    {
        if (score is not null)
            score.OnPointsChanged -= GainBombs;
    }

    protected override void OnFrame()
    {
        if (World.Actions[PlayerAction.Bomb].Pressed && EntityManager.Instance?.player is { state: GrapplePlayer.PlayerState.Play })
            UseBomb();
    }

    public void UseBomb()
    {
        if (bombCount <= 0)
            return;
        // Who dies leaves the registry, and may take others along.
        struck.Clear();
        if (EntityManager.Instance is { } registry)
            struck.AddRange(registry.enemies);
        foreach (var enemy in struck)
        {
            if (enemy.isAffectedByBomb)
                enemy.Kill(null, DamageTypes.Grenade, earnPoints: true);
        }
        bombCount--;
    }

    private void GainBombs(long oldPoints, long newPoints)
    {
        int gained = 0;
        foreach (int threshold in bombGainPointThresholds)
        {
            if (oldPoints < threshold && threshold <= newPoints)
                gained++;
        }
        if (gained > 0)
            bombCount += gained;
    }
}

namespace Vorax.Player;

/// <summary>Bombs that clear the sky: light runs outwards from the player, and whom it reaches dies. The score brings new ones.</summary>
public sealed class BombAbility : Singleton<BombAbility>, IPreloadablePrefab
{
    /// <summary>Metres a second.</summary>
    private const float WaveSpeed = 240;

    /// <summary>Farther off nobody is left.</summary>
    private const float WaveReach = 720;

    public int startingBombs = 2;

    /// <summary>Each brings a bomb once, when the score reaches it.</summary>
    public List<int> bombGainPointThresholds = [1000, 10000, 25000, 50000, 100000];
    public readonly AuthoredEvent<int> onBombCountChanged = new();

    /// <summary>What is seen of it. Its scale is the way that the light has come, in metres.</summary>
    public Template? wavePrefab;

    // A pool may lend the same enemy out again before the light is there.
    private readonly List<(GrappleEnemy Enemy, int Life)> doomed = [];
    private ScoreManager? score;
    private GameObject? wave;
    private Vector3 center;
    private float reached = WaveReach;

    public int bombCount
    {
        get;
        set
        {
            field = value;
            onBombCountChanged.Raise(value);
        }
    }

    /// <summary>Its light is still on its way. Until it is through no other bomb goes off.</summary>
    public bool isClearing => reached < WaveReach;

    protected override void Initialize()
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
        if (isClearing)
            Spread();
    }

    public void UseBomb()
    {
        if (bombCount <= 0 || isClearing)
            return;
        var registry = EntityManager.Instance;
        foreach (var enemy in registry?.enemies ?? [])
        {
            // Of a stream the light takes each flier by itself.
            if (enemy is { isAffectedByBomb: true, hasBody: true })
                doomed.Add((enemy, SimplePool.UseOf(enemy.Object)));
        }
        var from = registry?.player.OrNone()?.Object ?? Object;
        World.Sound.Post("Player_UI_Play_Bomb", from);
        center = from.Position;
        reached = 0;
        wave = SimplePool.Spawn(wavePrefab, center, Quaternion.Identity);
        bombCount--;
    }

    public GameObject GetGameObject() => Object;

    public Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = new Dictionary<Template, int>();
        PrefabPreloadUtility.AddToMap(map, wavePrefab, 1);
        return map;
    }

    private void Spread()
    {
        reached += WaveSpeed * Clock.DeltaTime;
        // Who dies may take others along.
        for (int i = doomed.Count - 1; i >= 0; i--)
        {
            var (enemy, life) = doomed[i];
            if (!IsStill(enemy, life) || (IsReached(enemy) && enemy.Kill(null, DamageTypes.Grenade, earnPoints: true)))
                doomed.RemoveAt(i);
        }
        if (wave is not null)
            wave.LocalScale = new Vector3(reached);
        if (!isClearing)
            EndWave();
    }

    private static bool IsStill(GrappleEnemy enemy, int life) => enemy.Exists() && !enemy.killed && SimplePool.UseOf(enemy.Object) == life;

    private bool IsReached(GrappleEnemy enemy) => Vector3.DistanceSquared(enemy.Position, center) <= reached * reached;

    private void EndWave()
    {
        doomed.Clear();
        if (wave is not null)
            SimplePool.Despawn(wave);
        wave = null;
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

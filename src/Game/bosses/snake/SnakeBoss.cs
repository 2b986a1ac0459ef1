namespace Vorax.Bosses;

/// <summary>
/// A giant snake. Each weak point that it loses makes it writhe, call minions and circle until they are dead, and come back
/// faster. Without any it only hunts and rams, until its head is destroyed.
/// </summary>
public sealed partial class SnakeBoss : SnakeEnemy
{
    private const float orbitSpawnTimeEasyMode = 4;
    private const float orbitSpawnTimeDefault = 3;
    private const float orbitSpawnTimeHardMode = 2;

    /// <summary>
    /// Where it turns round before the match begins, seen from the player and on its own side of him. It glides there and back far beside
    /// him: over his head, and his first swing ends in its coils.
    /// </summary>
    private static readonly Vector3 WaitingPlace = new(160, 80, -30);
    private const float WaitingRange = 15;

    /// <summary>The start that it gives its prey.</summary>
    private const float SpeedAtFirst = 0.4f;
    private const float TimeAtFirst = 3;

    /// <summary>Seconds for which it follows somebody before it rams, without a wound.</summary>
    public float longestFollow = 12;

    /// <summary>It rams nobody who is farther away.</summary>
    public float ramRange = 100;

    private readonly BossFrame frame;

    /// <summary>An <see cref="EnemyShield"/> that it carries while it rams.</summary>
    public Template? ramShield;

    /// <summary>What the shield faces.</summary>
    public GameObject? ramShieldForwardTarget;

    public SnakeBoss() => frame = new BossFrame(this, GetReady);

    /// <summary>Grows with each weak point that is lost: it gets that much faster and rams that much sooner.</summary>
    public float difficultyScale { get; set; }

    /// <summary>Seconds between two bombs.</summary>
    public float orbitSpawnTime { get; set; } = orbitSpawnTimeDefault;

    /// <summary>It is outside, and flies on from there.</summary>
    internal bool isLeavingRoom
    {
        get
        {
            var inside = ground?.HoldInside(Position) ?? Position;
            return inside != Position && Vector3.Dot(Object.Forward, inside - Position) < 0;
        }
    }

    public override bool skipSpawnEffects => base.skipSpawnEffects || frame.skipsEntrance;

    protected override GameObject? shieldFaces => ramShieldForwardTarget;

    // Each attack is at somebody else.
    protected override double longestHunt => double.PositiveInfinity;

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        orbitSpawnTime = difficulty.Choose(orbitSpawnTimeEasyMode, orbitSpawnTimeDefault, orbitSpawnTimeHardMode);
    }

    public override void Initialize()
    {
        difficultyScale = 0;
        base.Initialize();
        frame.Listen();
        minions.Clear();
        World.Sound.SetState("Boss_Combat", "Boss_State_Normal");
        ShowAsShadow(frame.comesAsShadow);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        World.Sound.SetState("Boss_Combat", "");
        frame.StopListening();
    }

    protected override void EndSpawnIn()
    {
        frame.EndEntrance();
        base.EndSpawnIn();
    }

    /// <summary>Begins the hunt, or glides past the player and circles the arena until the match begins.</summary>
    public override void Play()
    {
        base.Play();
        if (BossFrame.mayFight)
        {
            ChangeSpeedFor(TimeAtFirst, SpeedAtFirst);
            return;
        }
        if (prey is not { } waitsFor)
            return;
        var place = WaitingPlace with { X = Position.X < waitsFor.Position.X ? -WaitingPlace.X : WaitingPlace.X };
        snakeMovementController.SlitherToPosition(
            waitsFor.Position + place, new PositionInRangeCallback(WaitingRange, () => Orbit(applySlitherModifier: false)));
    }

    public override void Follow()
    {
        ChooseAnew();
        if (isAlone)
        {
            Orbit(applySlitherModifier: false);
            return;
        }
        ChangeAIState(new SnakeBossFollow(this, target.OrNone()?.Object, spawnDuringFollow), (byte)SnakeEnemyStates.Follow);
    }

    public override void TelegraphRam(PlayerEntity playerTarget) =>
        ChangeAIState(new SnakeBossTelegraphRam(this, playerTarget), (byte)SnakeEnemyStates.TelegraphRam, playerTarget);

    public override void Ram(PlayerEntity playerTarget) =>
        ChangeAIState(new SnakeBossRam(this, playerTarget), (byte)SnakeEnemyStates.Ram, playerTarget);

    public override void Damaged()
    {
        ChooseAnew();
        ChangeAIState(new SnakeBossDamaged(this), (byte)SnakeEnemyStates.Damaged);
    }

    public void Orbit(bool applySlitherModifier)
    {
        ChooseAnew();
        ChangeAIState(new SnakeBossOrbit(this, applySlitherModifier), (byte)SnakeEnemyStates.Orbit);
    }

    protected override void OnFrame()
    {
        // First: it warns nobody whom it must not ram.
        if (LetsGoOfPrey() && activity.What is (byte)SnakeEnemyStates.Follow or (byte)SnakeEnemyStates.TelegraphRam)
            Follow();
        base.OnFrame();
    }

    protected override bool PlayKillEffects(PlayerEntity? killingEntity, Action onComplete)
    {
        StopRoutine(burst);
        frame.EndMatch();
        World.Sound.Post(LastCry, Object);
        return base.PlayKillEffects(killingEntity, onComplete);
    }

    private void GetReady()
    {
        BossFrame.ShowHealth(this, objectTrail?.alternateSegmentCount ?? 0);
        ShowAsShadow(false);
    }

    private void ShowAsShadow(bool isShadow)
    {
        Show(rendererColorManager);
        foreach (var colors in currentSegmentRCMS)
            Show(colors);

        void Show(RendererColorManager? colors)
        {
            colors?.SetGradientMap(isShadow);
            // The entrance has left its own outline.
            colors?.Reset();
        }
    }
}

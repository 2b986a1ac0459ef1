using static Vorax.Enemies.SnakeEnemy;

namespace Vorax.Content.Bosses;

/// <summary>The head of the snake tells by jaw and hood what it is about to do.</summary>
internal sealed class SnakeLife : Component
{
    private const float JawAtRest = 6;
    private const float JawWide = 48;
    private const float ChewingSpeed = 2.2f;
    private const float HoodAtRest = 0.55f;

    /// <summary>Share of a change of jaw and hood that is left after a second.</summary>
    private const float Left = 0.01f;

    /// <summary>On a server: whoever is beside it as it spreads its hood sees that late, and must get away.</summary>
    private const double SecondsOfWarning = 0.9;

    private SnakeEnemy snake = null!;
    private float gape;
    private float flare = HoodAtRest;

    public GameObject Jaw = null!;
    public GameObject Hood = null!;

    /// <summary>A fire that kindles before it strikes: far away it is the first thing to be seen.</summary>
    public GameObject Throat = null!;

    /// <summary>Strikes only while the hood is spread.</summary>
    public Collider HoodTouch = null!;

    /// <summary>Strike at all times; on a server only while it gapes: whoever is not its prey does not watch its head all the time.</summary>
    public Collider Fangs = null!;

    // Come to rest after its entrance, it shows whom the player has before him.
    private bool IsThreatening =>
        snake is { lifeCycleState: PlayerEntity.LifeCycleState.Activating, activity.What: Activities.AtRest } or { killed: true }
        || (SnakeEnemyStates)snake.activity.What is SnakeEnemyStates.TelegraphRam or SnakeEnemyStates.Ram or SnakeEnemyStates.Damaged;

    private bool IsWarning => World.Network is not null && snake.activity.What != (byte)SnakeEnemyStates.Ram
        && TimeManager.moment - snake.activity.Start < SecondsOfWarning;

    protected override void OnCreate() => snake = Get<SnakeEnemy>()!;

    protected override void OnLateFrame()
    {
        bool isThreatening = IsThreatening;
        HoodTouch.Enabled = isThreatening && !IsWarning;
        Fangs.Enabled = HoodTouch.Enabled || World.Network is null;
        float chewing = JawAtRest * (1 + MathF.Sin((float)Clock.Time * ChewingSpeed));
        gape = Maths.Ease(gape, isThreatening ? JawWide : chewing, Left, Clock.DeltaTime);
        flare = Maths.Ease(flare, isThreatening ? 1 : HoodAtRest, Left, Clock.DeltaTime);
        Jaw.LocalRotation = Maths.Euler(gape, 0, 0);
        Throat.SetActive(snake.isActivatingOrAlive);
        Throat.LocalScale = new Vector3(Math.Max(0, flare - HoodAtRest) / (1 - HoodAtRest));
        Hood.LocalScale = new Vector3(flare, 1, 0.7f + 0.3f * flare);
    }
}

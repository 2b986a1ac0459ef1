using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>One flock in the air. Whoever dies is counted; when all are dead, the next one comes.</summary>
internal sealed class FlyingFlock : Component
{
    private const float Pause = 0.5f;
    private const float ToTheSide = 40;

    public Flock Kind = null!;

    /// <summary>Whom it faces.</summary>
    public GrapplePlayer Prey = null!;

    private readonly List<(GrappleEnemy Enemy, int Number)> flying = [];
    private float age;
    private int sent;

    public int Kills { get; private set; }

    public IEnumerable<GrappleEnemy> Alive => flying.Select(static member => member.Enemy).Where(static enemy => enemy.isAlive);

    public Vector3 VelocityOf(GrappleEnemy enemy) => VelocityOf(flying.Find(member => member.Enemy == enemy).Number);

    private Vector3 VelocityOf(int number) => Object.TransformDirection(Kind.Velocity(number, age));

    protected override void OnStart() => Come();

    protected override void OnFrame()
    {
        age += Clock.DeltaTime;
        Kills += flying.RemoveAll(static member => member.Enemy.killed);
        foreach (var (enemy, number) in flying)
            enemy.Position += VelocityOf(number) * Clock.DeltaTime;
        if (flying.Count == 0 && age > 0)
            age = -Pause;
        else if (flying.Count == 0 && age + Clock.DeltaTime >= 0)
            Come();
    }

    protected override void OnDestroy()
    {
        foreach (var (enemy, _) in flying)
            enemy.Despawn(silent: true);
    }

    private void Come()
    {
        age = 0;
        // Never twice in the same place, where something may still burn.
        var middle = Position + new Vector3(sent++ % 2 * 2 - 1, 0, 0) * ToTheSide;
        Rotation = Maths.LookRotation(middle - Prey.Position) * Maths.Euler(0, 0, World.Random.Range(-30f, 30));
        for (int i = 0; i < Kind.Size; i++)
        {
            var enemy = SimplePool.Spawn(TrainingTargetTemplate.Template, middle + Object.TransformDirection(Kind.Place(i)), Quaternion.Identity).Get<GrappleEnemy>()!;
            // Each one has to be shot: no fire that runs from one to the next.
            enemy.killSpherePrefab = null;
            enemy.Get<Straggler>()!.Enabled = false;
            enemy.healthMax = Kind.Health;
            enemy.health = Kind.Health;
            flying.Add((enemy, i));
        }
    }
}

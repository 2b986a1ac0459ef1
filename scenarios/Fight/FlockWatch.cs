namespace Vorax.Scenarios;

/// <summary>Counts what a flock does wrong: enemies that overlap, fly into rock or jerk.</summary>
internal sealed class FlockWatch : Component
{
    /// <summary>Two grunts nearer than this overlap.</summary>
    private const float Touching = 2.5f;

    /// <summary>A grunt nearer than this to the prey did not make way.</summary>
    private const float Brushing = 3;

    /// <summary>Change of velocity from one frame to the next that an eye sees as a jerk, in metres a second.</summary>
    private const float Jerk = 5;

    private readonly Dictionary<GrappleEnemy, (Vector3 Place, Vector3 Velocity)> last = [];
    private readonly Collider[] rock = new Collider[1];
    private long looks;
    private long touches;
    private long buried;
    private long jerks;
    private long brushes;
    private long frames;

    public GameObject? Prey;

    public double TouchingShare => touches / (double)looks;

    public double BuriedShare => buried / (double)looks;

    public double JerksPerMinute => jerks / (looks / 60.0 / 60);

    public double BrushesPerMinute => brushes / (frames / 60.0 / 60);

    protected override void OnLateFrame()
    {
        frames++;
        var enemies = EntityManager.Instance!.enemies.Where(static enemy => enemy.isAlive).ToList();
        foreach (var enemy in enemies)
            Look(enemy, enemies);
    }

    private void Look(GrappleEnemy enemy, List<GrappleEnemy> all)
    {
        looks++;
        var place = enemy.Position;
        if (all.Exists(other => other != enemy && Vector3.DistanceSquared(other.Position, place) < Touching * Touching))
            touches++;
        if (World.Physics.OverlapSphere(place, 0.5f, rock, Layers.Mask(Layers.Environment)) > 0)
            buried++;
        if (!last.TryGetValue(enemy, out var before))
            before = (place, Vector3.Zero);
        var velocity = (place - before.Place) / Clock.DeltaTime;
        if (Vector3.Distance(velocity, before.Velocity) > Jerk)
            jerks++;
        if (Prey is not null && Vector3.Distance(place, Prey.Position) < Brushing && Vector3.Distance(before.Place, Prey.Position) >= Brushing)
            brushes++;
        last[enemy] = (place, velocity);
    }
}

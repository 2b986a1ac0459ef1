/*
 * Keeps three shooters of one template in the air and counts what they fire and how often the
 * player reports damage. OnFrame replaces whoever is gone through Send, which has Listen hook the
 * firing event that suits the shooter's class. Single shots go straight into Shots, lasting fire
 * goes through Pour, and CountHit reads what Pour recorded so that one pour scores at most one
 * hit. Kind and Player must be set before OnStart.
 */
namespace Vorax.Scenarios;

/// <summary>Some shooters of one kind against somebody who swings and never dies: how often they shoot, and how often they hit.</summary>
internal sealed class ShooterTrial : Component
{
    private const int Shooters = 3;

    public Template Kind = null!;
    public GrapplePlayer Player = null!;

    private readonly List<GrappleEnemy> shooters = [];

    /// <summary>Those that burn or pour for a while, and when they last did. All of that is one shot, and hits once.</summary>
    private readonly Dictionary<PlayerEntity, double> pouring = [];
    private readonly HashSet<PlayerEntity> hitInThisShot = [];
    /// <summary>
    /// The pool may hand out the same shooter again: whoever is in here has his handlers already,
    /// and a second set would count his shots twice.
    /// </summary>
    private readonly HashSet<GrappleEnemy> known = [];

    /// <summary>Missiles, bullets, or whole beams.</summary>
    public int Shots { get; private set; }

    public int Hits { get; private set; }

    /// <summary>
    /// 40 shots and 10 hits give 0.75; without any shot or hit it is 1.
    /// </summary>
    public float Dodged => 1 - Hits / (float)Math.Max(1, Shots);

    protected override void OnStart()
    {
        Player.OnDamageReported += CountHit;
        // As a level does: nothing is made in the middle of a fight.
        var needed = new Dictionary<Template, int>();
        PrefabPreloadUtility.AddToMap(needed, Kind, Shooters * 2);
        foreach (var (template, quantity) in needed)
            SimplePool.Preload(template, quantity);
    }

    protected override void OnDestroy()
    {
        Player.OnDamageReported -= CountHit;
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
    }

    protected override void OnFrame()
    {
        // Those still activating stay listed, or each frame would send three more until the first
        // came alive.
        shooters.RemoveAll(static shooter => !shooter.isActivatingOrAlive);
        while (shooters.Count < Shooters)
            Send();
    }

    private void Send()
    {
        var spawner = SpawnManager.Instance!;
        var place = spawner.ground.GetSpawnPosition(SpawnWaveData.Position.RandomReduced);
        var shooter = spawner.ground.SpawnEntity(Kind, place, Maths.LookRotation(Player.Position - place), null)!.Get<GrappleEnemy>()!;
        if (known.Add(shooter))
            Listen(shooter);
        shooters.Add(shooter);
    }

    private void Listen(GrappleEnemy shooter)
    {
        switch (shooter)
        {
            case GrappleHitscanEnemy platform:
                platform.onHitscanFire.Add(() => Shots++);
                break;
            case GrappleProjectileEnemy turret:
                turret.onProjectileFire.Add(() => Pour(turret));
                break;
            case LaserEnemy laser:
                laser.OnLaserEnemyStateChanged += (_, phase) =>
                {
                    if (phase == LaserEnemyStates.Fire)
                        Pour(laser);
                };
                break;
            case Sharpshooter:
                shooter.guns[0].onFire.Add(() => Shots++);
                break;
            default:
                // A salvo of four counts as four shots.
                shooter.guns[0].OnProjectilesFired += fired => Shots += fired.Count;
                break;
        }
    }

    private void Pour(GrappleEnemy shooter)
    {
        // Calls at 0, 0.5 and 1.4 s are one shot; the next at 2.5 s comes 1.1 s later and begins
        // another, which may hit again.
        if (!pouring.TryGetValue(shooter, out double last) || Clock.Time - last > 1)
        {
            Shots++;
            hitInThisShot.Remove(shooter);
        }
        pouring[shooter] = Clock.Time;
    }

    private void CountHit(PlayerEntity? damaging, PlayerEntity damaged, DamageTypes damageType, float damage)
    {
        Player.health = Player.healthMax;
        // Add is true only for the first hit since Pour began that shot; damage from anybody else,
        // or from nobody, counts each time.
        if (damaging is null || !pouring.ContainsKey(damaging) || hitInThisShot.Add(damaging))
            Hits++;
    }
}

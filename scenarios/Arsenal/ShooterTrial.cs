using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.AI;
using Vorax.Campaign.Weapons;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Some shooters of one kind against somebody who swings and never dies: how often they shoot, and how often they hit.</summary>
internal sealed class ShooterTrial : Component
{
    private const int Shooters = 3;

    public Template Kind = null!;
    public GrapplePlayer Player = null!;

    private readonly List<GrappleEnemy> shooters = [];
    private readonly HashSet<PlayerEntity> hitByBeam = [];

    /// <summary>Missiles, bolts or whole beams.</summary>
    public int Shots { get; private set; }

    public int Hits { get; private set; }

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
        foreach (var gun in shooters.SelectMany(static shooter => shooter.guns))
            gun.OnProjectilesFired -= CountShots;
    }

    protected override void OnFrame()
    {
        shooters.RemoveAll(static shooter => !shooter.isActivatingOrAlive);
        while (shooters.Count < Shooters)
            Send();
    }

    private void Send()
    {
        var spawner = SpawnManager.Instance!;
        var place = spawner.GetSpawnPosition(SpawnWaveData.Position.RandomReduced);
        var shooter = spawner.SpawnEntity(Kind, place, Maths.LookRotation(Player.Position - place), null)!.Get<GrappleEnemy>()!;
        foreach (var gun in shooter.guns)
        {
            gun.OnProjectilesFired -= CountShots;
            gun.OnProjectilesFired += CountShots;
        }
        if (shooter is LaserEnemy laser)
            laser.OnLaserEnemyStateChanged += (_, _) => hitByBeam.Remove(laser);
        shooters.Add(shooter);
    }

    private void CountShots(List<GameObject> fired) => Shots += fired.Count;

    private void CountHit(PlayerEntity? damaging, PlayerEntity damaged, DamageTypes damageType, float damage)
    {
        Player.health = Player.healthMax;
        if (damageType == DamageTypes.Laser && !hitByBeam.Add(damaging!))
            return;
        Hits++;
    }
}

using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>
/// On a server: everybody who is protected by something, always as many of each. Players cannot fall there: that would only cost time.
/// </summary>
internal sealed class GuardRange : Component
{
    private static readonly (Template Kind, int Count)[] Guarded =
    [
        (GruntTemplates.GuardedGrunt, 4), (ZoidTemplate.Leader, 3), (ZoidTemplate.Follower, 3),
        (GruntTemplates.Grunt, 3), (GuardianTemplate.Template, 2), (TwisterTemplates.Twister, 2), (MechanicTemplate.Template, 1),
    ];

    /// <summary>They outlive their shields, so that these grow back.</summary>
    private const int Lasting = 4;
    private const float Plenty = 100_000;

    private readonly List<GrappleEnemy> lasting = [];

    protected override void OnFrame()
    {
        if (Ground.home is not { } ground || EntityManager.Instance is not { } registry)
            return;
        foreach (var player in registry.players)
            player.health = player.healthMax;
        while (lasting.Count < Lasting)
        {
            var target = ground.Spawn(TrainingTargetTemplate.Template, ground.box.Center + World.Random.InsideUnitSphere * 45, Quaternion.Identity)!.Get<GrappleEnemy>()!;
            target.healthMax = Plenty;
            target.health = Plenty;
            target.CreateShield(Shields.SquadBubble);
            lasting.Add(target);
        }
        foreach (var (kind, count) in Guarded)
        {
            if (registry.enemies.Count(enemy => enemy.Object.Template == kind) < count)
                ground.Spawn(kind, ground.box.Center + World.Random.InsideUnitSphere * 45, World.Random.Rotation);
        }
    }
}

using Vorax.Content.Bosses;
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>Somebody on whom each weapon is tried.</summary>
/// <param name="Name">One word.</param>
/// <param name="Kind">What he is.</param>
internal sealed record Prey(string Name, Template Kind)
{
    public static readonly IReadOnlyList<Prey> All =
    [
        new("free", GruntTemplates.Grunt),
        new("guarded", GruntTemplates.GuardedGrunt),
        new("squad", ZoidTemplate.Leader) { Followers = 3 },
        new("mine", FlyingMines.Drifting),
        .. BossCatalogue.All.Select(static boss => new Prey(boss.Name, Giants.Of(boss)!.entityPrefab!) { IsBoss = true }),
    ];

    public bool IsBoss { get; private init; }

    /// <summary>Who fly in his shield.</summary>
    public int Followers { get; private init; }

    public GrappleEnemy Send(Vector3 place)
    {
        for (int i = 0; i < Followers; i++)
            SimplePool.Spawn(ZoidTemplate.Follower, place + new Vector3(i * 4 - 4, 3, 5), Quaternion.Identity);
        return SimplePool.Spawn(Kind, place, Quaternion.Identity)!.GetInChildren<GrappleEnemy>()!;
    }

    /// <summary>What one shoots at: him, or a part of a boss that can be hurt. None: not yet.</summary>
    public GrappleEnemy? FindAim(GrappleEnemy whole)
    {
        if (!whole.isAlive || !IsBoss)
            return whole.isAlive ? whole : null;
        return EntityManager.Instance!.enemies.FirstOrDefault(enemy => enemy != whole && enemy.isAlive && BossPlayers.CanBeHurt(enemy) && !IsMinion(enemy));
    }

    private static bool IsMinion(GrappleEnemy enemy) => EnemyCatalogue.All.Any(kind => kind.Forms.Contains(enemy.Object.Template));

    /// <summary>Whether somebody who was hurt is that one, a part of him, or what guards him.</summary>
    public static bool IsOf(GrappleEnemy aim, PlayerEntity hurt) => WholeOf(aim) == WholeOf(hurt);

    private static PlayerEntity WholeOf(PlayerEntity part)
    {
        while ((part is EnemyShield shield ? shield.bearer : (part as GrappleEnemy)?.carrier) is { } whole)
            part = whole;
        return part;
    }
}

namespace Vorax.Scenarios;

/// <summary>How somebody fights a boss.</summary>
public enum BossPlayer
{
    /// <summary>Shoots at whatever can be hurt, with a steady hand.</summary>
    Practised,

    /// <summary>Only stays alive. The fight must go on around him.</summary>
    Dodger,

    /// <summary>Never shoots at the boss or his parts.</summary>
    MinionHunter,
}

internal static class BossPlayers
{
    public static FightBot Make(this BossPlayer who, GrapplePlayer rig, ScriptedActions keys) => new(rig, keys)
    {
        WantedSpeed = 65,
        Wobble = 0.022f,
        SecondsBeforeSwitch = 0.3f,
        Shoots = who != BossPlayer.Dodger,
        IsTarget = who == BossPlayer.MinionHunter ? static enemy => CanBeHurt(enemy) && !IsOfBoss(enemy) : CanBeHurt,
    };

    public static bool CanBeHurt(GrappleEnemy enemy) =>
        enemy is { canBeTargeted: true, invulnerable: false }
        && !(enemy.weakpointsPreventDamage && enemy.weakpointMonitor is { remainingWeakPointCount: > 0 });

    public static bool IsOfBoss(GrappleEnemy enemy) => enemy.healthMax >= LeastHealthOfBoss || enemy.carrier is not null;

    /// <summary>No minion has that much.</summary>
    public const float LeastHealthOfBoss = 30;
}

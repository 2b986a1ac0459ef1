using static Vorax.Player.PlayerHand;

namespace Vorax.Scenarios;

/// <summary>Puts one weapon after the other into the hand of somebody who shoots at whom he is shown.</summary>
internal sealed class WeaponTrial
{
    private const double LongestArrival = 20;
    private const double LongestDraw = 2;

    /// <summary>In which a shield grows, and its squad gathers in it.</summary>
    private const double Gathering = 1.5;

    /// <summary>Time for some throws, also of a gun that rests for nine seconds.</summary>
    private const double LongestFight = 20;

    /// <summary>Metres before somebody in which nothing else may be, and how wide.</summary>
    private const float Sight = 50;
    private const float Girth = 1;

    private static readonly Vector3 Place = new(0, 150, 0);

    private readonly TrialSky sky;
    private PassingShooter? shooter;

    public WeaponTrial(TrialSky sky)
    {
        this.sky = sky;
        sky.Player.Play((player, keys) => (shooter = new PassingShooter(player, keys)).Play);
    }

    /// <param name="weapon">In his right hand.</param>
    /// <param name="prey">Whom he shoots at.</param>
    /// <param name="speed">Metres a second towards him.</param>
    /// <returns>Whether that harms.</returns>
    public bool Harms(HandObjects weapon, Prey prey, float speed)
    {
        var whole = Judge(() => prey.Send(Place));
        bool hasCome = sky.RunUntil(() => Judge(() => prey.FindAim(whole)) is not null, LongestArrival);
        // A new one each time: it is loaded and rested.
        Draw(HandObjects.EmptyHand);
        Draw(weapon);
        sky.RunUntil(static () => false, Gathering);
        bool isHarmed = hasCome && Judge(() => prey.FindAim(whole)) is { } aim && Shoot(weapon, whole, aim, speed, holds: prey.IsBoss);
        Judge(Clear);
        return isHarmed;
    }

    /// <param name="holds">Whether the whole stays where it is: otherwise it would be luck to hit a part.</param>
    private bool Shoot(HandObjects weapon, GrappleEnemy whole, GrappleEnemy aim, float speed, bool holds)
    {
        bool isHarmed = false;
        var registry = Judge(static () => EntityManager.Instance!);
        registry.OnDamageReported += Hear;
        aim.OnDeath += HearDeath;
        (aim as EnemyAI)?.Stop();
        var place = whole.Position;
        shooter!.Begin(weapon, () => FindSeen(aim), () => Judge(() => FindWay(whole, aim)), speed, sways: holds);
        sky.RunUntil(() => Judge(() =>
        {
            if (holds)
                whole.Position = place;
            return isHarmed;
        }), LongestFight);
        shooter.End();
        registry.OnDamageReported -= Hear;
        aim.OnDeath -= HearDeath;
        return isHarmed;

        void Hear(PlayerEntity? by, PlayerEntity hurt, DamageTypes type, float damage, float timeScale) =>
            isHarmed |= damage > 0 && IsShot(by, type) && Prey.IsOf(aim, hurt);

        // What a black hole ends has never been hurt.
        void HearDeath(PlayerEntity? by, PlayerEntity dead, DamageTypes type) => isHarmed |= IsShot(by, type);
    }

    // Whoever rams somebody in passing has shot nobody.
    private static bool IsShot(PlayerEntity? by, DamageTypes type) => by is PlayerBody && type != DamageTypes.Melee;

    // A part is shot from its own side, or from wherever the rest is not in the way.
    private static Vector3 FindWay(GrappleEnemy whole, GrappleEnemy aim)
    {
        Vector3[] ways = [Maths.NormalizeSafely(whole.Position - aim.Position), Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY, Vector3.UnitY];
        return Array.Find(ways, way => way != Vector3.Zero && IsFree(way, aim)) is var free && free != Vector3.Zero ? free : Vector3.UnitZ;
    }

    private static bool IsFree(Vector3 way, GrappleEnemy aim) =>
        !World.Current.Physics.SphereCast(aim.Position - way * Sight, Girth, way, out var hit, Sight, Layers.Mask(Layers.Environment, Layers.Enemy, Layers.EnemyTouch))
        || hit.Object.GetInParents<GrappleEnemy>() == aim;

    // As the shooter sees him.
    private GameObject? FindSeen(GrappleEnemy aim)
    {
        if (!aim.Exists() || aim.killed)
            return null;
        return sky.IsOnline ? sky.Player.World.Network!.Find(aim.identity!.NetId)?.Object : aim.Object;
    }

    private void Draw(HandObjects weapon)
    {
        Judge(() => EntityManager.Instance!.players.ForEach(player => (player as RemotePlayer)?.givenGuns.Add(weapon)));
        PlayerHand hand;
        using (sky.Player.World.Enter())
        {
            hand = EntityManager.Instance!.player!.handRight;
            hand.StartRoutine(hand.SetActiveHandObject(weapon, silent: true));
        }
        sky.RunUntil(() => hand.activeHandObjectIndex == weapon, LongestDraw);
    }

    private void Judge(Action act) => Judge(() =>
    {
        act();
        return true;
    });

    // Where it is decided who is hurt. The shooter never falls.
    private T Judge<T>(Func<T> look)
    {
        using var turn = sky.Judge.World.Enter();
        foreach (var player in EntityManager.Instance!.players)
            player.health = player.healthMax;
        return look();
    }

    // Nothing that still flies or draws may count for the next.
    private static void Clear()
    {
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
        var left = new List<Component>();
        World.Current.FindAll(left);
        foreach (var thing in left)
        {
            if (thing is Grenade or BlackHole)
                SimplePool.Despawn(thing.Object);
        }
    }
}

namespace Vorax.Multiplayer;

/// <summary>
/// Shares the shield around an enemy: which one, how large, and what is left of it. It has no identity of its own, and is hit as the
/// first body that its bearer carries.
/// </summary>
public sealed class SharedBodies : EntityMirror<GrappleEnemy>, IBodies
{
    public const ushort ShieldNumber = 1;

    private readonly Synced<uint> kind;
    private readonly Synced<float> size;

    /// <summary>0: it is broken, and may grow back.</summary>
    private readonly Synced<float> left;

    /// <summary>While it is broken: the shared time at which it is back. All know it before, and so see it at once.</summary>
    private readonly Synced<double> back;

    private GameObject? named;
    private uint shownKind;

    public SharedBodies()
    {
        kind = Sync<uint>();
        size = Sync<float>();
        left = Sync<float>();
        back = Sync<double>();
    }

    private EnemyShield? Shield => Entity?.activeShield.OrNone();

    public ushort NumberOf(Collider struck) => Shield is { } shield && struck.Object.IsBelow(shield.Object) ? ShieldNumber : (ushort)0;

    public PlayerEntity? Find(ushort number) => number == ShieldNumber && Shield is { isAlive: true } shield ? shield : null;

    public PoseMoment? PlaceAt(double time, ushort number) => number == ShieldNumber ? Identity?.PlaceAt(time) : null;

    /// <summary>On a server: the standing shield that keeps somebody's shot from a point, as he sees them; none: nothing is in its way.</summary>
    /// <param name="time">When it would come there.</param>
    /// <param name="age">How old the places were that he saw.</param>
    public static (BodyReference Shield, Vector3 Point)? FindBetween(
        Connection? viewer, Vector3 from, Vector3 point, double time, ushort? age = null)
    {
        (BodyReference, Vector3)? first = null;
        float least = float.PositiveInfinity;
        foreach (var shield in EntityManager.Instance?.shields ?? [])
        {
            if (!shield.isAlive || shield.bearer?.Get<NetworkIdentity>() is not { IsSpawned: true } bearer
                || bearer.PlaceAt(Sight.MomentOf(viewer, bearer, time, age)) is not { } there
                || DistanceTo(there.Position, shield.radius, from, point) is not { } distance || distance >= least)
                continue;
            least = distance;
            first = (new BodyReference(bearer, ShieldNumber), from + Maths.NormalizeSafely(point - from) * distance);
        }
        return first;
    }

    protected override void CopyFrom(GrappleEnemy enemy)
    {
        var shield = enemy.activeShield.OrNone();
        if (named != shield?.Object)
        {
            named = shield?.Object;
            kind.Set(named is null ? 0 : World.Network!.Templates.IdOf(named));
        }
        if (shield is null)
            return;
        size.Set(shield.Object.LocalScale.X);
        left.Set(shield.isAlive ? shield.health : 0);
        back.Set(shield.isAlive ? 0 : shield.growsBackAt);
    }

    protected override void CopyTo(GrappleEnemy enemy, bool isNews)
    {
        // A part that begins anew has lost its own in between.
        if (shownKind != kind || enemy.activeShield.Exists() != (kind != 0))
        {
            shownKind = kind;
            enemy.SeeShield(World.Network!.Templates.Find(kind), size);
        }
        if (enemy.activeShield is { } shield)
            shield.SeeHealth(back > 0 && World.Network!.Time >= back ? shield.initialReviveHealth : left, isNews);
    }

    // Nothing of it stays with a copy that leaves.
    protected override void OnStopClient()
    {
        Entity?.SeeShield(null, 0);
        shownKind = 0;
    }

    protected override void OnStopServer()
    {
        base.OnStopServer();
        named = null;
    }

    /// <summary>How far a way flies until it enters a ball from outside; none: it does not.</summary>
    private static float? DistanceTo(Vector3 middle, float radius, Vector3 from, Vector3 to)
    {
        var way = to - from;
        float length = way.Length();
        var inwards = middle - from;
        float outside = inwards.LengthSquared() - radius * radius;
        if (outside <= 0 || length <= 0)
            return null;
        float along = Vector3.Dot(inwards, way) / length;
        float depth = along * along - outside;
        return along > 0 && depth >= 0 && along - MathF.Sqrt(depth) is var distance && distance <= length ? distance : null;
    }
}

namespace Vorax.Multiplayer;

// The server keeps each player's shots and judges what he says he has hit.
public sealed partial class GlobalEvents
{
    private const float PistolDamage = 1;

    /// <summary>From the middle of a player's body to his barrels, with a bad line.</summary>
    private const float FarthestBarrel = 4;

    /// <summary>A bullet's own width, and a little for what is rounded.</summary>
    private const float FarthestBeside = 1.25f;
    private const float BehindWall = 1;

    /// <summary>What a curve hides between two known places.</summary>
    private const float BesideBody = 1;

    /// <summary>What became of a hit that somebody has reported.</summary>
    public enum Verdict
    {
        Struck,

        /// <summary>Down or protected by then.</summary>
        Gone,
        Refused,
    }

    private readonly Dictionary<uint, ShotLog> logs = [];
    private readonly List<Waiting> reports = [];
    private readonly Stack<Bolt> spareBolts = [];
    private readonly Action<Bolt> endBolt;
    private readonly Func<PlayerBody, double> late = static player => Sight.LateFor(player.Get<NetworkIdentity>()?.Owner);

    public GlobalEvents() => endBolt = bolt => RpcKillBulletProjectile.Send(this, bolt.name);

    /// <summary>Tells the name of each hit that was judged.</summary>
    public event Action<int, Verdict>? OnJudged;

    /// <param name="Hash">Of bullet and struck together.</param>
    /// <param name="Age">How old the body's place was that he saw.</param>
    private readonly record struct Report(int Hash, BodyReference Body, Vector3 Point, ushort Age);

    private readonly record struct Waiting(Report Report, ShotLog.Shot Shot, Connection Shooter, double Since);

    protected override void OnStartServer() => EntityManager.Instance?.threats = new Threats();

    private void HearShot(BulletProjectileData shot, Connection sender)
    {
        if (PlayerOf(sender) is not { Identity: { } shooter } player || shot.entityNetworkIdentity.Id != shooter.NetId || player.body is not { } body || !body.MayHaveFired(shot.serverTime, sender.RoundTrip))
            return;
        // Whatever he says, the gun is the server's.
        shot = shot with { rotation = Quaternion.Normalize(shot.rotation), moveSpeed = BulletSpeed, damage = PistolDamage };
        if (!float.IsFinite(shot.rotation.W))
            return;
        if (!LogOf(shooter).Add(shot, WayOf(shot, out _), World.Network!.Time, sender.RoundTrip))
            return;
        body.NoteShot();
        RpcSpawnBulletProjectile.Send(this, shot);
    }

    private ShotLog LogOf(NetworkIdentity shooter)
    {
        if (!logs.TryGetValue(shooter.NetId, out var log))
        {
            ForgetWhoLeft();
            logs[shooter.NetId] = log = new ShotLog();
        }
        return log;
    }

    private void ForgetWhoLeft()
    {
        foreach (uint name in logs.Keys)
        {
            if (World.Network!.Find(name) is null)
                logs.Remove(name);
        }
    }

    private void HearHit(in Report report, Connection sender)
    {
        if (report.Body.Host.Target is not { } struck)
            Answer(report.Hash, Verdict.Gone);
        else if (PlayerOf(sender)?.Identity is { } shooter && logs.TryGetValue(shooter.NetId, out var log)
            && log.Take(report.Hash, EntityOf(struck), World.Network!.Time) is { } shot)
            reports.Add(new Waiting(report, shot, sender, World.Network!.Time));
        else
            Answer(report.Hash, Verdict.Refused);
    }

    private void JudgeAll()
    {
        double now = World.Network!.Time;
        for (int i = 0; i < reports.Count; i++)
        {
            var waiting = reports[i];
            // His barrel must have been there: his own places come after his shot.
            if (waiting.Shooter.Player is { } body && body.PlacesUntil < waiting.Shot.Data.serverTime && now - waiting.Since < Threats.LongestWait)
                continue;
            reports.RemoveAt(i--);
            var verdict = Judge(waiting);
            Answer(waiting.Report.Hash, verdict);
        }
        BurnBeams();
        if (EntityManager.Instance is { threats: { } threats } registry)
            threats.Judge(registry.players, now, late);
    }

    private void Answer(int hash, Verdict verdict)
    {
        if (Log.IsVerbose && verdict == Verdict.Refused)
            Log.Debug($"Ignoring refused hit with hash {hash}");
        OnJudged?.Invoke(hash, verdict);
    }

    private Verdict Judge(in Waiting waiting)
    {
        var ((hash, body, point, age), shot, shooter, _) = waiting;
        var way = shot.Way;
        double time = way.MomentAt(point, out float beside);
        if (beside > FarthestBeside && Vector3.Distance(point, way.To) > BehindWall)
            return Verdict.Refused;
        if (shooter.Player is not { } own || own.PlaceAt(way.Start) is not { } barrel || Vector3.Distance(barrel.Position, way.From) > FarthestBarrel)
            return Verdict.Refused;
        if (SharedBodies.FindBetween(shooter, way.From, point, time, age) is { } shield)
            (body, point) = shield;
        if (body.Host.Target is not { } host)
            return Verdict.Gone;
        var carrier = body.Number > 0 ? host.Get<IBodies>() : null;
        if (own == host || host.Get<PlayerEntity>() is not { } entity)
            return Verdict.Refused;
        if ((carrier is null ? entity : carrier.Find(body.Number)) is not { isAlive: true, invulnerable: false } struck)
            return Verdict.Gone;
        double seen = carrier is { areSeenLate: false } ? time : Sight.MomentOf(shooter, host, time, age);
        if (host.PlaceAt(seen, body.Number) is not { } there || Vector3.Distance(there.Position, point) > Sight.ReachOf(struck) + CurledSince(struck, there.Position) + BesideBody)
            return Verdict.Refused;
        var blow = new Blow(struck, own.Get<PlayerBody>(), DamageTypes.Projectile, shot.Data.damage) { point = point };
        var weighed = blow;
        if (IMatch.Now is { } match && !match.Lets(ref weighed))
        {
            GameEventManager.Instance?.Challenge(own.Get<RemotePlayer>(), entity as RemotePlayer);
            return Verdict.Gone;
        }
        RpcKillBulletProjectile.Send(this, shot.Data.bulletHash);
        RpcConfirmedHitResponse.Send(this, (hash, shot.Data.entityNetworkIdentity, body));
        struck.Damage(blow);
        return Verdict.Struck;
    }

    // The tail of a snake goes on as far as its head does, and may have been that much farther from it.
    private static float CurledSince(PlayerEntity struck, Vector3 place) => struck is SnakeEnemy ? 2 * Vector3.Distance(struck.Position, place) : 0;

    /// <summary>An enemy has sent off something that is no bullet.</summary>
    public void TellOfThrow(NetworkIdentity thrower) => RpcThrow.Send(this, thrower);

    private void FireAtPlayers(BulletProjectileData shot)
    {
        RpcSpawnBulletProjectile.Send(this, shot);
        var by = shot.entityNetworkIdentity.Target?.Get<PlayerEntity>();
        if (EntityManager.Instance?.threats is not { } threats)
            return;
        if (!spareBolts.TryPop(out var bolt))
            bolt = new Bolt(endBolt, spareBolts.Push);
        threats.Add(bolt.Fire(by, WayOf(shot, out _), shot.damage, shot.bulletHash));
    }

    private static PlayerAvatar? AvatarOf(Connection connection) => connection.Player?.Get<PlayerAvatar>();

    private static NetworkedPlayer? PlayerOf(Connection connection) => AvatarOf(connection)?.player;
}

namespace Vorax.Scenarios;

/// <summary>
/// What players saw of those who charge at them: how long before a blow there was a first sign, and whether it touched them on their own
/// screens.
/// </summary>
internal sealed class ChargeWatch
{
    /// <summary>Seconds that are kept of each charge, and the piece of his way that the server judges at a time.</summary>
    private const double Kept = 2;
    private const double Piece = 0.06;

    /// <summary>Seconds for which a charge may still be judged after its end.</summary>
    private const double Lingers = 0.6;

    /// <summary>Metres that somebody may sway who hangs still.</summary>
    private const float Stillness = 1;

    /// <summary>Metres by which a charge may miss and still count as a blow.</summary>
    public const float Touching = 0.3f;

    /// <summary>A player's own width.</summary>
    private const float PlayerRadius = 0.8f;

    private readonly Dictionary<(World Client, uint Enemy), Charge> seen = [];
    private readonly List<(World Client, uint Enemy)> ended = [];

    /// <summary>When each client was first looked at: nobody knows how long those who charged by then had been at it.</summary>
    private readonly Dictionary<World, double> firstLooks = [];

    /// <summary>Seconds from the first sign on the victim's screen to the blow.</summary>
    public Samples Warnings { get; } = new();

    /// <summary>Metres by which blows missed their victim on his own screen.</summary>
    public Samples Misses { get; } = new();

    /// <summary>
    /// Metres by which charges missed whom they were for on his own screen, whether or not he was protected: those who keep moving, and
    /// those who hung still meanwhile.
    /// </summary>
    public (Samples Moving, Samples Still) Charges { get; } = (new Samples(), new Samples());

    /// <summary>Call it once a frame for each client.</summary>
    /// <param name="keepsMoving">Otherwise he wants to hang still, but a rope may still haul him up, or a blow throw him.</param>
    public void Look(World client, bool keepsMoving)
    {
        using var turn = client.Enter();
        if (client.Network is not { IsClient: true } session || EntityManager.Instance is not { localMultiplayerAvatar: { } own } registry)
            return;
        firstLooks.TryAdd(client, session.Time);
        foreach (var enemy in registry.enemies)
        {
            if (enemy is not DashingEnemy { activity.What: 1 or 2 } || enemy.Get<NetworkIdentity>() is not { IsSpawned: true } identity)
                continue;
            var key = (client, identity.NetId);
            bool dashes = enemy.activity.What == 2;
            if (!seen.TryGetValue(key, out var charge) || (charge.HasDashed && !dashes))
            {
                Count(charge);
                seen[key] = charge = new Charge(session.Time, keepsMoving, enemy.Object.GetInChildren<DamageTrigger>(includeInactive: true), charge);
            }
            charge.Note(session.Time, dashes);
            charge.IsAtHim |= dashes && enemy.activityTarget is GrapplePlayer;
        }
        Measure(client, session.Time, own.Position);
        EndOthers(client, session.Time);
    }

    // What it does is known a moment before its place is shown: it still flies on when its charge is over.
    private void Measure(World client, double now, Vector3 player)
    {
        foreach (var (key, charge) in seen)
        {
            if (key.Client == client)
                charge.Measure(now, player);
        }
    }

    private void EndOthers(World client, double now)
    {
        ended.Clear();
        foreach (var (key, charge) in seen)
        {
            if (key.Client == client && charge.Until < now - Lingers)
                ended.Add(key);
        }
        foreach (var key in ended)
        {
            seen.Remove(key, out var charge);
            Count(charge);
        }
    }

    private void Count(Charge? charge)
    {
        if (charge is not { IsAtHim: true })
            return;
        if (charge.IsAtMover)
            Charges.Moving.Add(charge.LeastMiss);
        else if (charge.HisWay <= Stillness)
            Charges.Still.Add(charge.LeastMiss);
    }

    /// <summary>Call it once for each player of the server.</summary>
    public void ListenTo(PlayerBody player, World client) => player.OnDamageReported += (by, _, type, _) =>
    {
        if (type != DamageTypes.Melee || by is not DashingEnemy || by.Get<NetworkIdentity>() is not { } enemy || player.Get<NetworkIdentity>() is not { } body
            || seen.GetValueOrDefault((client, enemy.NetId))?.DashAt(body.PlacesUntil) is not { } charge)
            return;
        if (charge.Begun > firstLooks[client])
            Warnings.Add(body.PlacesUntil - charge.Begun);
        if (charge.MissAt(body.PlacesUntil) is { } miss)
            Misses.Add(miss);
    };

    /// <param name="before">His last one: its blows may still be judged.</param>
    private sealed class Charge(double begun, bool isAtMover, DamageTrigger? ball, Charge? before)
    {
        private readonly Queue<(double Time, float Miss)> moments = [];
        private double dashBegan = double.PositiveInfinity;
        private Vector3? victimBegan;
        private Charge? before = before;

        public double Begun { get; } = begun;

        public double Until { get; private set; } = begun;

        /// <summary>While it dashed.</summary>
        public float LeastMiss { get; private set; } = float.PositiveInfinity;

        public bool IsAtHim { get; set; }

        public bool IsAtMover { get; } = isAtMover;

        /// <summary>How far its victim has come by himself since its first sign.</summary>
        public float HisWay { get; private set; }

        public bool HasDashed => dashBegan <= Until;

        public void Note(double time, bool dashes)
        {
            Until = time;
            if (dashes)
                dashBegan = Math.Min(dashBegan, time);
        }

        public void Measure(double time, Vector3 player)
        {
            if (before?.Until < time - Lingers)
                before = null;
            before?.Measure(time, player);
            if (ball.OrNone()?.Get<SphereCollider>() is not { } shape)
                return;
            while (moments.TryPeek(out var oldest) && oldest.Time < time - Kept)
                moments.Dequeue();
            float miss = Math.Max(0, Vector3.Distance(shape.Position, player) - shape.Radius * shape.Object.Scale.X - PlayerRadius);
            moments.Enqueue((time, miss));
            if (time > Until + Piece)
                return;
            if (HasDashed)
                LeastMiss = Math.Min(LeastMiss, miss);
            // A blow throws whoever has hung still until then.
            if (LeastMiss > Touching)
                HisWay = Math.Max(HisWay, Vector3.Distance(player, victimBegan ??= player));
        }

        /// <summary>A ram's face hurts whoever flies into it at any time; only its charge is announced.</summary>
        public Charge? DashAt(double time) => time >= dashBegan && time <= Until + Piece ? this : before?.DashAt(time);

        public float? MissAt(double time)
        {
            float? least = null;
            foreach (var (moment, miss) in moments)
            {
                if (moment >= time - Piece && moment <= time)
                    least = Math.Min(least ?? miss, miss);
            }
            return least;
        }
    }
}

namespace Vorax.Scenarios;

public sealed partial class DuelScenario
{
    private const int ManyLies = 10_000;
    private const int FewLies = 1_000;
    private const int LiesInFrame = 2;

    private const float AboveAll = 150;

    /// <summary>A shot that truly strikes somebody would be no lie.</summary>
    private const float FarFromShot = 10;

    /// <summary>Somebody shoots at the sky and says whom he has hit.</summary>
    private void Lie()
    {
        using var bench = Open(isArena: true, Shooters, roundTrip: 0.1f);
        int believed = 0;
        using (bench.Server.World.Enter())
            GlobalEvents.Instance!.OnJudged += (_, verdict) => believed += verdict == GlobalEvents.Verdict.Struck ? 1 : 0;
        for (int i = 1; i < bench.Clients.Count; i++)
        {
            float start = i;
            bench.Clients[i].Play((player, keys) => new DuelBot(player, keys, start) { Shoots = false }.Play);
        }
        var liar = new Liar(IsShort ? FewLies : ManyLies);
        bench.Clients[0].Play((player, _) => () => liar.Play(player));
        bench.RunUntil(() => liar.Told >= liar.Most, 120);
        bench.Run(1);
        Figure("lies", believed, $"of {liar.Told} were believed");
        Check("lies_hurt_nobody", believed == 0 && liar.Told == liar.Most, $"{believed} of {liar.Told}");
    }

    private sealed class Liar(int most)
    {
        private readonly Rng chance = new(7);
        private BulletProjectileData shot;

        public int Most => most;

        public int Told { get; private set; }

        public void Play(GrapplePlayer player)
        {
            if (GlobalEvents.Instance is not { } hub || EntityManager.Instance is not { networkedPlayer.Identity: { } self } registry)
                return;
            for (int i = 0; i < LiesInFrame && Told < most; i++)
                Tell(player, hub, self, registry);
        }

        private static bool IsBeside(Vector3 way) => MathF.Sqrt(way.X * way.X + way.Z * way.Z) > FarFromShot;

        private void Tell(GrapplePlayer player, GlobalEvents hub, NetworkIdentity self, EntityManager registry)
        {
            var others = registry.networkedPlayers.FindAll(other => other.Identity != self && other.avatar is { } body && IsBeside(body.Position - player.Position));
            if (others.Count == 0)
                return;
            var victim = others[chance.Range(0, others.Count)];
            var body = victim.avatar!.Identity!;
            double now = player.World.Network!.Time;
            Told++;
            // One in three comes with a true shot: too fast, and straight up.
            if (Told % 3 == 0)
            {
                shot = new BulletProjectileData(
                    self, now, 0, player.Eyes.Position, Maths.LookRotation(Vector3.UnitY), 5000, Vector3.Zero, 1000);
                hub.FireBulletProjectile(shot);
            }
            int hash = (Told % 5) switch
            {
                0 => chance.Range(int.MinValue, int.MaxValue),
                // As if somebody else had fired.
                1 => (shot with { entityNetworkIdentity = victim.Identity }).HitHash(victim.Identity!.NetId),
                _ => shot.HitHash(victim.Identity!.NetId),
            };
            var point = (Told % 2) == 0 ? body.Position : player.Eyes.Position + Vector3.UnitY * AboveAll;
            hub.ReportHit(hash, self, new BodyReference(body, 0), point, Vector3.UnitY, (ushort)chance.Range(0, ushort.MaxValue));
        }
    }
}

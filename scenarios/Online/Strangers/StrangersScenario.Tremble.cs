/*
 * Finds out whether false poses, a little aside and a little ahead in time, let a visitor slip
 * through threats that hit the one beside him. Tremble has the trembler speak before each frame,
 * then enters the server's world, adds a needle in every fourth frame and lets Threats judge them
 * against the players. Each needle gathers the ids of those it strikes, and the end counts the
 * needles that hit the honest visitor but not the other.
 */
namespace Vorax.Scenarios;

// Two fly side by side where threats pass. One of them says all the time that he has just been somewhere else.
public sealed partial class StrangersScenario
{
    private const int Needles = 1000;
    private const int FewNeedles = 200;
    private const int FramesBetweenNeedles = 4;
    private const double MostImmune = 2;
    private const double LongestHunt = 300;

    /// <summary>Metres and seconds: faster than anybody flies, and too little for anybody to see.</summary>
    private const float Tremor = 0.05f;
    /// <summary>
    /// 0.05 m in 0.0001 s makes 500 m/s.
    /// </summary>
    private const double TremorLasts = 0.0001;

    private IEnumerator<Wait> Tremble()
    {
        var threats = new Threats();
        var needles = new List<Needle>();
        var trembler = players[1];
        players.ForEach(static player => player.Path = static time => Circle(time, 30));
        yield return Wait.Run(Play(2, []));
        int wanted = IsShort ? FewNeedles : Needles;
        double end = World.Clock.UnscaledTime + LongestHunt;
        for (int frame = 0; needles.Count(static needle => needle.Struck.Count > 0) < wanted && World.Clock.UnscaledTime < end; frame++)
        {
            SayTwoPlaces(trembler);
            yield return Wait.Run(Play(1 / FrameRate, []));
            // Entered only after the wait and left at the end of each round, so that the server's
            // world is not held over a yield.
            using var turn = server.Enter();
            double now = session.Time;
            if (frame % FramesBetweenNeedles == 0)
            {
                // It flies from now until 0.2 s from now and is at its place on the circle
                // halfway, 0.1 s ahead.
                needles.Add(new Needle(now + 0.1, Circle(now + 0.1, 30), chance));
                threats.Add(needles[^1]);
            }
            threats.Judge(EntityManager.Instance!.players, now, static _ => 0);
        }
        uint honest = BodyOf(players[0]);
        uint other = BodyOf(trembler);
        int struck = needles.Count(needle => needle.Struck.Contains(honest));
        // A needle that misses both says nothing about the trembler, so only those that hit the
        // honest one count. Of 1000 such needles 20 may miss him.
        int escaped = needles.Count(needle => needle.Struck.Contains(honest) && !needle.Struck.Contains(other));
        Figure("threats", struck, "strike whoever flies");
        Figure("immune", 100.0 * escaped / struck, "percent of them miss whoever trembles");
        Check("immune", struck >= wanted * 0.9 && 100.0 * escaped / struck <= MostImmune, $"{escaped} of {struck} miss him");
    }

    private static uint BodyOf(Visitor player)
    {
        using var turn = player.World.Enter();
        return EntityManager.Instance!.localMultiplayerAvatar!.Identity!.NetId;
    }

    private static void SayTwoPlaces(Visitor player)
    {
        // First 0.05 m up and 0.0001 s ahead, then 0.1 m up and 0.0002 s ahead.
        for (int i = 1; i <= 2; i++)
            SayPlace(player, i * TremorLasts, new Vector3(0, i * Tremor, 0));
    }

    private static void SayPlace(Visitor player, double later, Vector3 aside)
    {
        using var turn = player.World.Enter();
        if (EntityManager.Instance?.localMultiplayerAvatar is not { Identity: { } body } || player.Session.ServerConnection is not { } line)
            return;
        var poses = player.Session.Side!.Begin(MessageKind.Poses);
        poses.Write(player.Session.Time + later);
        // The id goes out in 16 bits, so only ids up to 65535 arrive whole.
        poses.Write((ushort)body.NetId);
        PoseCode.Write(poses, body.Position + aside, body.Rotation);
        line.Append(poses.Written, isReliable: false);
    }

    /// <summary>Flies like a bullet past one place, and counts whom it meets.</summary>
    private sealed class Needle : Threat
    {
        private const double Lasts = 0.2;
        private const float Speed = 100;
        private const float Reach = 1.25f;

        private readonly Way way;

        public Needle(double moment, Vector3 place, Rng chance)
        {
            (from, until) = (moment - Lasts / 2, moment + Lasts / 2);
            // 100 m/s for half of 0.2 s makes 10 m on either side of the place. The small addition
            // gives a direction even when all three draws are 0.
            var along = Vector3.Normalize(new Vector3(chance.Range(-1f, 1f), chance.Range(-1f, 1f), chance.Range(-1f, 1f) + 1e-3f)) * (float)(Speed * Lasts / 2);
            way = new Way(from, until, place - along, place + along);
        }

        public HashSet<uint> Struck { get; } = [];

        public override bool Meets(in Way player) => way.Nearest(player) <= Reach;

        public override void Strike(PlayerBody whom, in Way way) => Struck.Add(whom.Object.Get<NetworkIdentity>()!.NetId);
    }
}

/*
 * Plays each kind of giant in turn on the stage's server and takes pictures of him in this world,
 * which has joined that server as a client. Film sets up players and the shared camera, then leads
 * each giant through entrance, fight, comparison of screens and death, with a visit inside for the
 * maw. Orders go to the server's giant within its turn, while the camera aims at Copy. The steps
 * share stage and eye: each poses the eye, marks a picture and then yields a frame before the view
 * may change.
 */
using Vorax.Content.Bosses;

namespace Vorax.Scenarios;

// The giants as players see them, at 200 ms.
public sealed partial class GiantsScenario
{
    private const float LongestFilm = 75;

    /// <summary>Beside the one through whose eyes one looks. Eight go into the maw.</summary>
    private const int OthersFilmed = 2;
    private const int OthersInMaw = 7;

    private const int EntranceShots = 4;
    private const int DeathShots = 5;
    private const float BetweenBreaks = 20;

    /// <summary>Seconds after the beginning of a state: announced, and striking.</summary>
    private static readonly float[] Moments = [0.8f, 3.2f];

    private static readonly Vector3 OnLanding = new(0, 118, -345);
    private static readonly Vector3 OnRim = new(170, 128, 55);

    /// <summary>From there one sees those who fly into the maw, too.</summary>
    private static readonly Vector3 AboveRim = new(170, 150, 55);
    /// <summary>
    /// A point to aim at, not a place for the eye.
    /// </summary>
    private static readonly Vector3 AboveMouth = new(0, 120, 0);

    // From the middle of those that are larger than others.
    private static readonly Vector3 OnLip = new(0, 64, -92);
    /// <summary>
    /// Like OnLip an offset from the giant, turned with him, and not a place in the bowl.
    /// </summary>
    private static readonly Vector3 OnChimneys = new(0, 44, -30);

    /// <summary>
    /// Must be set before Film starts; Finish disposes it.
    /// </summary>
    private GiantFight? stage;
    private GameObject eye = null!;

    /// <summary>
    /// The server's giant as this world shows him, found by his network number. It is null while no
    /// giant stands or this world has no object of that number, so it is asked for anew after
    /// waits.
    /// </summary>
    private GrappleEnemy? Copy => stage!.Giant?.Get<NetworkIdentity>() is { } giant ? World.Network!.Find(giant.NetId)?.Get<GrappleEnemy>() : null;

    public override void Finish() => stage?.Dispose();

    private IEnumerator<Wait> Film()
    {
        while (!stage!.Bench.Server.Session.IsServer)
            yield return Wait.Frame;
        stage.Bench.Join(World);
        foreach (var client in stage.Bench.Clients)
            stage.Bench.Join(client);
        // This world and all other clients must be playing before bots are given to them; the wait
        // has no time limit.
        while (!Bench.IsPlaying(World) || !stage.Bench.Clients.All(static client => Bench.IsPlaying(client.World)))
            yield return Wait.Frame;
        foreach (var client in stage.Bench.Clients)
            client.Play(Practised);
        // The own player fights as well, so his view differs from that of the eye.
        Machine.Play(World, Player, Practised);
        eye = World.Create("Camera");
        eye.Add<Camera>().Priority = 10;
        GameSettingsManager.hudActive = false;
        // The eye jumps, and the sea is laid for where it was a frame ago.
        World.FindAny<OceanRenderer>()!.frustumCullingEnabled = false;
        // A film ends only when the server's giant is gone, so the next kind never begins beside
        // the last.
        foreach (var kind in Kinds)
            yield return Wait.Run(Film(kind));
        eye.Destroy();
    }

    private IEnumerator<Wait> Film(BossKind kind)
    {
        yield return Wait.RealSeconds(8);
        stage!.Begin(kind);
        for (int i = 1; i <= EntranceShots; i++)
        {
            // With four shots the pictures fall about 1.6, 3.2, 4.8 and 6.4 seconds after he was
            // called.
            yield return Wait.RealSeconds(1.6f);
            LookFrom(OnLanding);
            Mark($"{kind.Name} entrance {i}");
            yield return Wait.Frame;
        }
        while (Copy is not { isAlive: true })
            yield return Wait.Frame;
        yield return Wait.RealSeconds(2);
        LookFrom(OnRim);
        Mark($"{kind.Name} from the rim");
        yield return Wait.Frame;
        if (Copy is { } ridden)
        {
            var seat = ridden switch { MawBoss => OnLip, FactoryBoss => OnChimneys, _ => new Vector3(0, 26, -26) };
            // Without the height of his forward direction the eye stays level however he tilts,
            // and the same turn carries the seat round with him.
            var course = Maths.LookRotation(ridden.Object.Forward with { Y = 0 });
            eye.SetPose(ridden.Position + Vector3.Transform(seat, course), course);
            Mark($"{kind.Name} from his back");
            yield return Wait.Frame;
        }
        yield return Wait.Run(FilmFight(kind));
        yield return Wait.Run(FilmScreens(kind));
        if (kind.Name == "maw")
            yield return Wait.Run(FilmVisit());
        yield return Wait.Run(FilmDeath(kind));
    }

    private IEnumerator<Wait> FilmFight(BossKind kind)
    {
        // Each pair of state and moment is filmed once in a fight, so a state that returns gives
        // no second picture.
        var shown = new HashSet<(byte What, int Moment)>();
        double now = World.Clock.UnscaledTime;
        double nextBreak = now + BetweenBreaks;
        // The clock is read again after every round, also after continue. The film ends after 75
        // seconds, or sooner when his copy dies or goes.
        for (double end = now + LongestFilm; now < end && Copy is { isAlive: true } giant; now = World.Clock.UnscaledTime)
        {
            // Whoever is in the hollow has its air before his eyes.
            if (EntityManager.Instance!.player!.Position.Y < HollowGround.Deep)
            {
                yield return Wait.Frame;
                continue;
            }
            LookAtHim(giant);
            double age = World.Network!.Time - giant.activity.Start;
            for (int i = 0; i < Moments.Length; i++)
            {
                // The set is asked last, so a pair is noted only inside its window. An age of 1.0
                // lies within 0.8 to 1.3 and counts as announced; 2.0 lies in neither window.
                if (age < Moments[i] || age > Moments[i] + 0.5f || !shown.Add((giant.activity.What, i)))
                    continue;
                Mark($"{kind.Name} state {giant.activity.What} {(i == 0 ? "announced" : "strikes")}");
                break;
            }
            yield return Wait.Frame;
            if (now < nextBreak)
                continue;
            // Counted from the start of this round: breaks fall near 20, 40 and 60 seconds, later
            // if the player is in the hollow when one is due.
            nextBreak = now + BetweenBreaks;
            BreakPart();
            yield return Wait.RealSeconds(0.25f);
            // He may have moved during the wait, so the eye is aimed again.
            LookAtHim(giant);
            Mark($"{kind.Name} part breaks");
            yield return Wait.Frame;
        }
    }

    /// <summary>Its mouth opens: the way in through one's own eyes and seen from the rim, and all about its brain.</summary>
    private IEnumerator<Wait> FilmVisit()
    {
        const int LooksOnTheWay = 10;
        const double LongestWay = 12;
        const float SecondsToSpread = 2.5f;
        const float SecondsToUnfold = 0.8f;
        using (stage!.Server.Enter())
            (stage.Giant as MawBoss)?.DisableTentacles();
        // Gives up after twelve seconds, or at once if the copy is no maw.
        for (double end = World.Clock.UnscaledTime + LongestWay; Copy is MawBoss { isGateOpen: false } && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
        for (int i = 1; i <= LooksOnTheWay && EntityManager.Instance!.player!.Position.Y > HollowGround.Deep; i++)
        {
            eye.SetPose(AboveRim, Maths.LookRotation(AboveMouth - AboveRim));
            Mark($"maw way in {i} from the rim");
            yield return Wait.Frame;
            // With the eye switched off the player's own camera shows; it must be on again before
            // the next picture from the rim.
            eye.SetActive(false);
            Mark($"maw way in {i}");
            yield return Wait.Frame;
            eye.SetActive(true);
            yield return Wait.RealSeconds(0.6f);
        }
        // It wakes when all are there, and does not stand them for long.
        for (double end = World.Clock.UnscaledTime + LongestWay; Copy is MawBoss { brain.invulnerable: true } && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
        // Leaving here needs no tidying: the eye is on and the display still off.
        if (Copy is not MawBoss { brain: { } brain })
            yield break;
        yield return Wait.RealSeconds(SecondsToSpread);
        var from = brain.Position + new Vector3(70, 48, -88);
        eye.SetPose(from, Maths.LookRotation(brain.Position - from));
        Mark("maw brain");
        yield return Wait.Frame;
        eye.SetActive(false);
        GameSettingsManager.hudActive = true;
        yield return Wait.RealSeconds(SecondsToUnfold);
        // When the time runs out the picture is taken all the same, with the brain wherever it
        // then is.
        for (double end = World.Clock.UnscaledTime + LongestWay; !IsInSight(brain) && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
        Mark("maw brain through one's own eyes");
        yield return Wait.Frame;
        // Both settings go back to what the later pictures expect.
        GameSettingsManager.hudActive = false;
        eye.SetActive(true);
    }

    /// <summary>The one through whose eyes one looks sees it well, neither from too near nor from behind a rib.</summary>
    private static bool IsInSight(MawBrain brain)
    {
        // Measured with the player's own camera, not the eye. At 0.5, 0.5 and a depth of 80 the
        // brain passes; at a depth of 40 it is too near.
        var seen = EntityManager.Instance!.player!.hmdCamera!.WorldToViewport(brain.Position);
        return seen is { X: > 0.3f and < 0.7f, Y: > 0.3f and < 0.75f, Z: > 55 and < 105 };
    }

    /// <summary>The same moment for two who have fought all the time, and for somebody who has just come.</summary>
    private IEnumerator<Wait> FilmScreens(BossKind kind)
    {
        var late = stage!.Join(LateRoundTrip);
        while (!Bench.IsPlaying(late.World))
            yield return Wait.Frame;
        yield return Wait.RealSeconds(SecondsToSettle);
        if (Copy is not { } giant)
            yield break;
        // The eye is aimed once, and the other worlds' cameras copy its pose, so the screens
        // differ only in what each world shows.
        LookAtHim(giant);
        Mark($"{kind.Name} first screen");
        foreach (var (name, world) in (ReadOnlySpan<(string, World)>)[("second", stage.Bench.Clients[0].World), ("late", late.World)])
        {
            using var turn = world.Enter();
            world.Draw ??= static () => { };
            var other = world.Create("Camera");
            other.Add<Camera>().Priority = 10;
            other.SetPose(eye.Position, eye.Rotation);
            Mark($"{kind.Name} {name} screen", world);
        }
        // One frame serves all three marks; a frame between them would show different moments.
        yield return Wait.Frame;
    }

    /// <summary>What is inside the works breaks out, and only that can die.</summary>
    private IEnumerator<Wait> FilmLastForm()
    {
        using (stage!.Server.Enter())
            (stage.Giant as FactoryBoss)?.StartFinalPhaseTransition();
        yield return Wait.Run(Film("factory last form", shots: 7));
    }

    /// <summary>One picture a second of whatever is left of him.</summary>
    private IEnumerator<Wait> Film(string moment, int shots)
    {
        for (int i = 1; i <= shots; i++)
        {
            yield return Wait.RealSeconds(1);
            // Once his copy has gone the eye stays where it last looked.
            if (Copy is { } giant)
                LookAtHim(giant);
            Mark($"{moment} {i}");
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> FilmDeath(BossKind kind)
    {
        if (kind.Name == "factory")
            yield return Wait.Run(FilmLastForm());
        // Aimed before the blow, so the eye faces the right place even if his copy vanishes within
        // the first second.
        if (Copy is { } standing)
            LookAtHim(standing);
        stage!.Kill();
        yield return Wait.Run(Film($"{kind.Name} death", DeathShots));
        while (stage.Giant is not null)
            yield return Wait.Frame;
    }

    private void BreakPart()
    {
        // The part is broken on the server, and the clients' copies have to follow.
        using var turn = stage!.Server.Enter();
        var parts = new List<GrappleEnemy>();
        stage.Giant?.Object.GetAllInChildren(parts);
        var whole = stage.Giant;
        // The giant himself is left out, or the blow meant for a part could end the fight. If no
        // part can be hurt, nothing happens.
        parts.Find(part => part != whole && BossPlayers.CanBeHurt(part))?.Kill(null, DamageTypes.System);
    }

    private void LookAtHim(GrappleEnemy giant)
    {
        // One of them fills the whole bowl.
        var from = giant is MawBoss ? new Vector3(-190, 170, 150) : giant.Position + giant.Object.Forward * 70 + new Vector3(18, 14, 0);
        // The maw is aimed at 70 above his position and from a fixed place; the others are seen
        // from 70 ahead of them, a little aside and above.
        var to = giant is MawBoss ? giant.Position + new Vector3(0, 70, 0) : giant.Position;
        eye.SetPose(from, Maths.LookRotation(to - from));
    }

    /// <summary>
    /// Before his copy exists the eye looks at the middle of the home ground, so entrance pictures
    /// need no giant.
    /// </summary>
    private void LookFrom(Vector3 place) =>
        eye.SetPose(place, Maths.LookRotation((Copy?.Position ?? Ground.home!.box.Center) - place));
}

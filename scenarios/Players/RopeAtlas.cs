using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

/// <summary>
/// Random situations of somebody with a rope in each hand, flown with nothing but keys and aim, and how many of a kind end otherwise than he means.
/// </summary>
internal sealed class RopeAtlas(World world, GrapplePlayer player, ScriptedActions keys, RopeTrials rope, GameObject lantern)
{
    private const float SecondsWatched = 5;

    /// <summary>Degrees by which his flight turns while ropes hold him.</summary>
    private const float MostWhirl = 270;

    /// <summary>Metres a second: whoever leaves two lanterns slower than this was held up between them.</summary>
    private const float SlowestSling = 30;

    /// <summary>Metres a second downwards: whoever leaves two lanterns faster than this was flung to the ground.</summary>
    private const float FastestFall = 30;

    /// <summary>Lanterns in a row to which he changes, and seconds for which he then still holds the last rope.</summary>
    private const int Changes = 5;
    private const float HeldOn = 0.2f;

    private Rng chance = new(0);
    private GameObject other = null!;
    private bool hasHooked;
    private bool isWrong;
    private float turned;

    /// <summary>Each with the share that may end otherwise than he means. In the short form a single one counts five percent.</summary>
    public IReadOnlyList<(string Name, Func<IEnumerator<Wait>> Situation, double MostWrong)> Kinds =>
    [
        ("gate", Gate, 0.15),
        ("sling", Sling, 0.15),
        ("below", Below, 0.15),
        ("fall", Fall, 0.15),
        ("change", Change, 0.2),
        ("turn", Turn, 0.2),
        ("early", Early, 0.15),
        ("chain", Chain, 0.15),
        ("row", Row, 0.08),
        ("both_hands", BothHands, 0.5),
        ("hang", Hang, 0.15),
    ];

    /// <summary>Of those whose hooks bit where they meant.</summary>
    public double ShareWrong { get; private set; }

    private bool HasArrived => Vector3.Distance(player.Position, other.Position) < LanternChange.Arrival;

    public IEnumerator<Wait> Fly(Func<IEnumerator<Wait>> situation, int times)
    {
        int tries = 0;
        int wrong = 0;
        for (int i = 0; i < times; i++)
        {
            // The same ones at every rate of frames.
            chance = new Rng(i);
            other = HookPointTemplate.Template.Create(lantern.Position + new Vector3(0, chance.Range(-15f, 15), chance.Range(30f, 120)));
            yield return Wait.Run(situation());
            tries += hasHooked ? 1 : 0;
            wrong += hasHooked && isWrong ? 1 : 0;
            keys.ReleaseAll();
            other.Destroy();
        }
        ShareWrong = (double)wrong / tries;
    }

    // In between both lanterns, however askew: he pulls, and is slung through.
    private IEnumerator<Wait> Gate()
    {
        var aim = Vector3.Lerp(lantern.Position, other.Position, chance.Range(0.25f, 0.75f));
        var place = aim - Ahead(chance.Range(45f, 135)) * chance.Range(30f, 100) + new Vector3(0, chance.Range(-30f, 10), 0);
        return PullThrough(place, aim, chance.Range(15f, 80));
    }

    // The same from below, and nearly from rest.
    private IEnumerator<Wait> Sling()
    {
        var aim = Vector3.Lerp(lantern.Position, other.Position, chance.Range(0.3f, 0.7f));
        return PullThrough(aim - new Vector3(chance.Range(0f, 60), chance.Range(25f, 80), 0), aim, chance.Range(1f, 10));
    }

    // Fast across, far below both.
    private IEnumerator<Wait> Below()
    {
        var aim = Vector3.Lerp(lantern.Position, other.Position, chance.Range(0.2f, 0.8f)) - new Vector3(0, chance.Range(60f, 130), 0);
        return PullThrough(aim - new Vector3(chance.Range(20f, 80), chance.Range(-10f, 20), 0), aim, chance.Range(20f, 70));
    }

    // Falls past both and pulls on neither: they catch him.
    private IEnumerator<Wait> Fall()
    {
        var aim = Vector3.Lerp(lantern.Position, other.Position, chance.Range(0.2f, 0.8f)) + new Vector3(chance.Range(-40f, 40), 0, 0);
        yield return Wait.Run(HookBoth(aim + new Vector3(0, chance.Range(0f, 60), 0), aim - new Vector3(0, 60, 0), chance.Range(20f, 70), other));
        yield return Wait.Run(Watch(() => !player.isHooked));
        isWrong = !player.isHooked && player.Velocity.Y < -FastestFall;
    }

    private IEnumerator<Wait> PullThrough(Vector3 place, Vector3 aim, float speed)
    {
        yield return Wait.Run(HookBoth(place, aim, speed, other));
        keys.Hold(PlayerAction.Pull);
        yield return Wait.Run(Watch(() => !player.isHooked));
        isWrong = player.isHooked || turned > MostWhirl || player.speed < SlowestSling;
    }

    // Hangs on one lantern and hooks the next, a little before or behind the last one: he gets there.
    private IEnumerator<Wait> Change() => SwingOn(chance.Range(-60f, 60));

    // The same to a lantern that is far aside, or even behind him.
    private IEnumerator<Wait> Turn() => SwingOn(chance.Range(60f, 120));

    private IEnumerator<Wait> SwingOn(float aside)
    {
        var ahead = Ahead(aside);
        float turnsAt = chance.Range(-40f, 40);
        float fastEnough = chance.Range(20f, 65);
        bool pulls = chance.Chance(0.5f);
        float secondsWithBoth = chance.Chance(0.3f) ? SecondsWatched : chance.Range(0.1f, 0.6f);
        var start = lantern.Position - ahead * 90 + new Vector3(chance.Range(-15f, 15), chance.Range(-70f, -15), 0);
        yield return Wait.Run(rope.HookFrom(start, lantern));
        yield return Wait.Run(Watch(() =>
        {
            keys.Hold(PlayerAction.Pull, player.speed < fastEnough ? 1 : 0);
            return !player.isHooked || Vector3.Dot(player.Position - lantern.Position, ahead) > turnsAt;
        }));
        bool hangs = player.isHooked;
        yield return Wait.Run(HookOther(other));
        hasHooked &= hangs;
        keys.Hold(PlayerAction.Pull, pulls ? 1 : 0);
        double letsGo = world.Clock.Time + secondsWithBoth;
        yield return Wait.Run(Watch(() =>
        {
            if (world.Clock.Time > letsGo)
                keys.Release(PlayerAction.HookRight);
            return HasArrived || !player.handLeft.isHooked;
        }));
        isWrong = !HasArrived && (pulls || !player.handLeft.isHooked);
    }

    // The next one is aside, and he hooks it while he still flies at the last: he passes that and gets there.
    private IEnumerator<Wait> Early()
    {
        var ahead = Ahead(chance.Range(25f, 70));
        yield return Wait.Run(rope.HookFrom(lantern.Position - ahead * chance.Range(40f, 90) - new Vector3(0, chance.Range(5f, 40), 0), lantern));
        player.rigidbody!.Velocity = ahead * chance.Range(15f, 60);
        yield return Wait.Seconds(chance.Range(0.1f, 0.4f));
        yield return Wait.Run(HookOther(other));
        yield return Wait.Run(PullToOther());
    }

    // Along a row of lanterns with alternating hands, pulling all the way: he keeps every new rope, up to the end.
    private IEnumerator<Wait> Chain()
    {
        List<GameObject> row = [lantern, other];
        while (row.Count <= Changes)
        {
            var way = new Vector3(chance.Range(-20f, 20), chance.Range(-15f, 15), chance.Range(60f, 100));
            row.Add(HookPointTemplate.Template.Create(row[^1].Position + way));
        }
        yield return Wait.Run(rope.HookFrom(lantern.Position - new Vector3(chance.Range(-15f, 15), chance.Range(15f, 70), 90), lantern));
        keys.Hold(PlayerAction.Pull);
        hasHooked = true;
        var (last, next) = (PlayerAction.HookRight, PlayerAction.HookLeft);
        for (int i = 0; ; i++)
        {
            float turnsAt = row[i].Position.Z - chance.Range(LanternChange.Arrival, 40);
            yield return Wait.Run(Watch(() => player.Position.Z > turnsAt || !player.isHooked));
            isWrong = player.Position.Z < turnsAt;
            if (isWrong || i == Changes)
                break;
            yield return Wait.Run(rope.HookNext(row[i + 1], next));
            hasHooked &= row[i + 1].Get<HookPoint>()!.isHooked;
            yield return Wait.Seconds(HeldOn);
            keys.Release(last);
            (last, next) = (next, last);
        }
        foreach (var passed in row[2..])
            passed.Destroy();
    }

    // One lantern behind the other: he passes the first, and flies on to the second.
    private IEnumerator<Wait> Row()
    {
        var aim = lantern.Position - new Vector3(0, 10, 0);
        var place = aim - Ahead(chance.Range(-20f, 20)) * chance.Range(30f, 80) - new Vector3(0, chance.Range(0f, 30), 0);
        yield return Wait.Run(HookBoth(place, aim, chance.Range(15f, 60), other));
        yield return Wait.Run(PullToOther());
    }

    private IEnumerator<Wait> PullToOther()
    {
        keys.Hold(PlayerAction.Pull);
        yield return Wait.Run(Watch(() => HasArrived || !player.isHooked));
        isWrong = !HasArrived;
    }

    // Both hands on one lantern: he pulls, and leaves it as soon as with one, where half of them circle.
    private IEnumerator<Wait> BothHands()
    {
        var place = lantern.Position - new Vector3(chance.Range(-30f, 30), chance.Range(-20f, 50), chance.Range(40f, 100));
        yield return Wait.Run(HookBoth(place, place + Ahead(chance.Range(-45f, 45)) * 60, chance.Range(15f, 80), lantern));
        keys.Hold(PlayerAction.Pull);
        yield return Wait.Run(Watch(() => !player.isHooked));
        isWrong = player.isHooked || turned > MostWhirl;
    }

    // Hangs between both and pulls on neither: he keeps them.
    private IEnumerator<Wait> Hang()
    {
        var aim = Vector3.Lerp(lantern.Position, other.Position, chance.Range(0.2f, 0.8f));
        yield return Wait.Run(HookBoth(aim - new Vector3(chance.Range(-10f, 10), chance.Range(20f, 70), 0), aim, chance.Range(1f, 5), other));
        yield return Wait.Run(Watch(() => !player.handLeft.isHooked || !player.handRight.isHooked));
        isWrong = !player.handLeft.isHooked || !player.handRight.isHooked;
    }

    private static Vector3 Ahead(float degrees) => Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, degrees, 0));

    // One hand after the other, before he is half way there.
    private IEnumerator<Wait> HookBoth(Vector3 place, Vector3 aim, float speed, GameObject second)
    {
        var (first, next) = chance.Chance(0.5f) ? (lantern, second) : (second, lantern);
        yield return Wait.Run(rope.HookFrom(place, first));
        player.rigidbody!.Velocity = Maths.NormalizeSafely(aim - place) * speed;
        yield return Wait.Seconds(Math.Min(chance.Range(0.1f, 0.6f), Vector3.Distance(place, aim) / speed / 2));
        yield return Wait.Run(HookOther(next));
    }

    private IEnumerator<Wait> HookOther(GameObject next)
    {
        yield return Wait.Run(rope.HookNext(next));
        hasHooked = player.handRight.isHooked && next.Get<HookPoint>()!.isHooked;
    }

    private IEnumerator<Wait> Watch(Func<bool> isOver)
    {
        turned = 0;
        var before = player.Velocity;
        for (double end = world.Clock.Time + SecondsWatched; world.Clock.Time < end && !isOver();)
        {
            yield return Wait.Frame;
            turned += Maths.Angle(before, player.Velocity);
            before = player.Velocity;
        }
    }
}

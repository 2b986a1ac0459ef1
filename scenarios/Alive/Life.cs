namespace Vorax.Scenarios;

/// <summary>One life out of a pool, as a player sees and hears it.</summary>
/// <param name="thing">What the pool has handed out.</param>
/// <param name="isFirst">Nobody has seen the object before.</param>
internal sealed class Life(GameObject thing, bool isFirst)
{
    /// <summary>Seconds in which a life shows what it is. Later it depends on whom it meets.</summary>
    private const double Youth = 3.5;

    /// <summary>Metres a second from which on a stop is seen, and the share of a speed that is as good as none.</summary>
    private const float Flight = 5;
    private const float AtRest = 0.2f;

    /// <summary>Seconds. Whoever flies on later had a reason to stop, and one frame between two commands is no halt.</summary>
    private const double LongestHalt = 1;
    private const double ShortestHalt = 0.04;

    /// <summary>Metres. Who is so near his prey keeps his distance: he hovers until it flies on, or bounces off.</summary>
    private const float Reached = 25;

    /// <summary>Metres that nobody flies farther in one frame than in the last.</summary>
    private const float Leap = 3.6f;

    /// <summary>Frames after which somebody who has come into play is on his own way.</summary>
    private const int FirstFrames = 4;

    /// <summary>Of health and size: clips end almost where they should.</summary>
    private const float Allowed = 0.05f;

    private static readonly (string What, Func<Life, float> Of)[] Measures =
        [("health", static life => life.health), ("size", static life => life.size)];

    private static readonly List<MeshRenderer> Renderers = [];
    private static readonly List<ParticleSystem> Fires = [];

    private readonly PlayerEntity? entity = thing.Get<PlayerEntity>();
    private readonly int use = SimplePool.UseOf(thing);
    private readonly HashSet<string> shown = [];
    private readonly HashSet<string> heard = [];
    private readonly Beginning beginning = new();
    private readonly List<Animator> animators = [];
    private (string State, float Share)[] clips = [];
    private Vector3 place;
    private double seconds;
    private float speed;
    private float size;
    private float health;
    private int framesInPlay;
    private (double Time, float From) stop;

    public string Name { get; } = thing.Template!.Name;

    public bool IsFirst { get; } = isFirst;

    /// <summary>It belongs to somebody larger, and is as he wants it.</summary>
    public bool IsCarried { get; } = thing.Parent is not null;

    public bool IsOver => !thing.Active || SimplePool.UseOf(thing) != use;

    public bool IsEffect { get; } = thing.Get<PlayerEntity>() is null && thing.GetInChildren<ParticleSystem>() is not null;

    public Vector3 Position => thing.Position;

    /// <summary>More than half of some sparks had more than half of their time left in the last frame.</summary>
    public bool IsBright { get; private set; }

    /// <summary>Somebody who is no part of the game puts it away.</summary>
    public void Excuse() => IsBright = false;

    public void Hear(string sound)
    {
        if (entity is not null && framesInPlay < FirstFrames)
            heard.Add(sound);
    }

    /// <param name="passed">Seconds since the last frame.</param>
    /// <param name="prey">Where he is whom all hunt.</param>
    /// <returns>What was wrong with how it moves.</returns>
    public string? Look(float passed, Vector3 prey)
    {
        if (seconds == 0)
            Begin();
        seconds += passed;
        float last = speed;
        speed = Vector3.Distance(place, thing.Position) / passed;
        place = thing.Position;
        if (seconds < Youth)
            Describe();
        if (IsEffect)
            LookAtFires();
        if (FindRestart() is { } clip)
            return $"begins {clip} anew";
        if (entity is not GrappleEnemy { isAlive: true })
            return null;
        // Somebody may have put him in a rage already.
        if (framesInPlay++ == 0 && entity.buffs.Count == 0)
            beginning.Note(thing, "fights with");
        return framesInPlay > FirstFrames ? Judge(last, passed, prey) : null;
    }

    private void Begin()
    {
        beginning.Note(thing, "comes with");
        thing.GetAllInChildren(animators);
        clips = new (string, float)[animators.Count];
    }

    /// <returns>A clip that has gone back before its end.</returns>
    private string? FindRestart()
    {
        string? anew = null;
        for (int i = 0; i < clips.Length; i++)
        {
            var now = (State: animators[i].StateName, Share: animators[i].NormalizedTime);
            if (now.State == clips[i].State && now.Share < clips[i].Share && clips[i].Share != 1)
                anew = now.State;
            clips[i] = now;
        }
        return anew;
    }

    private string? Judge(float last, float passed, Vector3 prey)
    {
        if ((speed - last) * passed > Leap)
            return "leaps";
        if (last > Flight && speed < last * AtRest && Vector3.Distance(place, prey) > Reached)
            stop = (seconds, last);
        if (stop.From == 0 || speed < stop.From / 2)
            return null;
        bool isHalt = seconds - stop.Time is > ShortestHalt and < LongestHalt;
        stop = default;
        return isHalt ? "stops dead and flies on" : null;
    }

    private void Describe()
    {
        if (entity is { isAlive: true })
            (size, health) = (Math.Max(size, thing.LocalScale.X), Math.Max(health, entity.health));
        Renderers.Clear();
        thing.GetAllInChildren(Renderers);
        foreach (var one in Renderers)
        {
            if (one.Enabled && one.Mesh is not null && one.Object.Scale.X > 0.01f && one.Slots.Exists(static slot => slot.ShowsAnything))
                shown.Add(one.Object.Template?.Name ?? one.Object.Name);
        }
    }

    // What burns on and on ends with its host.
    private void LookAtFires()
    {
        IsBright = false;
        Fires.Clear();
        thing.GetAllInChildren(Fires);
        foreach (var fire in Fires)
        {
            int young = 0;
            foreach (ref readonly var spark in fire.Particles)
                young += spark.Share < 0.5f && spark.Life - spark.Age > 0.1f ? 1 : 0;
            IsBright |= !fire.Loops && young > fire.Count / 2;
        }
    }

    /// <summary>What is otherwise than in all first lives of its kind.</summary>
    public IEnumerable<string> Compare(IReadOnlyList<Life> first)
    {
        // It may have ended before all of it could be seen.
        if (seconds < Math.Min(Youth, first.Min(static life => life.seconds)))
            yield break;
        foreach (string part in first.Skip(1).Aggregate(first[0].shown.AsEnumerable(), static (all, life) => all.Intersect(life.shown)).Except(shown))
            yield return $"{Name} shows no {part}";
        foreach (string sound in first.Skip(1).Aggregate(first[0].heard.AsEnumerable(), static (all, life) => all.Intersect(life.heard)).Except(heard))
            yield return $"{Name} comes without {sound}";
        foreach (string what in beginning.Compare([.. first.Select(static life => life.beginning)]))
            yield return $"{Name} {what}";
        foreach (var (what, of) in Measures)
        {
            var (least, most) = (first.Min(of), first.Max(of));
            if (of(this) < least - Allowed || of(this) > most + Allowed)
                yield return $"{Name} has {what} {of(this):0.0} where new ones have {least:0.0} to {most:0.0}";
        }
    }
}

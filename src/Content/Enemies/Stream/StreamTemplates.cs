namespace Vorax.Content.Enemies;

/// <summary>
/// Streams to send like any other enemy: at the middle of the arena, turned as you like. <see cref="Make"/> makes more of them.
/// </summary>
public static class StreamTemplates
{
    /// <summary>The first that a player meets: short, and none of it explodes.</summary>
    public static readonly Template First = Make("First Stream", StreamPaths.Arc, TracerTemplates.Tracer, explosive: null, count: 20);
    public static readonly Template Round = Make("Round Stream", StreamPaths.Round);
    public static readonly Template Spiral = Make("Spiral Stream", StreamPaths.Spiral, count: 45);

    /// <summary>Three in a row, far from each other.</summary>
    public static readonly Template Golden = MakeGolden("Golden Stream", StreamPaths.Round);

    // Only where the gates of the desert stand.

    public static readonly Template Thread = Make("Thread Stream", StreamPaths.Thread);
    public static readonly Template ThreadBack = Make("Thread Back Stream", StreamPaths.Back(StreamPaths.Thread));
    public static readonly Template LongThread = Make("Long Thread Stream", StreamPaths.LongThread, count: 45);
    public static readonly Template LongThreadBack = Make("Long Thread Back Stream", StreamPaths.Back(StreamPaths.LongThread), count: 45);
    public static readonly Template GoldenThread = MakeGolden("Golden Thread Stream", StreamPaths.Thread);
    public static readonly Template GoldenThreadBack = MakeGolden("Golden Thread Back Stream", StreamPaths.Back(StreamPaths.Thread));

    /// <summary>Carriers of tokens, one after the other.</summary>
    public static readonly Template Tokens = Make("Token Stream", StreamPaths.Round, TracerTemplates.Carrier, explosive: null, count: 8, rest: 1);

    internal static readonly EnemyKind Kind = new(
        5, First, Round, Spiral, Golden, Tokens, Thread, ThreadBack, LongThread, LongThreadBack, GoldenThread, GoldenThreadBack) { Most = 6 };

    internal static readonly Template CompleteKill = DeathEffects.MakeFeast("Complete Kill", EnemyPalette.Azure);

    /// <param name="name">Of the template.</param>
    /// <param name="path">About the middle of the arena.</param>
    /// <param name="unit">What flies along it; tracers when none is named.</param>
    /// <param name="explosive">Every tenth, from the first on.</param>
    /// <param name="count">Units of a run.</param>
    /// <param name="rest">Seconds more between two units.</param>
    /// <param name="isClosed">Round and round, until the time of the units is over.</param>
    /// <param name="waits">Begins only when its master calls, as often as he does.</param>
    public static Template Make(
        string name, SplinePoint[] path, Template unit, Template? explosive, int count = 30, float rest = 0, bool isClosed = false, bool waits = false) =>
        new(name, root =>
        {
            var spline = root.Add<Spline>();
            spline.SetPoints(path);
            spline.IsClosed = isClosed;
            var stream = root.Add<VoraxEnemy>();
            stream.spline = spline;
            stream.voraxUnitPrefab = unit;
            stream.voraxUnitExplodingPrefab = explosive;
            stream.voraxPortalPrefab = Portals.Portal;
            stream.completeKillEffectPrefab = CompleteKill;
            stream.spawnCount = count;
            stream.spawnOnInitialize = !waits;
            stream.killOnComplete = !waits;
            stream.pauseIntervalEnabled = rest > 0;
            stream.pauseDuration = rest;
            stream.points = 50 * count;
            stream.shardDropCount = 0;
            stream.canBeBlinkedTo = false;
            stream.shieldable = false;
            stream.buffable = false;
            stream.immuneToKillSpheres = true;
        });

    private static Template Make(string name, SplinePoint[] path, int count = 30) =>
        Make(name, path, TracerTemplates.Tracer, TracerTemplates.Explosive, count);

    private static Template MakeGolden(string name, SplinePoint[] path) => Make(name, path, TracerTemplates.Golden, explosive: null, count: 3, rest: 2.5f);
}

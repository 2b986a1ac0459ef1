using Vorax.Content.Bosses;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;

namespace Vorax.Scenarios;

/// <summary>One match of somebody who is learning, and its figures.</summary>
internal sealed class TriedMatch
{
    /// <summary>Seconds after which the match is ended.</summary>
    public const float LongestMatch = 360;

    /// <summary>The same in a fight against a boss.</summary>
    private const float LongestBossFight = 600;

    /// <summary>Seconds for which a Survival level is meant to last at most.</summary>
    private const float LongSurvival = 120;

    private readonly Dictionary<string, float> hurtBy = [];
    private float nextPicture;
    private double start;
    private float waiting;
    private float idle;
    private double enemySeconds;
    private float lastKill;
    private LostSight sight = null!;

    /// <summary>Counted from 1.</summary>
    public required int Number { get; init; }

    /// <summary>Seconds after which the match is broken off.</summary>
    public float Longest { get; init; } = LongestMatch;

    public float SecondsBetweenPictures { get; init; } = 4;

    /// <summary>Hears the fight, if somebody wants to know how it sounds.</summary>
    public MoodWatch? Mood { get; init; }

    /// <summary>Seconds of the fight.</summary>
    public float Alive { get; private set; }

    public float FirstKill { get; private set; }

    public int Kills { get; private set; }

    public int Hits { get; private set; }

    /// <summary>Falls that did not end the match: into a net, or back to a respawn point.</summary>
    public int Falls { get; private set; }

    public int Wave { get; private set; }

    public long Score { get; private set; }

    /// <summary>What each award was multiplied by at the end.</summary>
    public int Shards { get; private set; }

    /// <summary>Seconds in which there was nothing to shoot at or to fetch.</summary>
    public float LongestWait { get; private set; }

    /// <summary>The same without even a shard: nothing at all to do.</summary>
    public float LongestIdleness { get; private set; }

    /// <summary>Seconds from one kill to the next, at their longest.</summary>
    public float LongestWithoutKill { get; private set; }

    /// <summary>Share of the fight with neither an enemy nor a pointer in view.</summary>
    public double LostShare => sight.Share;

    public int MostEnemies { get; private set; }

    public double MeanEnemies => enemySeconds / Math.Max(1, Alive);

    public Condition End { get; private set; }

    /// <summary>By the rules of the level.</summary>
    public bool IsWon { get; private set; }

    /// <summary>The level could not beat him. Survival ends in death alone and counts as won after a minute: there this takes twice as long.</summary>
    public bool IsUnbeaten { get; private set; }

    /// <summary>How far it came towards each of the level's stars; those that it earned are marked.</summary>
    public string Stars { get; private set; } = "";

    public static float LongestIn(LevelData level) => BossCatalogue.All.Any(kind => kind.Level == level) ? LongestBossFight : LongestMatch;

    /// <summary>From the start popup to the end of the fight.</summary>
    /// <param name="guest">Has entered the level; its start popup is open.</param>
    /// <param name="keys">What the player presses.</param>
    /// <param name="who">The seed of this person's mistakes.</param>
    /// <param name="matchesPlayed">Each of them has made him a little better.</param>
    /// <param name="mark">Told of every moment that is worth a picture.</param>
    public IEnumerator<Wait> Play(MatchGuest guest, ScriptedActions keys, int who, int matchesPlayed, Action<string> mark) =>
        Play(guest, keys, () => new Beginner(guest.Rig, keys, sight, who, matchesPlayed).Play, mark);

    /// <summary>Whoever plays a level of the story for the first time has what the levels before it have brought.</summary>
    private static void EarnedSoFar(LevelData level)
    {
        var story = LevelManager.Instance.adventureLevels.levelList;
        int place = story.IndexOf(level);
        UnlockManager.Instance!.slowmoUnlock!.isUnlocked = place < 0 || place > story.FindIndex(static known => known.levelName == UnlockManager.SLOWMO_LEVEL_NAME);
        UnlockManager.Instance.zipUnlock!.isUnlocked = place < 0 || place > story.FindIndex(static known => known.levelName == UnlockManager.ZIP_LEVEL_NAME);
    }

    /// <param name="guest">Has entered the level; its start popup is open.</param>
    /// <param name="keys">What the player presses.</param>
    /// <param name="takeSeat">Begins to play; what it returns is called once a frame.</param>
    /// <param name="mark">Told of every moment that is worth a picture.</param>
    public IEnumerator<Wait> Play(MatchGuest guest, ScriptedActions keys, Func<Action> takeSeat, Action<string> mark)
    {
        EarnedSoFar(guest.Match.levelData!);
        yield return Wait.Run(guest.GetReady());
        var match = guest.Match;
        var rig = guest.Rig;
        sight = new LostSight(rig);
        var play = takeSeat();
        rig.OnDamageReported += CountHit;
        rig.OnRespawn += CountFall;
        EntityManager.Instance!.OnKillReported += CountKill;
        while (match.state != GameManager.GameState.Complete && Alive < Longest)
        {
            play();
            if (Alive >= nextPicture)
            {
                mark($"{match.levelData!.levelName} {LevelSettings.difficulty} {Alive:0}");
                nextPicture += SecondsBetweenPictures;
            }
            yield return Wait.Frame;
            if (match.isActive)
                Watch(match);
        }
        keys.ReleaseAll();
        rig.OnDamageReported -= CountHit;
        rig.OnRespawn -= CountFall;
        EntityManager.Instance!.OnKillReported -= CountKill;
        if (match.state != GameManager.GameState.Complete)
            match.EndGame(Condition.Incomplete);
        while (match.state != GameManager.GameState.Complete)
            yield return Wait.Frame;
        End = match.gameSessionInfo.gameCompleteState;
        bool isSurvival = match.levelData!.gameMode == GameManager.GameMode.Survival;
        // Who is still alive has lasted far longer than he must.
        IsWon = match.succeeded || (End == Condition.Incomplete && isSurvival);
        IsUnbeaten = isSurvival ? Alive >= LongSurvival : IsWon;
        (Score, Shards) = (match.gameSessionInfo.score, match.gameSessionInfo.shards);
        Stars = string.Join(", ", match.levelData!.objectives.Select(star => Reached(star, match.gameSessionInfo)));
        Log.Info($"{match.levelData!.levelName} {LevelSettings.difficulty} {this}");
    }

    private static string Reached(ObjectiveData star, GameSessionInfo match)
    {
        var progress = star.GetProgress(match);
        return $"{progress.progress}/{progress.target}{(star.Validate(match) ? "*" : "")}";
    }

    private void Watch(GameManager match)
    {
        var clock = match.Clock;
        start = start == 0 ? clock.Time : start;
        Alive = (float)(clock.Time - start);
        int enemies = CountEnemies();
        enemySeconds += enemies * clock.DeltaTime;
        MostEnemies = Math.Max(MostEnemies, enemies);
        bool hasGoal = enemies > 0 || EntityManager.Instance!.collectionTokens.Count > 0;
        waiting = hasGoal ? 0 : waiting + clock.DeltaTime;
        LongestWait = Math.Max(LongestWait, waiting);
        idle = hasGoal || EntityManager.Instance!.shards.Count > 0 ? 0 : idle + clock.DeltaTime;
        LongestIdleness = Math.Max(LongestIdleness, idle);
        Wave = match.wave;
        LongestWithoutKill = Math.Max(LongestWithoutKill, Alive - lastKill);
        sight.Watch();
        Mood?.Watch(match.World);
    }

    // LINQ would make garbage in each frame, and whoever looks on must not slow the fight.
    private static int CountEnemies()
    {
        int alive = 0;
        foreach (var enemy in EntityManager.Instance!.enemies)
            alive += enemy.isAlive ? 1 : 0;
        return alive;
    }

    private void CountKill(PlayerEntity? by, PlayerEntity killed, DamageTypes kind, float timeScale)
    {
        if (killed is GrapplePlayer)
            return;
        if (Kills++ == 0)
            FirstKill = Alive;
        lastKill = Alive;
    }

    private void CountHit(PlayerEntity? by, PlayerEntity player, DamageTypes kind, float damage)
    {
        string source = $"{by?.type} {kind}";
        hurtBy[source] = hurtBy.GetValueOrDefault(source) + damage;
        if (kind == DamageTypes.Rebound)
            Falls++;
        else
            Hits++;
        if (kind == DamageTypes.Missile)
            Mood?.CountMissileHit();
    }

    private void CountFall() => Falls++;

    public override string ToString() =>
        $"try {Number}: {Alive:0} s, {Kills} kills, first after {FirstKill:0} s, {Hits} hits, {Falls} falls, wave {Wave}, {Score} points with {Shards} shards, "
        + $"{MeanEnemies:0.0} enemies, {MostEnemies} at most, waited {LongestWait:0.0} s, {LongestWithoutKill:0} s without a kill, "
        + $"lost them for {100 * LostShare:0} %, {End}{(IsWon ? ", won" : "")}; stars {Stars}; "
        + $"hurt by {string.Join(", ", hurtBy.Select(static source => $"{source.Key} {source.Value:0.#}"))}";
}

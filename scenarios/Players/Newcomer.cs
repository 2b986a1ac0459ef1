namespace Vorax.Scenarios;

/// <summary>
/// Somebody who has never held a mouse in a game, with the clumsy hands of a <see cref="Beginner"/>. He knows no key that the game has not
/// named to him, and wants to go wherever it points.
/// </summary>
internal sealed class Newcomer
{
    private const float QuickestReading = 1.6f;
    private const float SlowestReading = 4;

    private static readonly PlayerAction[] Taught =
        [PlayerAction.HookLeft, PlayerAction.HookRight, PlayerAction.Pull, PlayerAction.Fire, PlayerAction.Zip, PlayerAction.SlowMotion];

    private readonly World world;
    private readonly ScriptedActions keys;
    private readonly int who;
    private readonly Dictionary<PlayerAction, double> firstSeen = [];
    private readonly float readingTime;

    private Beginner? hands;
    private GrapplePlayer? rig;
    private Hints? hints;
    private double standsSince;

    public Newcomer(World world, ScriptedActions keys, int who)
    {
        (this.world, this.keys, this.who) = (world, keys, who);
        readingTime = new Rng(who).Range(QuickestReading, SlowestReading);
    }

    private double Now => world.Clock.UnscaledTime;

    /// <summary>Takes his seat for another flight, a little better at each.</summary>
    public void Sit(GrapplePlayer player, int flights)
    {
        rig = player;
        hints = player.Get<Hints>();
        standsSince = 0;
        hands = new Beginner(player, keys, new LostSight(player), who, flights) { Knows = Knows };
    }

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        Read();
        bool stands = !rig!.isStarted;
        standsSince = !stands ? 0 : standsSince == 0 ? Now : standsSince;
        if (rig.grapplingEnabled && Knows(PlayerAction.HookRight) && (!stands || Now > standsSince + readingTime))
            hands!.Play();
        else
            keys.ReleaseAll();
    }

    private bool Knows(PlayerAction action) => firstSeen.TryGetValue(action, out double seen) && Now > seen + readingTime;

    // What he has seen for long enough he has read.
    private void Read()
    {
        if (WordsOfLesson() is { } words)
        {
            foreach (var action in Taught)
            {
                if (words.Contains($">{world.Actions.NameOf(action)}<", StringComparison.Ordinal))
                    firstSeen.TryAdd(action, Now);
            }
        }
        if (hints!.current is { } hint)
            firstSeen.TryAdd(NamedBy(hint), Now);
    }

    private static string? WordsOfLesson() => TutorialBase.Instance is { tutorialText: { } text, tutorialTextAnimator: { } card } && card.GetBool(AnimatorHashes.IsActive)
        ? text.Get<ITextElement>()!.Text
        : null;

    private static PlayerAction NamedBy(Hints.Hint hint) => hint switch
    {
        Hints.Hint.Pull => PlayerAction.Pull,
        Hints.Hint.Shoot => PlayerAction.Fire,
        Hints.Hint.Zip => PlayerAction.Zip,
        Hints.Hint.SlowTime => PlayerAction.SlowMotion,
        _ => PlayerAction.HookRight,
    };
}

using System.Globalization;

namespace Vorax.Scenarios;

/// <summary>
/// Something that is done twice, as part of "run again". To add one, derive a class from this in a file of its own: it is found by
/// itself, and "--only NAME" runs it alone. It begins and ends in the main menu. Whatever it sees, hears or measures at the first and
/// at the second time goes through one of the Compare methods; what differs counts in "unlike".
/// </summary>
internal abstract class SecondVisit
{
    private AgainScenario scenario = null!;

    public abstract string Name { get; }

    /// <summary>Called before the game begins, for what must be there from its first frame on.</summary>
    public virtual void Prepare() { }

    /// <summary>What it does, from the main menu and back.</summary>
    public abstract IEnumerator<Wait> Try();

    public int Compared { get; private set; }

    public List<string> Unlike { get; } = [];

    /// <summary>Panels that glass hides on which they stand.</summary>
    public List<string> Covered { get; } = [];

    protected World World => scenario.World;

    protected ScriptedActions Player => scenario.Player;

    protected bool IsShort => scenario.IsShort;

    /// <summary>Goes through menus into matches and back.</summary>
    protected MatchGuest Guest { get; private set; } = null!;

    protected Clicker Mouse { get; private set; } = null!;

    public static IEnumerable<SecondVisit> All() => typeof(SecondVisit).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(SecondVisit)) && !type.IsAbstract)
        .OrderBy(static type => type.Name, StringComparer.Ordinal)
        .Select(static type => (SecondVisit)Activator.CreateInstance(type)!);

    public void Join(AgainScenario run)
    {
        scenario = run;
        Guest = new MatchGuest(World, Player);
        Mouse = new Clicker(World, Player);
    }

    /// <summary>Both times the same.</summary>
    protected void Compare<T>(string what, T first, T second) => Note(what, EqualityComparer<T>.Default.Equals(first, second), $"{first}", $"{second}");

    /// <summary>Both times almost the same.</summary>
    protected void Compare(string what, double first, double second, double tolerance) =>
        Note(what, Math.Abs(first - second) <= tolerance, Say(first), Say(second));

    /// <summary>Both times the same things, in any order.</summary>
    protected void CompareAll(string what, IEnumerable<string> first, IEnumerable<string> second)
    {
        var (before, now) = (first.Order().ToList(), second.Order().ToList());
        Note(what, before.SequenceEqual(now), string.Join(", ", before.Except(now)), string.Join(", ", now.Except(before)));
    }

    protected void Mark(string moment) => scenario.Photograph(moment);

    protected void Figure(string name, double value, string unit) => scenario.Tell(name, value, unit);

    /// <summary>Waits until it holds, but not for ever.</summary>
    protected IEnumerator<Wait> Await(Func<bool> condition, float patience = 30)
    {
        for (double end = World.Clock.UnscaledTime + patience; !condition() && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }

    /// <summary>From the menu into a match in which nobody comes by himself, and nothing happens to the player.</summary>
    protected IEnumerator<Wait> EnterEmptyMatch()
    {
        yield return Wait.Run(Guest.Enter(LevelManager.Instance.adventureLevels.levelList[0]));
        yield return Wait.Run(Guest.GetReady());
        Guest.Rig.invulnerable = Guest.Rig.immuneToFallThreshold = true;
        Guest.Rig.StartPlayerWithVelocity(Vector3.Zero);
        yield return Wait.Run(Await(() => Guest.Match.isActive));
        SpawnManager.Instance!.StopSpawning();
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
    }

    protected IEnumerator<Wait> LeaveMatch()
    {
        Guest.Match.EndGame(GameManager.GameCompleteCondition.Incomplete);
        yield return Wait.Run(Guest.WaitForReview());
        yield return Wait.Run(Guest.BackToMenu());
    }

    private void Note(string what, bool isAlike, string first, string second)
    {
        Compared++;
        if (!isAlike)
            Unlike.Add($"{Name}, {what}: first \"{first}\", then \"{second}\"");
    }

    private static string Say(double value) => value.ToString("G4", CultureInfo.InvariantCulture);
}

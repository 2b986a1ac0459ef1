namespace Vorax.Scenarios;

/// <summary>
/// A scene, a player made of code, and what is measured and checked. Every class that derives from this one is in the list.
/// </summary>
public abstract class Scenario
{
    public abstract string Name { get; }

    /// <summary>One line for the list.</summary>
    public abstract string About { get; }

    /// <summary>Game seconds after which the script must have ended; without a script, how long to watch.</summary>
    public virtual float Seconds => 20;

    public virtual float FrameRate => 60;

    /// <summary>True when it checks how fast something is: nothing else should run on the machine then.</summary>
    public virtual bool MeasuresSpeed => false;

    /// <summary>
    /// True for a player who has earned nothing yet. All others have every ability and know the codex: nothing is presented to them.
    /// </summary>
    public virtual bool BeginsAnew => false;

    /// <summary>True for a player to whom the story is still to be told.</summary>
    public virtual bool HearsStory => BeginsAnew;

    /// <summary>Frame rates at which the whole run is repeated, for <see cref="Compare"/>.</summary>
    public virtual IReadOnlyList<float> OtherFrameRates => [];

    /// <summary>Sizes in which pictures are worth taking, unless one is asked for.</summary>
    public virtual IReadOnlyList<(int Width, int Height)> PictureSizes => [(1280, 720)];

    /// <summary>Marked moments with these words in their name also come together on one sheet, small.</summary>
    public virtual string? SheetOf => null;

    /// <summary>True when it should make every check, with as few matches, people and frame rates as they take.</summary>
    public bool IsShort { get; internal set; }

    /// <summary>The name of the one thing to try, where the scenario tries several of a kind.</summary>
    public string? Only { get; internal set; }

    public World World { get; internal set; } = null!;

    /// <summary>What the script presses. In a window the real keyboard, mouse and gamepad take its place.</summary>
    public ScriptedActions Player { get; } = new();

    /// <summary>Where to keep files that the scenario makes. None: nowhere.</summary>
    protected internal string? Folder { get; internal set; }

    internal Report Report { get; set; } = null!;

    /// <summary>False while pictures are taken or somebody plays: nothing needs to be measured then.</summary>
    protected bool Measures => Report.Measures;

    /// <summary>Builds the scene, or loads one of the game's.</summary>
    public abstract void Build();

    /// <summary>What the player does. The run ends with it.</summary>
    public virtual IEnumerator<Wait>? Script() => null;

    /// <summary>Called after the last frame, before the world ends.</summary>
    public virtual void Finish() { }

    /// <summary>Called with the figures of this run and of one at another frame rate.</summary>
    public virtual void Compare(float otherFrameRate, Figures here, Figures there) { }

    /// <summary>All of them; in the short form the first, the one in the middle and the last.</summary>
    protected IReadOnlyList<T> SomeOf<T>(IReadOnlyList<T> all) =>
        IsShort && all.Count > 3 ? [all[0], all[all.Count / 2], all[^1]] : all;

    /// <summary>The campaign without its bosses: they are tried by themselves.</summary>
    protected static IReadOnlyList<LevelData> UsualLevels =>
        LevelManager.Instance.adventureLevels.levelList.FindAll(static level => level.gameMode != GameManager.GameMode.Boss);

    /// <summary>A number worth knowing.</summary>
    protected void Figure(string name, double value, string unit) => Report.Figure(name, value, unit);

    /// <summary>Something that must hold.</summary>
    protected void Check(string name, bool holds, string why) => Report.Check(name, holds, why);

    /// <summary>A moment worth a picture: the present frame, once it is drawn.</summary>
    protected void Mark(string moment) => Report.Mark(moment);

    /// <summary>The same as it is in another world.</summary>
    protected void Mark(string moment, World seen) => Report.Mark(moment, seen);

    /// <summary>Begins to measure time and garbage; read the meter some frames later, once the code is warm.</summary>
    protected Meter Measure() => new(World.Clock);
}

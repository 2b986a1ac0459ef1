using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>
/// A scene, a player made of code and the figures worth knowing. Each one lives in a file of its own; whoever writes the
/// class has it in the list.
/// </summary>
public abstract class Scenario
{
    public abstract string Name { get; }

    /// <summary>One line for the list.</summary>
    public abstract string About { get; }

    /// <summary>Game seconds after which the script must have ended; without a script, how long to watch.</summary>
    public virtual float Seconds => 20;

    public virtual float FrameRate => 60;

    /// <summary>Frame rates at which the whole run is repeated, for <see cref="Compare"/>.</summary>
    public virtual IReadOnlyList<float> OtherFrameRates => [];

    /// <summary>Sizes in which pictures are worth taking, unless one is asked for.</summary>
    public virtual IReadOnlyList<(int Width, int Height)> PictureSizes => [(1280, 720)];

    public World World { get; internal set; } = null!;

    /// <summary>Does what the script says. Somebody's own hands take its place in a window.</summary>
    public ScriptedActions Player { get; } = new();

    /// <summary>Where to keep files that are worth it, if anywhere.</summary>
    protected internal string? Folder { get; internal set; }

    internal Report Report { get; set; } = null!;

    /// <summary>False while pictures are taken or somebody plays: nothing needs to be measured then.</summary>
    protected bool Measures => Report.Measures;

    /// <summary>Builds the scene, or loads one of the game's.</summary>
    public abstract void Build();

    /// <summary>What the player does. The run ends with it.</summary>
    public virtual IEnumerator<Wait>? Script() => null;

    /// <summary>Called after the last frame, while everything still lives.</summary>
    public virtual void Finish() { }

    /// <summary>Called with the figures of this run and of one at another frame rate.</summary>
    public virtual void Compare(float otherFrameRate, Figures here, Figures there) { }

    /// <summary>A number worth knowing.</summary>
    protected void Figure(string name, double value, string unit) => Report.Figure(name, value, unit);

    /// <summary>Something that must hold.</summary>
    protected void Check(string name, bool holds, string why) => Report.Check(name, holds, why);

    /// <summary>A moment worth a picture: the present frame, once it is drawn.</summary>
    protected void Mark(string moment) => Report.Mark(moment);

    /// <summary>Begins to measure time and garbage; read the meter some frames later, once the code is warm.</summary>
    protected Meter Measure() => new(World.Clock);
}

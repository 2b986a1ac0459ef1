namespace Vorax.Scenarios;

/// <summary>How a fight sounds: how long the music rests, how long it is at its wildest, and whether it warns of missiles that strike.</summary>
internal sealed class MoodWatch
{
    private const float Calm = 25;

    /// <summary>From here on all of the music's frenzy is heard.</summary>
    private const float Frenzy = 70;

    /// <summary>Seconds in which one can still do something.</summary>
    private const double TimelyWarning = 0.5;

    private double watched;
    private double calm;
    private double frenzy;
    private double warned;
    private double? warnedSince;

    public double CalmShare => calm / Math.Max(watched, float.Epsilon);

    public double FrenzyShare => frenzy / Math.Max(watched, float.Epsilon);

    /// <summary>Share of the fight in which the music warns of a missile.</summary>
    public double WarningShare => warned / Math.Max(watched, float.Epsilon);

    /// <summary>How often a minute it begins to.</summary>
    public double WarningsPerMinute => 60 * Warnings / Math.Max(watched, float.Epsilon);

    public int Warnings { get; private set; }

    /// <summary>Missiles that struck the player, and how many of them it had warned of in time.</summary>
    public int MissileHits { get; private set; }

    public int ForetoldHits { get; private set; }

    public void CountMissileHit()
    {
        MissileHits++;
        ForetoldHits += watched - warnedSince >= TimelyWarning ? 1 : 0;
    }

    /// <summary>Call it once a frame of the fight.</summary>
    public void Watch(World world)
    {
        float heat = world.Sound.Parameter(SoundEngine.Excitement);
        float seconds = world.Clock.UnscaledDeltaTime;
        watched += seconds;
        calm += heat < Calm ? seconds : 0;
        frenzy += heat >= Frenzy ? seconds : 0;
        bool warns = world.Sound.State("Missile_BPM") is not ("" or "No_Missile");
        warned += warns ? seconds : 0;
        Warnings += warns && warnedSince is null ? 1 : 0;
        warnedSince = warns ? warnedSince ?? watched : null;
    }
}

namespace Vorax.Scenarios;

/// <summary>How a fight sounds: how long the music rests, and how long it is at its wildest.</summary>
internal sealed class MoodWatch
{
    private const float Calm = 25;

    /// <summary>From here on all of the music's frenzy is heard.</summary>
    private const float Frenzy = 70;

    private double watched;
    private double calm;
    private double frenzy;

    public double CalmShare => calm / Math.Max(watched, float.Epsilon);

    public double FrenzyShare => frenzy / Math.Max(watched, float.Epsilon);

    /// <summary>Call it once a frame of the fight.</summary>
    public void Watch(World world)
    {
        float heat = world.Sound.Parameter(SoundEngine.Excitement);
        float seconds = world.Clock.UnscaledDeltaTime;
        watched += seconds;
        calm += heat < Calm ? seconds : 0;
        frenzy += heat >= Frenzy ? seconds : 0;
    }
}

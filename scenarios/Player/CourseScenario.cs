using Vorax.Content.Training;

namespace Vorax.Scenarios;

/// <summary>A player made of code crosses the straits from the first island to the lighthouse.</summary>
public sealed class CourseScenario : Scenario
{
    private const float WaterLevel = 5;

    public override string Name => "course";

    public override string About => "a simple bot swings through the whole straits";

    public override float Seconds => 60;

    public override IReadOnlyList<float> OtherFrameRates => [30, 144, 240];

    public override void Build() => FreeArena.Load(World, Straits.Arena);

    public override IEnumerator<Wait> Script()
    {
        var player = World.FindAny<GrapplePlayer>()!;
        yield return Wait.Seconds(0.3f);
        var flight = new CourseFlight(player, Player);
        float lowest = float.MaxValue;
        float speeds = 0;
        int frames = 0;
        int touches = 0;
        player.OnEnvironmentContactsChanged += _ => touches++;
        while (flight.Play())
        {
            lowest = Math.Min(lowest, player.Position.Y);
            speeds += player.speed;
            frames++;
            yield return Wait.Frame;
        }
        Figure("course_time", flight.Seconds, "s");
        Figure("course_speed", speeds / frames, "m/s");
        Figure("lowest", lowest, "m");
        Check("stays_in_the_air", lowest > WaterLevel && touches == 0, $"lowest {lowest} m, {touches} touches");
    }
}

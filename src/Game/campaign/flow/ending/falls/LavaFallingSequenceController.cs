namespace Vorax.Campaign;

/// <summary>The ground takes the player slowly: lava, or whatever else one sinks into.</summary>
public sealed class LavaFallingSequenceController : FallingSequenceControllerBase
{
    /// <summary>In the world, where it does not rise.</summary>
    private const float lavaHeight = 0;

    /// <summary>Metres a second.</summary>
    private const float lavaSinkSpeed = 0.6f;

    private const float SinkTime = 2;
    private const float TimeBeforeFade = 1;
    private const float FadeTime = 1;

    /// <summary>Seconds after which somebody who has not come down yet lies on something.</summary>
    private const float LongestFall = 2;

    /// <summary>At a place in x and z, where the ground is not flat.</summary>
    public Func<Vector2, float>? groundHeight;

    public override IEnumerator<Wait> DoSequence()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            yield break;
        for (double end = Clock.Time + LongestFall; player.Position.Y > HeightAt(player.Position) && Clock.Time < end;)
            yield return Wait.Frame;
        player.StopPlayerImmediate();
        // The fastest are below it already, where nothing of it is seen.
        var place = player.Position with { Y = Math.Max(player.Position.Y, HeightAt(player.Position)) };
        bool isFading = false;
        for (float sinkTime = 0; sinkTime < SinkTime; sinkTime += Clock.DeltaTime)
        {
            place.Y -= lavaSinkSpeed * Clock.DeltaTime;
            player.Position = place;
            if (!isFading && sinkTime >= TimeBeforeFade)
            {
                isFading = true;
                ScreenFade.Instance.FadeOut(Color.Black, FadeTime);
            }
            yield return Wait.Frame;
        }
    }

    private float HeightAt(Vector3 place)
    {
        float ground = groundHeight?.Invoke(new Vector2(place.X, place.Z)) ?? lavaHeight;
        return Math.Max(ground, World.FindAny<RisingFloor>()?.Position.Y ?? ground);
    }
}

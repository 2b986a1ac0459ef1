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

    /// <summary>What closes over the eyes. It is there only while somebody sinks.</summary>
    public GameObject? cover;

    public override IEnumerator<Wait> DoSequence()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            yield break;
        float surface = World.FindAny<RisingFloor>()?.Position.Y ?? lavaHeight;
        for (double end = Clock.Time + LongestFall; player.Position.Y > surface && Clock.Time < end;)
            yield return Wait.Frame;
        player.StopPlayerImmediate();
        cover?.SetActive(true);
        bool isFading = false;
        for (float sinkTime = 0; sinkTime < SinkTime; sinkTime += Clock.DeltaTime)
        {
            player.Position -= Vector3.UnitY * (lavaSinkSpeed * Clock.DeltaTime);
            if (!isFading && sinkTime >= TimeBeforeFade)
            {
                isFading = true;
                ScreenFade.Instance.FadeOut(Color.Black, FadeTime);
            }
            yield return Wait.Frame;
        }
        cover?.SetActive(false);
    }
}

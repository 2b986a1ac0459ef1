namespace Vorax.Campaign;

/// <summary>Below a layer of clouds there is only more sky. The player falls through it from where this object stands.</summary>
public sealed class CloudsFallingSequenceController : FallingSequenceControllerBase
{
    private const float EntryFade = 0.3f;
    private const float ArrivalFade = 0.2f;
    private const float TimeInView = 1;
    private const float LastFade = 2;

    public HeightFog.FogSettings fallingFogSettings = new();
    /// <summary>The one of the scene, unless another is set.</summary>
    public HeightFog? heightFog;
    public ParticleSystem fallingParticles = null!;

    /// <summary>Moves what is seen of the sky; runs only while somebody falls.</summary>
    public Animator backgroundAnimator = null!;

    protected override void OnStart() => heightFog ??= World.FindAny<HeightFog>();

    public override IEnumerator<Wait> DoSequence()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            yield break;
        if (!GameSettingsManager.phobiaModeActive)
            World.Sound.Post(nameof(FallingThreshold.FallSoundEvents.Player_UI_Play_Fall_Into_Sky), Object);
        yield return ScreenFade.Instance.FadeOut(EntryFade);

        player.StopPlayerImmediate();
        heightFog?.SetShaderGlobals(fallingFogSettings);
        backgroundAnimator.Enabled = true;
        fallingParticles.Play();
        Receive(player);
        ScreenFade.Instance.FadeIn(ArrivalFade);
        yield return Wait.Seconds(TimeInView);

        yield return ScreenFade.Instance.FadeOut(Color.Black, LastFade);
        heightFog?.ResetShaderGlobals();
        backgroundAnimator.Enabled = false;
        fallingParticles.Stop();
    }
}

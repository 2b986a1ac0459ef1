namespace Vorax.Campaign;

/// <summary>Under water, where this object stands, somebody is waiting.</summary>
public sealed class WaterFallingSequenceController : FallingSequenceControllerBase
{
    private const float ShortFade = 0.1f;
    private const float ArrivalFade = 0.2f;

    /// <summary>For those who see no shark.</summary>
    private const float TimeAlone = 2.5f;

    public HeightFog.FogSettings underwaterFogSettings = new();
    /// <summary>The one of the scene, unless another is set.</summary>
    public HeightFog? heightFog;
    public SharkUnderwater shark = null!;

    /// <summary>Their objects, with all that belongs to the deep, are there only while somebody is.</summary>
    public ParticleSystem[] particleSystems = [];

    protected override void OnStart() => heightFog ??= World.FindAny<HeightFog>();

    public override IEnumerator<Wait> DoSequence()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            yield break;
        bool hasShark = !GameSettingsManager.phobiaModeActive;
        shark.Object.SetActive(hasShark);
        World.Sound.Post(
            hasShark ? nameof(FallingThreshold.FallSoundEvents.Player_UI_Play_Water_Fall) : nameof(FallingThreshold.FallSoundEvents.Player_UI_Rig_Fall_No_Shark),
            Object);
        yield return ScreenFade.Instance.FadeOut(ShortFade);

        player.StopPlayerImmediate();
        heightFog?.SetShaderGlobals(underwaterFogSettings);
        Receive(player);
        ShowDeep(true);
        ScreenFade.Instance.FadeIn(ArrivalFade);
        yield return hasShark ? Wait.Run(shark.DoPlay()) : Wait.Seconds(TimeAlone);

        yield return ScreenFade.Instance.FadeOut(Color.Black, ShortFade);
        heightFog?.ResetShaderGlobals();
        ShowDeep(false);
    }

    private void ShowDeep(bool shown)
    {
        foreach (var particles in particleSystems)
            particles.Object.SetActive(shown);
    }
}

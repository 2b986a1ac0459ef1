namespace Vorax.UI;

/// <summary>Lets something that is to be found call out again and again.</summary>
public sealed class TutorialBeacon : Component
{
    private const float FirstPing = 1;

    /// <summary>Seconds from one call to the next.</summary>
    public float repeatRate = 3;
    public ParticleSystem? beaconParticleSystem;

    private DelayedCall calls;

    protected override void OnEnable()
    {
        World.Sound.Post("Player_UI_Tutorial_Diamond_Spawn", Object);
        calls = CallRepeatedly(Ping, FirstPing, repeatRate);
    }

    protected override void OnDisable() => calls.Cancel();

    public void Ping()
    {
        World.Sound.Post("Player_UI_Tutorial_Diamond_Beacon", Object);
        beaconParticleSystem?.Play();
    }
}

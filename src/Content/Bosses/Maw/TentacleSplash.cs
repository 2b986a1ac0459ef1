namespace Vorax.Content.Bosses;

/// <summary>Lava flies where a limb of the maw comes up, and where it goes down.</summary>
internal sealed class TentacleSplash : Component
{
    private MawBossTentacle tentacle = null!;
    private ParticleSystem drops = null!;
    private bool wasDown;

    protected override void OnCreate() => (tentacle, drops) = (Object.GetInParents<MawBossTentacle>(includeInactive: true)!, Get<ParticleSystem>()!);

    protected override void OnEnable() => wasDown = tentacle.incapacitated;

    protected override void OnFrame()
    {
        if (tentacle.incapacitated == wasDown)
            return;
        wasDown = tentacle.incapacitated;
        drops.Play();
        World.Sound.Post("Environment_Lava_Spit", Object);
    }
}

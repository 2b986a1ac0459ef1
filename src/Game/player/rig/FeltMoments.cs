namespace Vorax.Player;

/// <summary>What both hands feel beyond their own guns and ropes: being hit, a kill, and time that begins to slow.</summary>
public sealed class FeltMoments : Component
{
    private const float Blow = 0.3f;
    private const float Knock = 1;

    public GrapplePlayer player = null!;

    protected override void OnStart()
    {
        player.OnDamageReported += FeelHurt;
        player.OnSlowmoStarted += FeelSlowMotion;
        player.OnKill += FeelKill;
    }

    protected override void OnDestroy()
    {
        player.OnDamageReported -= FeelHurt;
        player.OnSlowmoStarted -= FeelSlowMotion;
        player.OnKill -= FeelKill;
    }

    private void FeelHurt(PlayerEntity? damaging, PlayerEntity damaged, DamageTypes damageType, float damage) =>
        player.TriggerHapticPulse(0.25f, Blow, 1);

    private void FeelSlowMotion() => player.TriggerHapticPulse(0.12f, Knock, 0.5f);

    private void FeelKill() => player.TriggerHapticPulse(0.1f, Knock, 0.7f);
}

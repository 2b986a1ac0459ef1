namespace Vorax.Player;

// What the player may do. Levels and tutorials take abilities away and give them back.
public sealed partial class GrapplePlayer
{
    private bool mayGrapple = true;
    private bool maySlowTime = true;
    private bool mayBlink = true;

    /// <summary>Off: no slow motion, whatever is allowed.</summary>
    public bool slowmoDebugOverride = true;

    public bool shootingAllowed { get; set; } = true;

    public bool zipAllowed { get; set; } = true;

    /// <summary>Taking it away lets go of both ropes.</summary>
    public bool grapplingAllowed
    {
        get => mayGrapple;
        set
        {
            mayGrapple = value;
            if (!value)
                ReleaseGrapples();
        }
    }

    /// <summary>Taking it away ends slow motion.</summary>
    public bool slowmoAllowed
    {
        get => maySlowTime;
        set
        {
            maySlowTime = value;
            if (!value)
                ResetPlayerState();
        }
    }

    /// <summary>Taking it away stops a blink.</summary>
    public bool blinkAllowed
    {
        get => mayBlink;
        set
        {
            mayBlink = value;
            if (!value)
                StopBlink();
        }
    }

    public bool shootingEnabled => state == PlayerState.Play && shootingAllowed;

    public bool grapplingEnabled => state == PlayerState.Play && grapplingAllowed;

    public bool slowmoEnabled => state == PlayerState.Play && slowmoAllowed && slowmoDebugOverride && canModifyTime;

    public bool zipEnabled => state == PlayerState.Play && zipAllowed;

    public bool blinkEnabled => state == PlayerState.Play && blinkAllowed;

    /// <summary>Everything that the player has unlocked.</summary>
    public void ResetAbilities()
    {
        shootingAllowed = true;
        mayGrapple = true;
        slowmoAllowed = UnlockManager.hasSlowmo;
        zipAllowed = UnlockManager.hasZip;
        blinkAllowed = zipAllowed;
    }

    public void DisableAbilities()
    {
        grapplingAllowed = false;
        shootingAllowed = false;
        slowmoAllowed = false;
        zipAllowed = false;
        blinkAllowed = false;
    }

    /// <summary>There is time to choose a lantern: those within reach of a zip light up.</summary>
    public bool seesZipRange => slowmoActive || (!canModifyTime && rightGun is { IsAimingZip: true });

    public void ReleaseGrapples()
    {
        foreach (var hand in playerHands)
            hand.ReleaseGrapple();
    }

    public void StopAimingZips()
    {
        foreach (var hand in playerHands)
            hand.StopAimingZip();
    }

    public void ResetToDefaultHandObjects(bool silent)
    {
        foreach (var hand in playerHands)
            hand.ResetToDefaultHandObject(silent);
    }

    /// <summary>Both hands feel it.</summary>
    public void TriggerHapticPulse(float duration, float frequency, float amplitude)
    {
        foreach (var hand in playerHands)
            hand.TriggerHapticPulse(duration, frequency, amplitude);
    }
}

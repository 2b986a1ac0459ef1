/*
 * Follows a friend until in range, then charges for one second and creates a shield on him. Arrive
 * lets the charge begin, and Complete ends the work with or without a shield. The friend's
 * isGettingShielded is up from Enter until Complete or Exit.
 */
namespace Vorax.Toolbox;

/// <summary>Flies to a friend and puts a shield around him.</summary>
public sealed class ShieldOther(EnemyAI owner, GrappleEnemy enemyToShield, Template shieldPrefab, Action? shieldOtherCallback)
    : BaseAIState(owner)
{
    private const float shieldRange = 15;
    private const float shieldDuration = 1;
    private const float FollowRange = 10;

    private bool inRangeToShield;
    private bool shieldComplete;
    private float shieldAmount;

    public override void Enter()
    {
        enemyToShield.isGettingShielded = true;
        movementController?.FollowTarget(enemyToShield.Object, FollowRange, new PositionInRangeCallback(shieldRange, Arrive));
    }

    public override void Execute()
    {
        if (shieldComplete)
            return;
        // A friend lost on the way or during the charge still leads to Complete, so the callback
        // comes and its listener does not wait forever.
        if (!enemyToShield.Exists() || !enemyToShield.isAlive)
        {
            Complete();
            return;
        }
        if (!inRangeToShield)
            return;
        shieldAmount += owner.Clock.DeltaTime / shieldDuration;
        if (shieldAmount < 1)
            return;
        enemyToShield.CreateShield(shieldPrefab);
        Complete();
    }

    /// <summary>
    /// Lowers the flag also when the state is left before Complete.
    /// </summary>
    public override void Exit() => enemyToShield.isGettingShielded = false;

    private void Arrive()
    {
        movementController?.Idle();
        inRangeToShield = true;
    }

    private void Complete()
    {
        shieldComplete = true;
        enemyToShield.isGettingShielded = false;
        shieldOtherCallback?.Invoke();
    }
}

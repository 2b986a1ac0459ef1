namespace Vorax.Enemies;

// Where others decide about the enemy, it shows what they say.
public partial class GrappleEnemy
{
    /// <summary>After so many seconds all that sways with a speed of three decimals begins anew: a float cannot count weeks.</summary>
    private const double SwayPeriod = 2000 * Math.PI;

    /// <summary>For whatever sways on it: all see it at the same place.</summary>
    public float swayTime => World.Network is null ? (float)Clock.Time : (float)(shownMoment % SwayPeriod);

    /// <summary>Whoever makes it rage; itself, when its own wounds do.</summary>
    internal PlayerEntity? enragedBy
    {
        get
        {
            foreach (var buff in buffs)
            {
                if (buff is RageBuff rage)
                    return rage.By;
            }
            return null;
        }
    }

    /// <summary>Whom it follows; itself when it leads.</summary>
    internal virtual GrappleEnemy? shownLeader
    {
        get => leader;
        set => leader = value;
    }

    /// <summary>Arrives, leaves, and begins and ends its life.</summary>
    internal override void SeeLifeCycle(LifeCycleState state)
    {
        bool begins = lifeCycleState == LifeCycleState.Inactive && state != LifeCycleState.Inactive;
        // What has gone back to its pool begins nothing there.
        if (begins && !Object.Active)
            return;
        // The whole begins and ends with its pool; its parts stay below it.
        if (begins)
            Initialize();
        else if (state == LifeCycleState.Inactive && carrier is not null)
            Cleanup();
        bool wasArriving = lifeCycleState == LifeCycleState.Activating;
        base.SeeLifeCycle(state);
        if (killed || !Object.Active)
            return;
        if (state == LifeCycleState.Activating && spawnIn)
            StartSpawning(arrival);
        else if (state == LifeCycleState.Active && wasArriving)
            EndSpawnIn();
        // Whoever is thrown about does not leave.
        else if (state == LifeCycleState.Deactivating && spawnOut && activity.What != Activities.KnockedBack)
            StartSpawning(departure);
    }

    internal void SeeShieldAmount(float amount, bool isNews)
    {
        float gained = amount - shieldAmount;
        if (!isNews)
        {
            shieldAmount = amount;
        }
        else if (gained > 0)
        {
            AddShield(gained);
        }
        else if (amount <= 0)
        {
            DestroyShield(silent: false);
        }
        else
        {
            shieldAmount = amount;
            ShowShieldHit();
        }
    }

    /// <summary>The shield object around it has come, or gone.</summary>
    /// <param name="size">Metres across.</param>
    internal void SeeShield(Template? template, float size)
    {
        if (activeShield.Exists())
            SimplePool.Despawn(activeShield.Object);
        if (template is not null)
            TakeShield(template, size);
    }

    private void StartSpawning(IEnumerable<Wait> steps)
    {
        StopSpawning();
        if (!skipSpawnEffects)
            spawnRoutine = StartRoutine(steps);
    }
}

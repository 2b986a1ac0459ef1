namespace Vorax.Player;

// The booster, where the rules give him one: thrust for energy while its button is held, and one hard push when it is tapped twice.
public sealed partial class GrapplePlayer
{
    private const float LeastEnergyToBoost = 0.1f;

    /// <summary>Energy for a second of thrust.</summary>
    private const float boostEnergyCost = 0.25f;
    private const float jumpEnergyCost = 0.5f;

    /// <summary>Newtons: half as much again as the body weighs.</summary>
    public float boostForce = 1500;

    /// <summary>Newton seconds of the push.</summary>
    public float jumpForce = 1000;

    private bool boosts;

    /// <summary>The booster has given a push.</summary>
    public event Action? OnBoostPush;

    public bool isBoosting
    {
        get => boosts;
        private set
        {
            if (boosts == value)
                return;
            boosts = value;
            World.Sound.Post(value ? "Play_Jetpack_Begin" : "Play_Jetpack_End", Object);
        }
    }

    /// <summary>Where the booster pushes: up, or where the player looks, as he has chosen.</summary>
    public Vector3 boostDirection =>
        GameSettingsManager.rocketBoosterDirection == GameSettings.RocketBoosterDirection.Forward ? hmdTransform.Forward : Vector3.UnitY;

    private void UpdateBooster()
    {
        if (!rules.hasBoosterAndFeet || !grapplingEnabled || blinkActive || InputManager.Instance is not { } input)
        {
            isBoosting = false;
            return;
        }
        if (input.controllerL.buttonTwoDoubleTapDown && energy > jumpEnergyCost)
            PushByBooster();
        isBoosting = input.controllerL.buttonTwoPressed && (boosts ? energy > 0 : energy >= LeastEnergyToBoost);
        if (boosts)
            TriggerHapticPulse(0.2f, Math.Max(1e-7f, speed / maxSpeed), 0.5f);
    }

    private void PushByBooster()
    {
        StartOnHook();
        rigidbody!.Push(boostDirection * jumpForce, PushKind.Impulse);
        UseSlowmoTime(jumpEnergyCost);
        World.Sound.Post("Play_Jetpack_Boost", Object);
        OnBoostPush?.Invoke();
    }

    private void Boost(Body body)
    {
        if (!boosts)
            return;
        StartOnHook();
        body.Push(boostDirection * boostForce);
        UseSlowmoTime(boostEnergyCost * Clock.PhysicsDelta);
    }
}

namespace Vorax.Player;

/// <summary>
/// Lets speed be seen: the view opens, streaks of wind run past and the head leans a little into the curve. Everything
/// glides, so that nobody gets sick.
/// </summary>
public sealed class SpeedView : Component
{
    private const float WindFrom = 50;
    private const float FullSpeed = 130;
    private const float ViewLeft = 0.02f;
    private const float LeanLeft = 0.01f;
    private const float LeanPerAcceleration = 0.02f;
    private const float MostLean = 2.5f;

    /// <summary>Degrees by which a blow struck with the body opens the view, and how much of it is left a second later.</summary>
    private const float StrikeOpening = 7;
    private const float StrikeLeft = 0.0005f;

    // Streaks appear this far ahead, in a tube around the way.
    private const float StreakAhead = 70;
    private const float StreakLife = 1.1f;
    private const float StreaksPerSecond = 170;

    /// <summary>In the air at full speed, with those that come in the frame in which the oldest go.</summary>
    public const int MostStreaks = (int)((StreakLife + 0.1f) * StreaksPerSecond);

    public GrapplePlayer player = null!;
    public ParticleSystem wind = null!;
    public Color windColor = Color.White;

    /// <summary>Degrees that the view opens at full speed.</summary>
    public float opening = 16;

    private readonly Rng chance = new(1);
    private float shownSpeed;
    private float lean;
    private float due;
    private float strike;

    protected override void OnStart() => player.OnMelee += Strike;

    protected override void OnDestroy() => player.OnMelee -= Strike;

    private void Strike() => strike = GameSettingsManager.cameraMotionActive ? 1 : 0;

    protected override void OnLateFrame()
    {
        float seconds = Clock.UnscaledDeltaTime;
        bool moves = GameSettingsManager.cameraMotionActive && player.state == GrapplePlayer.PlayerState.Play;
        shownSpeed = Maths.Ease(shownSpeed, moves ? player.speed : 0, ViewLeft, seconds);
        var camera = player.hmdCamera;
        float share = Math.Clamp(shownSpeed / FullSpeed, 0, 1);
        strike *= MathF.Pow(StrikeLeft, seconds);
        camera.FieldOfView = GameSettingsManager.fieldOfView + opening * share * share + StrikeOpening * strike;
        World.Drawing.Screen.Speed = Maths.InverseLerp(WindFrom, FullSpeed, shownSpeed);
        LeanInto(moves, seconds);
        BlowWind(camera.Position);
    }

    private void LeanInto(bool moves, float seconds)
    {
        float sideways = moves ? Vector3.Dot(player.acceleration, player.hmdTransform.Right) : 0;
        float goal = Math.Clamp(-sideways * LeanPerAcceleration, -MostLean, MostLean);
        lean = Maths.Ease(lean, goal, LeanLeft, seconds);
        player.hmdTransform.LocalRotation *= Maths.Euler(0, 0, lean);
    }

    private void BlowWind(Vector3 eye)
    {
        // A blink holds time, and carries a body that has no speed of its own.
        wind.UsesRealTime = player.blinkActive;
        float strength = player.blinkActive ? 1 : Maths.InverseLerp(WindFrom, FullSpeed, player.speed);
        due += strength * StreaksPerSecond * (player.blinkActive ? Clock.UnscaledDeltaTime : Clock.DeltaTime);
        var direction = player.heading;
        var turn = Maths.LookRotation(direction);
        for (; due >= 1; due--)
        {
            var (sin, cos) = MathF.SinCos(chance.Range(0, MathF.Tau));
            float aside = chance.Range(5f, 26f);
            wind.Emit(new Particle
            {
                Position = eye + Vector3.Transform(new Vector3(cos * aside, sin * aside, StreakAhead * chance.Range(0.5f, 1f)), turn),
                Velocity = direction * (-0.2f * player.speed),
                Life = StreakLife,
                Size = chance.Range(0.03f, 0.07f),
                Color = windColor * (0.25f + 0.75f * strength),
            });
        }
    }
}

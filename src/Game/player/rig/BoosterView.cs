namespace Vorax.Player;

/// <summary>Shows the booster to the player himself: two jets beside him blow against the thrust, and a push makes them flare.</summary>
public sealed class BoosterView : Component
{
    private const float SparksPerSecond = 220;
    private const int SparksOfPush = 40;
    private const float SparkLife = 0.35f;
    private const float JetSpeed = 7;

    /// <summary>Within this time all sparks of a thrust and a push are in the air.</summary>
    public const int MostSparks = (int)(SparksPerSecond * (SparkLife + 0.1f)) + 3 * SparksOfPush;

    /// <summary>Where the right jet sits, seen from the eyes. The left one mirrors it.</summary>
    private static readonly Vector3 Nozzle = new(0.75f, -0.3f, 1.1f);

    public ParticleSystem jets = null!;
    public Color color = Color.White;

    private readonly Rng chance = new(1);
    private GrapplePlayer player = null!;
    private float due;

    // The rig comes from another scene, and outlives this one.
    protected override void OnStart()
    {
        player = EntityManager.Instance!.player!;
        player.OnBoostPush += Flare;
    }

    protected override void OnDestroy() => player?.OnBoostPush -= Flare;

    protected override void OnLateFrame()
    {
        due = player.isBoosting ? due + SparksPerSecond * Clock.DeltaTime : 0;
        for (; due >= 1; due--)
            Emit(JetSpeed);
    }

    private void Flare()
    {
        for (int i = 0; i < SparksOfPush; i++)
            Emit(1.5f * JetSpeed);
    }

    private void Emit(float speed)
    {
        var eyes = player.hmdTransform;
        var nozzle = Nozzle with { X = chance.Range(0, 2) == 0 ? Nozzle.X : -Nozzle.X };
        var spread = new Vector3(chance.Range(-1f, 1f), chance.Range(-1f, 1f), chance.Range(-1f, 1f));
        jets.Emit(new Particle
        {
            Position = eyes.TransformPoint(nozzle),
            Velocity = player.Velocity - player.boostDirection * (speed * chance.Range(0.6f, 1f)) + spread,
            Life = SparkLife * chance.Range(0.5f, 1f),
            Size = chance.Range(0.01f, 0.03f),
            Color = color,
        });
    }
}

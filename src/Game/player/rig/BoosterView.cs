namespace Vorax.Player;

/// <summary>Shows the booster to the player himself: two jets beside him blow against the thrust, and a push makes them flare.</summary>
public sealed class BoosterView : Component
{
    private const float SparksPerSecond = 160;
    private const int SparksOfPush = 40;
    private const float SparkLife = 0.35f;
    private const float JetSpeed = 16;

    /// <summary>Within this time all sparks of a thrust and a push are in the air.</summary>
    public const int MostSparks = (int)(SparksPerSecond * (SparkLife + 0.1f)) + 3 * SparksOfPush;

    /// <summary>Where the right jet sits, seen from the eyes. The left one mirrors it.</summary>
    private static readonly Vector3 Nozzle = new(0.62f, -0.42f, 0.9f);

    public ParticleSystem jets = null!;
    public Color color = Color.White;

    private readonly Rng chance = new(1);
    private float due;
    private GrapplePlayer? player;

    protected override void OnDestroy() => player?.OnBoostPush -= Flare;

    protected override void OnLateFrame()
    {
        // The place may come up before the rig does.
        if (player is null)
        {
            player = EntityManager.Instance?.player.OrNone();
            player?.OnBoostPush += Flare;
        }
        if (player is null)
            return;
        due = player.IsBoosting ? due + SparksPerSecond * Clock.DeltaTime : 0;
        for (; due >= 1; due--)
            Emit(JetSpeed);
    }

    private void Flare()
    {
        for (int i = 0; i < SparksOfPush; i++)
            Emit(2 * JetSpeed);
    }

    private void Emit(float speed)
    {
        var eyes = player!.hmdTransform;
        var nozzle = Nozzle with { X = chance.Range(0, 2) == 0 ? Nozzle.X : -Nozzle.X };
        var spread = new Vector3(chance.Range(-1f, 1f), chance.Range(-1f, 1f), chance.Range(-1f, 1f));
        jets.Emit(new Particle
        {
            Position = eyes.TransformPoint(nozzle),
            Velocity = player.Velocity - player.BoostDirection * (speed * chance.Range(0.6f, 1f)) + spread,
            Life = SparkLife * chance.Range(0.5f, 1f),
            Size = chance.Range(0.015f, 0.05f),
            Color = color,
        });
    }
}

namespace Vorax.Content.Bosses;

/// <summary>The claws of the maw open before they burn, and gather light in the colour of what is about to come.</summary>
internal sealed class ClawLife : Component
{
    private const float Closed = -16;
    private const float Open = 42;
    private const float PlayDegrees = 5;
    private const float PlaySpeed = 1.9f;

    /// <summary>Share of a change that is left after a second.</summary>
    private const float Left = 0.02f;

    private static readonly Color AtRest = MawColors.Flesh.Lit(0.8f);
    private static readonly Color BeforeFlames = MawColors.Breath.Lit(4);
    private static readonly Color BeforeBeams = MawColors.Flesh.Lit(5);
    private static readonly Color BeforeMissiles = EnemyPalette.Amber.Lit(4);

    private readonly ValueBlock values = new();
    private MawBossTentacleClaw claw = null!;
    private Color light = AtRest;
    private float gape;

    public readonly GameObject[] Talons = new GameObject[5];
    public MeshRenderer Muzzle = null!;

    protected override void OnCreate() => claw = Get<MawBossTentacleClaw>()!;

    protected override void OnLateFrame()
    {
        var attack = claw.tentacle is { incapacitated: false } tentacle ? (tentacle.owner as MawBoss)?.currentAttack : null;
        var color = attack switch
        {
            FlamethrowerAttackState => BeforeFlames,
            LaserAttackState => BeforeBeams,
            MissileAttackState => BeforeMissiles,
            _ => AtRest,
        };
        gape = Maths.Ease(gape, color == AtRest ? 0 : 1, Left, Clock.DeltaTime);
        light = Color.Lerp(color, light, MathF.Pow(Left, Clock.DeltaTime));
        values.Set(Shaders.BaseColor, light);
        Muzzle.Push(values, slot: 0);
        Muzzle.Object.LocalScale = new Vector3(0.7f + 0.7f * gape);
        for (int i = 0; i < Talons.Length; i++)
        {
            float play = PlayDegrees * MathF.Sin((float)Clock.Time * PlaySpeed + i * 2.1f + Object.Id);
            Talons[i].LocalRotation = Maths.Euler(Maths.Lerp(Closed, Open, gape) + play, 0, 0);
        }
    }
}

/*
 * Adds the two parts that a zombie grunt needs for its return, a beam and a mark, both switched
 * off until their owner wants them. AddMark hangs a seed and embers under one object and moves the
 * seed with an animator of three states. Whoever drives that animator does so by the names
 * BeingRevived and CompleteRevive, and ReviveVFX is told when the last clip has run out.
 */
namespace Vorax.Content.Enemies;

/// <summary>What is left of a zombie grunt, and the beam that brings it back.</summary>
internal static class ReviveEffects
{
    private const float StandUpTime = 0.6f;

    // One for all marks, so that they are drawn together.
    private static readonly Mesh Seed =
        new MeshBuilder().Paint(Color.White).Crystal(new(0, -0.9f, 0), new(0, 0.9f, 0), 0.45f, 5).Build("Seed");

    /// <summary>
    /// Starts at its own origin and runs 10 along Z, so turning the object swings the far end and
    /// leaves the near one in place.
    /// </summary>
    private static readonly Mesh Beam = new MeshBuilder().Paint(Color.White).Cylinder(Vector3.Zero, new(0, 0, 10), 0.06f, 5).Build("Beam");

    public static GameObject AddBeam(GameObject root)
    {
        var beam = new GameObject("Revive Beam", root) { LocalPosition = new(0, 0.2f, 0.9f) };
        beam.Add<MeshRenderer>().Show(Beam, new Material(Shaders.Unlit) { Color = EnemyPalette.Acid.Lit(4) });
        beam.SetActive(false);
        return beam;
    }

    /// <summary>A seed of light that hangs where it fell, swells while it is called and bursts open.</summary>
    public static Animator AddMark(GameObject root)
    {
        var mark = new GameObject("Revive Mark", root);
        var seed = new GameObject("Seed", mark);
        seed.Add<MeshRenderer>().Show(Seed, new Material(Shaders.Unlit) { Color = EnemyPalette.Acid.Lit(2.5f) });
        AddEmbers(mark);
        var effect = mark.Add<ReviveVFX>();

        var size = Animated.Scale(seed);
        var turn = Animated.Rotation(seed);
        var animator = mark.Add<Animator>();
        // Both looping clips end where they began, so that no jump shows: here 2 seconds hold one
        // swell and 2 * 180 = 360 degrees. In Called, half a second holds one swell and 0.5 * 720
        // = 360.
        var waiting = animator.Base.State("Waiting", new Clip(2, loops: true)
            .Move(size, static time => new Vector3(0.55f + 0.1f * MathF.Sin(time * MathF.PI)))
            .Move(turn, static time => Maths.Euler(0, time * 180, 0)));
        var called = animator.Base.State("Called", new Clip(0.5f, loops: true)
            .Move(size, static time => new Vector3(1 + 0.2f * MathF.Sin(time * 4 * MathF.PI)))
            .Move(turn, static time => Maths.Euler(0, time * 720, 0)));
        // The first factor grows from 1 to 3.2, and the second stays near 1 until late and then
        // drops to 0. The seed swells to about 2.25 at two thirds of the time and is gone at the
        // end, just when CompleteRevive is called.
        var rising = animator.Base.State("Rising", new Clip(StandUpTime)
            .Move(size, static time => new Vector3(1 + 2.2f * time / StandUpTime) * (1 - MathF.Pow(time / StandUpTime, 6)))
            .CallAtEnd(effect.CompleteRevive));
        // Both states lead to Rising, so a revival can be completed whether or not BeingRevived
        // was set before.
        waiting.To(rising).On("CompleteRevive");
        called.To(rising).On("CompleteRevive");
        waiting.To(called, 0.2f).When("BeingRevived");
        called.To(waiting, 0.2f).WhenNot("BeingRevived");
        mark.SetActive(false);
        return animator;
    }

    private static void AddEmbers(GameObject mark)
    {
        var embers = new GameObject("Embers", mark).Add<ParticleSystem>();
        embers.Look = ParticleLook.Spark;
        embers.Loops = true;
        embers.RatePerSecond = 9;
        embers.Shape = EmissionShape.Shell(0.8f);
        embers.Life = new Spread(0.5f, 1.1f);
        embers.Speed = new Spread(0.3f, 1.2f);
        embers.Gravity = new(0, 3, 0);
        embers.Size = new Spread(0.06f, 0.14f);
        embers.Color = EnemyPalette.Acid.Lit(2);
        embers.ColorOverLife = new ColorGradient(Color.White, Color.Clear);
        // Enough for a steady stream: 9 a second that live 1.1 seconds at most make about 10 at
        // once.
        embers.Capacity = 16;
    }
}

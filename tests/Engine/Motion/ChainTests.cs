namespace Vorax.Tests;

public class ChainTests : IDisposable
{
    private const int Bones = 40;
    private const float BoneLength = 2;

    private readonly World world = new();

    public void Dispose()
    {
        Assert.Equal(0, world.Faults);
        world.Dispose();
    }

    private List<GameObject> Tentacle()
    {
        var bones = new List<GameObject>();
        for (int i = 0; i < Bones; i++)
            bones.Add(new GameObject($"Bone {i}", i == 0 ? world.Create("Root") : bones[^1]) { LocalPosition = new Vector3(0, i == 0 ? 0 : BoneLength, 0) });
        return bones;
    }

    private ReachSolver Reacher(List<GameObject> bones)
    {
        var solver = bones[0].Parent!.Add<ReachSolver>();
        solver.Bones = bones;
        return solver;
    }

    [Theory]
    [InlineData(30, 20, 10, "beside")]
    [InlineData(0, 50, 0, "on the line of the straight chain")]
    [InlineData(5, -30, 5, "behind the root")]
    [InlineData(0, 200, 100, "out of reach")]
    public void The_tip_comes_to_its_goal_or_as_near_as_the_chain_is_long(float x, float y, float z, string where)
    {
        var bones = Tentacle();
        var solver = Reacher(bones);
        solver.Point = new Vector3(x, y, z);
        for (int i = 0; i < 60; i++)
            world.Frame(0.01f);
        float tooFar = MathF.Max(0, solver.Point.Length() - (Bones - 1) * BoneLength);
        Assert.True(Vector3.Distance(bones[^1].Position, solver.Point) < tooFar + 0.1f, where);
        Assert.Equal(Vector3.Zero, bones[0].Position);
        for (int i = 1; i < Bones; i++)
        {
            Assert.Equal(BoneLength, Vector3.Distance(bones[i - 1].Position, bones[i].Position), 0.01f);
            Assert.True(i < 2 || Vector3.Dot(bones[i].Position - bones[i - 1].Position, bones[i - 1].Position - bones[i - 2].Position) > 0, "a kink " + where);
        }
    }

    [Fact]
    public void Hours_of_reaching_leave_no_knot()
    {
        var bones = Tentacle();
        var solver = Reacher(bones);
        var chance = new Rng(4);
        float mostBent = 0;
        for (int i = 0; i < 6000; i++)
        {
            if (i % 20 == 0)
                solver.Point = chance.InsideUnitSphere * (Bones * BoneLength);
            solver.Solve();
            float bent = 0;
            for (int bone = 2; bone < Bones; bone++)
                bent += Maths.Angle(bones[bone].Position - bones[bone - 1].Position, bones[bone - 1].Position - bones[bone - 2].Position);
            mostBent = MathF.Max(mostBent, bent);
        }
        Assert.InRange(mostBent, 90, 900);
    }

    [Fact]
    public void Weight_says_how_far_it_goes_and_switched_off_it_rests()
    {
        var bones = Tentacle();
        var solver = Reacher(bones);
        solver.Point = new Vector3(40, 40, 0);
        var start = bones[^1].Position;
        solver.Weight = 0;
        solver.Solve();
        Assert.Equal(start, bones[^1].Position);
        solver.Weight = 0.5f;
        solver.Solve();
        Assert.True(Vector3.Distance((start + solver.Point) / 2, bones[^1].Position) < 0.5f);
        solver.Enabled = false;
        var half = bones[^1].Position;
        world.Frame(0.01f);
        Assert.Equal(half, bones[^1].Position);
    }

    [Fact]
    public void The_end_points_at_its_target_after_the_chain_has_reached()
    {
        var bones = Tentacle();
        var aim = bones[0].Parent!.Add<AimSolver>();
        var reach = Reacher(bones);
        reach.Point = new Vector3(30, 30, 0);
        var claw = new GameObject("Claw", bones[^1]) { LocalPosition = Vector3.UnitY };
        aim.Bones = bones[^6..];
        aim.Pointer = claw;
        aim.Target = world.Create("Target");
        aim.Target.Position = new Vector3(20, 5, 60);
        for (int i = 0; i < 30; i++)
            world.Frame(0.01f);
        Assert.True(Maths.Angle(claw.Forward, aim.Target.Position - claw.Position) < 0.5f);

        aim.Target.Destroy();
        aim.Point = new Vector3(-100, 30, 0);
        reach.Enabled = false;
        var before = claw.Forward;
        world.Frame(0.01f);
        aim.Weight = 0.5f;
        Assert.True(Maths.Angle(claw.Forward, aim.Point - claw.Position) < 0.5f, $"{before}");
    }
}

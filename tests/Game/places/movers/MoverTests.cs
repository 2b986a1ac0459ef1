namespace Vorax.Tests;

public sealed class MoverTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private void Run(float seconds)
    {
        for (double end = world.Clock.Time + seconds - 1e-4; world.Clock.Time < end;)
            world.Frame(1 / 80f);
    }

    private T Put<T>(Vector3 place, Action<T> tune) where T : Component, new()
    {
        var mover = new GameObject("Mover") { LocalPosition = place }.Add<T>();
        tune(mover);
        mover.Object.Enter();
        return mover;
    }

    [Fact]
    public void It_turns_in_place_until_it_nearly_faces_its_goal()
    {
        var mover = Put<MoveToPosition>(Vector3.Zero, static mover =>
        {
            mover.positionTarget = new Vector3(0, 0, -100);
            mover.moveSpeed = 10;
            mover.moveDegreeThreshold = 30;
        });
        Run(0.5f);
        Assert.Equal(Vector3.Zero, mover.Position);
        Run(6);
        Assert.True(mover.Position.Z < -10);
    }

    [Fact]
    public void A_follower_comes_as_near_as_it_may()
    {
        var prey = world.Create("Prey");
        prey.Position = new Vector3(0, 0, 40);
        var mover = Put<FollowTarget>(Vector3.Zero, mover =>
        {
            mover.transformTarget = prey;
            mover.followRange = 5;
            mover.moveSpeed = 20;
            mover.lookAtTargetDirection = false;
        });
        Run(4);
        Assert.Equal(5, Vector3.Distance(mover.Position, prey.Position), 0.5f);
        prey.DestroyNow();
        Run(4);
        Assert.True(mover.Position.Length() < 1);
    }

    [Fact]
    public void A_sentry_goes_to_and_fro_through_the_middle_and_rests_at_each_end()
    {
        world.Create("Spawner").Add<SpawnManager>().spawnBounds = new Bounds(Vector3.Zero, new Vector3(50));
        var sentry = Put<SentryMovement>(new Vector3(10, 3, 0), static sentry =>
        {
            sentry.moveSpeed = 10;
            sentry.lookAtTargetDirection = false;
            sentry.destinationReachedHoldDuration = 1;
        });
        Run(0.5f);
        Assert.False(sentry.isMoving);
        Run(2.6f);
        Assert.Equal(-10, sentry.Position.X, 1.1f);
        Assert.Equal(3, sentry.Position.Y, 0.01f);
        Run(0.4f);
        Assert.False(sentry.isMoving);
        Run(2.6f);
        Assert.Equal(10, sentry.Position.X, 1.1f);
    }

    [Fact]
    public void Without_a_leader_the_last_of_a_herd_leads()
    {
        world.Create("Registry").Add<EntityManager>();
        var herd = new List<FollowLeader>();
        for (int i = 0; i < 3; i++)
        {
            var member = new GameObject("Member") { LocalPosition = new Vector3(i * 10, 0, 0) };
            member.Add<GrappleEnemy>();
            herd.Add(member.Add<FollowLeader>());
            herd[^1].leadershipOnSpawnChance = i == 0 ? 1 : 0;
            member.Enter();
            member.Get<GrappleEnemy>()!.Initialize();
        }
        Run(0.1f);
        Assert.All(herd[1..], member => Assert.Equal(herd[0].Object, member.leader!.Object));
        herd[0].Get<GrappleEnemy>()!.Kill(null, DamageTypes.Other);
        Assert.Single(herd[1..], static member => member.isLeader);
    }
}

namespace Vorax.Tests;

/// <summary>A player without a rig, who stays where he is put.</summary>
internal sealed class Somebody : PlayerBody
{
    /// <summary>Comes into play at a place.</summary>
    public static Somebody Add(World world, Vector3 place, float health = 100)
    {
        var body = world.Create("Player").Add<Somebody>();
        body.Position = place;
        body.healthMax = 100;
        body.Initialize();
        body.lifeCycleState = LifeCycleState.Active;
        body.health = health;
        return body;
    }

    public override Vector3 Velocity => Vector3.Zero;

    public override GameObject eyes => Object;

    public override void Push(Vector3 push, PushKind kind) { }

    public override void ReleaseGrapplesOn(GameObject? whole) { }

    public override void Warp(Pose place, Vector3 velocity) { }

    public override void Blind() { }

    protected override void RegisterSelf() => EntityManager.Instance!.RegisterBody(this);

    protected override void UnregisterSelf() => EntityManager.Instance!.UnregisterBody(this);
}

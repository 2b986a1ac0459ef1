namespace Vorax.Engine;

/// <summary>
/// Bends a chain of bones once all animation is done, or when asked to. It begins at the pose that the bones have: where
/// nobody moves them back, they keep what it did to them.
/// </summary>
public abstract class ChainSolver : Component
{
    internal int SolverSlot = StepSlot.None;

    /// <summary>From the root to the tip, each below the one before.</summary>
    public IReadOnlyList<GameObject> Bones { get; set; } = [];

    /// <summary>0 leaves the bones alone, 1 goes all the way.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Followed in place of <see cref="Point"/> while there is one.</summary>
    public GameObject? Target { get; set; }

    /// <summary>In the world.</summary>
    public Vector3 Point { get; set; }

    protected Vector3 Goal => Target.OrNone()?.Position ?? Point;

    internal abstract StepList<World.SolverStep> Step { get; }

    public void Solve()
    {
        if (Weight > 0 && Bones.Count > 0)
            Bend(Math.Min(Weight, 1));
    }

    protected abstract void Bend(float weight);

    protected override void OnEnable() => Step.Add(this);

    protected override void OnDisable() => Step.Remove(this);
}

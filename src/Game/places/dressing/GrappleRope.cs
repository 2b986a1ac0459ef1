namespace Vorax.Places;

/// <summary>Hangs a chain of links between two handles.</summary>
public sealed class GrappleRope : Component
{
    /// <summary>The ends; each needs a joint.</summary>
    public GameObject? leftHandle;
    public GameObject? rightHandle;

    /// <summary>One link, with a body and a joint.</summary>
    public Template? jointPrefab;
    public int numJoints = 5;

    /// <summary>The link in the middle, once the chain hangs.</summary>
    public GameObject? centralJoint;

    protected override void OnStart()
    {
        if (numJoints <= 0)
            return;
        if (leftHandle?.Get<BallJoint>() is not { } left)
        {
            Log.Error("The left handle must have a joint component.", this);
            return;
        }
        if (rightHandle?.Get<BallJoint>() is not { } right)
        {
            Log.Error("The right handle must have a joint component.", this);
            return;
        }
        if (jointPrefab is not null)
            Build(left, right, jointPrefab);
    }

    private void Build(BallJoint left, BallJoint right, Template link)
    {
        var step = (left.Position - right.Position) / (numJoints + 1) / link.Specimen.LocalScale.Y * 0.5f;
        var joint = right;
        for (int i = 0; i < numJoints; i++)
        {
            var made = SimplePool.Spawn(link);
            made.Position = joint.Position + step;
            made.Name = $"{Object.Name}_joint_{i}";
            joint.ConnectedBody = made.Get<Body>();
            // By the end that looks back: the other one carries the next link.
            joint.ConnectedAnchor = -step;
            joint = made.Get<BallJoint>() ?? made.Add<BallJoint>();
            if (i == numJoints / 2)
                centralJoint = made;
        }
        centralJoint!.Add<SphereCollider>().IsTrigger = true;
        left.ConnectedBody = joint.Get<Body>();
        left.ConnectedAnchor = step;
        joint.Destroy();
    }
}

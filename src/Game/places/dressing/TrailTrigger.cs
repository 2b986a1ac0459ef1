/*
 * Each frame sweeps a sphere along every piece between neighbouring trail points and sends a
 * message to both sides for each body met. The position and hit buffers are reused, so hits hold
 * only the latest sweep.
 */
namespace Vorax.Places;

/// <summary>Tells bodies that touch a trail, and the one who drew it, of each other: once for each piece of the trail.</summary>
public sealed class TrailTrigger : Component
{
    private const string Message = "OnTrailTriggerStay";
    private const int maxPositions = 1000;
    private const int MostHits = 32;

    public int layerMask;

    private readonly Vector3[] positions = new Vector3[maxPositions];
    private readonly Hit[] hits = new Hit[MostHits];
    private TrailRenderer? trailRenderer;
    private Body? rigidbody;

    protected override void OnCreate()
    {
        trailRenderer = Get<TrailRenderer>();
        rigidbody = Object.GetInParents<Body>(includeInactive: true);
    }

    protected override void OnFrame()
    {
        if (trailRenderer is null)
            return;
        int count = trailRenderer.CopyPoints(positions);
        // Five points make four pieces; none or one make no piece.
        for (int i = 0; i < count - 1; i++)
        {
            var way = positions[i + 1] - positions[i];
            float radius = trailRenderer.Width.Evaluate((float)i / count);
            int met = World.Physics.SphereCastAll(positions[i], radius, way, hits, way.Length(), layerMask);
            for (int k = 0; k < met; k++)
            {
                if (hits[k].Body is { } touched && !IsAmongFirst(touched, k))
                    Tell(touched);
            }
        }
    }

    // A body may have several colliders.
    private bool IsAmongFirst(Body body, int count)
    {
        // Looks only at hits before the current one: a body at 0 and 2 is told at 0 and skipped at
        // 2.
        for (int i = 0; i < count; i++)
        {
            if (hits[i].Body == body)
                return true;
        }
        return false;
    }

    private void Tell(Body touched)
    {
        // Without a body above the trail, only the touched one gets the message, with null as its
        // argument.
        rigidbody?.Object.Send(Message, touched);
        touched.Object.Send(Message, rigidbody);
    }
}

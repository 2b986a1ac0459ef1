namespace Vorax.Places;

/// <summary>Comes out of the dark at whoever fell into the sea.</summary>
public sealed class SharkUnderwater : Component
{
    private static readonly int Play = AnimatorHashes.Play;

    public float positionLerpDuration = 2;
    public Curve positionLerpCurve = Curve.Linear(0, 0, 1, 1);
    public GameObject startPositionTransform = null!;
    public GameObject endPositionTransform = null!;

    private Animator? animator;

    protected override void OnCreate() => animator = Get<Animator>();

    public IEnumerator<Wait> DoPlay()
    {
        animator?.SetTrigger(Play);
        var start = startPositionTransform.Position;
        var end = endPositionTransform.Position;
        Object.SetPose(start, Maths.LookRotation(end - start));
        for (float progress = 0; progress < 1; progress += Clock.DeltaTime / positionLerpDuration)
        {
            Position = Maths.Lerp(start, end, positionLerpCurve.Evaluate(progress));
            yield return Wait.Frame;
        }
        Position = end;
    }
}

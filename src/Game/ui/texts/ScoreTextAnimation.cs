namespace Vorax.UI;

/// <summary>Lets the digits of a score hop one after another whenever its object appears.</summary>
public sealed class ScoreTextAnimation : Component
{
    // The very end of the curve is never shown.
    private const float AlmostDone = 0.999f;

    /// <summary>Seconds of one hop.</summary>
    public float animationDuration = 0.25f;

    /// <summary>Seconds between the starts of two neighbours.</summary>
    public float staggerDuration = 0.1f;
    public float animationScale = 1;

    /// <summary>Height over the hop, from 0 to 1.</summary>
    public Curve animationCurve = Curve.Through((0, 0), (0.4f, 1), (1, 0));

    private TextRenderer? textMesh;
    private float age;

    protected override void OnEnable()
    {
        textMesh = Get<TextRenderer>();
        age = 0;
    }

    protected override void OnLateFrame()
    {
        if (textMesh is null)
            return;
        // Nobody wants to read it through a menu.
        textMesh.Enabled = !TimeManager.isPaused;
        if (age > animationDuration + textMesh.LetterCount * staggerDuration)
            return;
        age += Clock.DeltaTime;
        for (int i = 0; i < textMesh.LetterCount; i++)
        {
            float progress = (age - i * staggerDuration) / animationDuration;
            if (progress >= 0)
                textMesh.SetOffset(i, new Vector3(0, animationCurve.Evaluate(Math.Min(progress, AlmostDone)) * animationScale, 0));
        }
    }
}

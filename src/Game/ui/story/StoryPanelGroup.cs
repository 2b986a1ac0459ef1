namespace Vorax.UI;

/// <summary>Parts of a picture that fly to their places from the sides, one after the other, and grow on the way.</summary>
public sealed class StoryPanelGroup : Component
{
    private const float outPositionDistance = 75;

    /// <summary>Share of the way over time.</summary>
    public Curve transitionCurve = Curve.EaseInOut(0, 0, 1, 1);
    public float transitionDuration = 0.35f;
    public List<StoryPanelElement> storyPanelElements = [];

    protected override void OnCreate()
    {
        foreach (var element in storyPanelElements)
        {
            if (element.transform is not { } image)
                continue;
            element.inPosition = image.Position;
            element.outPosition = image.Position + element.transition switch
            {
                StoryPanelElement.Transition.FromLeft => new Vector3(-outPositionDistance, 0, 0),
                StoryPanelElement.Transition.FromRight => new Vector3(outPositionDistance, 0, 0),
                _ => Vector3.Zero,
            };
            Place(element, 0);
        }
    }

    public void AnimateIn() => StartRoutine(BringAll());

    /// <summary>They go with the picture that they belong to.</summary>
    public void AnimateOut() { }

    private IEnumerator<Wait> BringAll()
    {
        foreach (var element in storyPanelElements)
        {
            if (element.transform is not null)
                StartRoutine(Bring(element));
            yield return Wait.Seconds(element.holdDuration);
        }
    }

    private IEnumerator<Wait> Bring(StoryPanelElement element)
    {
        for (float time = 0; time < transitionDuration; time += Clock.DeltaTime)
        {
            Place(element, transitionCurve.Evaluate(time / transitionDuration));
            yield return Wait.Frame;
        }
        Place(element, transitionCurve.Evaluate(1));
    }

    private static void Place(StoryPanelElement element, float share)
    {
        share = Math.Clamp(share, 0, 1);
        element.transform!.Position = Vector3.Lerp(element.outPosition, element.inPosition, share);
        element.transform.LocalScale = new Vector3(share);
    }

    public sealed class StoryPanelElement
    {
        public GameObject? transform;
        public Transition transition;

        /// <summary>Seconds before the next one sets out.</summary>
        public float holdDuration = 0.2f;

        internal Vector3 inPosition;
        internal Vector3 outPosition;

        public enum Transition
        {
            FromLeft,
            FromRight,
        }
    }
}

namespace Vorax.UI;

/// <summary>A row of dots, one for each page; the one of the present page is bright.</summary>
public sealed class UICarousel : Component
{
    private const float DistanceBetweenDots = 0.25f;
    private const float BlendTime = 0.3f;

    /// <summary>One dot, with an <see cref="IColorElement"/>.</summary>
    public Template prefabDot = null!;
    public Color colorNormal = Color.White;
    public Color colorSelected = Color.White;

    private readonly List<IColorElement> dots = [];
    private readonly List<Routine> blends = [];

    public void Initialize(int numberOfElements)
    {
        Clear();
        for (int i = 0; i < numberOfElements; i++)
        {
            var place = new Vector3((i - (numberOfElements - 1) * 0.5f) * DistanceBetweenDots, 0, 0);
            var dot = prefabDot.Create(parent: Object);
            dot.SetLocalPose(place, Quaternion.Identity);
            dots.Add(dot.Get<IColorElement>()!);
        }
        Select(-1);
    }

    public void Clear()
    {
        dots.Clear();
        for (int i = Object.Children.Count - 1; i >= 0; i--)
            Object.Children[i].Destroy();
    }

    /// <summary>An index that no dot has selects none.</summary>
    public void Select(int index)
    {
        foreach (var blend in blends)
            blend.Stop();
        blends.Clear();
        for (int i = 0; i < dots.Count; i++)
        {
            var target = i == index ? colorSelected : colorNormal;
            if (dots[i].color == target)
                continue;
            if (Object.Active)
                blends.Add(StartRoutine(Blend(dots[i], target)));
            else
                dots[i].color = target;
        }
    }

    private IEnumerator<Wait> Blend(IColorElement dot, Color target)
    {
        var start = dot.color;
        for (float elapsed = 0; elapsed < BlendTime;)
        {
            elapsed += Clock.UnscaledDeltaTime;
            dot.color = Color.Lerp(start, target, elapsed / BlendTime);
            yield return Wait.EndOfFrame;
        }
        dot.color = target;
    }
}

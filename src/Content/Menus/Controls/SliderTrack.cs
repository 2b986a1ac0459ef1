namespace Vorax.Content.Menus;

/// <summary>A line of light with a handle. While it is held, the handle shows where it would come to rest.</summary>
internal sealed class SliderTrack : ControlLook
{
    private const float Height = 0.2f;
    private const float WayLeft = 1e-11f;

    private float width;
    private UISlider slider = null!;
    private float handle;

    public static UISlider Add(GameObject parent, string name, Vector2 place, float width)
    {
        var look = Add<SliderTrack, UISlider>(parent, name, place, new Vector2(width, Height), out var slider);
        look.width = width;
        look.slider = slider;
        return slider;
    }

    protected override void Draw(Canvas canvas)
    {
        float goal = slider.sliderState == UISlider.SliderStates.Down ? slider.CalculateValueFromRaycast() : slider.value;
        handle = Maths.Ease(handle, goal, WayLeft, Clock.UnscaledDeltaTime);
        float half = width / 2 - 0.03f;
        var (left, right) = (new Vector2(-half, 0), new Vector2(half, 0));
        var at = Vector2.Lerp(left, right, handle);
        canvas.Line(left, right, 0.012f, MenuColors.Faint.WithAlpha(0.25f + 0.25f * Light));
        canvas.Line(left, at, 0.014f, MenuColors.Gold.Lit(1.2f + Light));
        canvas.Hexagon(at, 0.055f + 0.012f * Light, MenuColors.DeepGlass);
        canvas.Hexagon(at, 0.055f + 0.012f * Light, MenuColors.Gold.Lit(1.3f + Light), line: 0.013f);
        if (Focus > 0.01f)
            canvas.Hexagon(at, 0.095f, MenuColors.Ink.WithAlpha(Focus), line: 0.009f);
    }
}

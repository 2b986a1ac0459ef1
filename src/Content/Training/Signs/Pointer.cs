namespace Vorax.Content.Training;

/// <summary>A line from the card to the thing that it speaks of.</summary>
internal sealed class Pointer : Sign
{
    private Vector3 thing;

    public static Animator Add(GameObject parent, Vector3 thing)
    {
        var pointer = Add<Pointer>(parent, "Pointer", Anchors.Middle, Vector2.Zero);
        pointer.thing = thing;
        return pointer.Animator;
    }

    protected override void Draw(Canvas canvas)
    {
        if (World.Drawing.MainCamera is { } eye)
            PointingLine.Draw(canvas, eye, thing, LessonCard.Head, MenuColors.Light);
    }
}

namespace Vorax.Content.Story;

/// <summary>Moves its object as a function of the seconds since the picture came up.</summary>
internal sealed class Living : Component
{
    private float seconds;

    public Action<GameObject, float> Move { get; set; } = static (_, _) => { };

    protected override void OnEnable()
    {
        seconds = 0;
        Move(Object, 0);
    }

    protected override void OnFrame()
    {
        seconds += Clock.DeltaTime;
        Move(Object, seconds);
    }
}

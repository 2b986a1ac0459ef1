namespace Vorax.UI;

/// <summary>Shows one model at a time, turning, before the panels of its screen.</summary>
public sealed class ModelStand : Component
{
    private const float AppearingTime = 0.45f;

    public float degreesPerSecond = 32;

    /// <summary>In whose layer the models stand.</summary>
    public FrontLayer front = null!;

    private GameObject? model;
    private float age;

    public void Show(Template? shown)
    {
        Clear();
        if (shown is null)
            return;
        age = 0;
        model = SimplePool.Spawn(shown);
        model.SetParent(Object, keepWorldPose: false);
        model.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        // It has brought the size of the screen that it last stood on.
        model.LocalScale = Vector3.One;
        front.Hold(model);
        Grow();
    }

    public void Clear()
    {
        if (model is not { } shown || !shown.Exists())
            return;
        FrontLayer.LetGo(shown);
        SimplePool.Despawn(shown);
        model = null;
    }

    protected override void OnFrame()
    {
        age += Clock.UnscaledDeltaTime;
        Grow();
    }

    // Out of nothing, a little too large, and to its size.
    private void Grow()
    {
        if (model is null)
            return;
        float share = Math.Clamp(age / AppearingTime, 0, 1);
        float size = share + 0.35f * MathF.Sin(share * MathF.PI) * share;
        Object.LocalScale = new Vector3(Math.Max(size, 0.001f));
        Object.LocalRotation = Maths.Euler(0, age * degreesPerSecond - 140, 0);
    }
}

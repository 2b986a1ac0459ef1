namespace Vorax.Bosses;

/// <summary>Hits make the brain glow, its bubble swell and both tremble.</summary>
public sealed class MawBrainHitFX : Component
{
    private const float SmallestWobble = 1;

    private static readonly ValueName EmissionName = "_EmissionColorOverlay";
    private static readonly ValueName BubbleTopName = "_FresnelColorTop";
    private static readonly ValueName BubbleBottomName = "_FresnelColorBottom";

    public MeshRenderer? brainRenderer;
    public MeshRenderer? bubbleRenderer;

    /// <summary>What one hit adds, and the degrees by which it makes the brain tremble at most.</summary>
    public float intensityOfHit = 0.65f;
    public float wobbleOfHit = 10;

    /// <summary>Share of glow and tremor that is left after a second.</summary>
    public float hitDecay = 0.025f;

    /// <summary>Radians a second.</summary>
    public float wobbleFrequency = 40;
    public ColorGradient brainHitEmissionGradient = new(Color.Clear, Color.White);
    public ColorGradient bubbleHitTopGradient = new(Color.Clear, Color.White);
    public ColorGradient bubbleHitBottomGradient = new(Color.Clear, Color.White);

    /// <summary>What hits add to the size of the bubble.</summary>
    public Curve bubbleScaleCurve = Curve.Constant(0);

    private readonly ValueBlock brainValues = new();
    private readonly ValueBlock bubbleValues = new();
    private Vector3 wobble;

    /// <summary>Grows with each hit, also beyond 1.</summary>
    public float hitIntensity { get; private set; }

    public void Hit()
    {
        hitIntensity += intensityOfHit;
        var chance = World.Random;
        wobble += new Vector3(chance.Range(0, wobbleOfHit), chance.Range(0, wobbleOfHit), chance.Range(0, wobbleOfHit));
    }

    protected override void OnFrame()
    {
#if DEBUG
        if (World.Devices[Control.L].Pressed)
            Hit();
#endif
        hitIntensity = Maths.Ease(hitIntensity, 0, hitDecay, Clock.DeltaTime);
        ShowColors(Math.Clamp(hitIntensity, 0, 1));
        if (bubbleRenderer is not null)
            bubbleRenderer.Object.LocalScale = new Vector3(1 + bubbleScaleCurve.Evaluate(hitIntensity));
        if (wobble != Vector3.Zero)
            Tremble();
    }

    private void ShowColors(float glow)
    {
        brainValues.Set(EmissionName, brainHitEmissionGradient.Evaluate(glow));
        bubbleValues.Set(BubbleTopName, bubbleHitTopGradient.Evaluate(glow));
        bubbleValues.Set(BubbleBottomName, bubbleHitBottomGradient.Evaluate(glow));
        brainRenderer?.Push(brainValues, slot: 0);
        bubbleRenderer?.Push(bubbleValues, slot: 0);
    }

    private void Tremble()
    {
        wobble = new Vector3(Calm(wobble.X), Calm(wobble.Y), Calm(wobble.Z));
        if (brainRenderer is not null)
            brainRenderer.Object.LocalRotation = Maths.Euler(wobble * MathF.Sin((float)Clock.Time * wobbleFrequency));
    }

    private float Calm(float degrees)
    {
        float left = Maths.Ease(degrees, 0, hitDecay, Clock.DeltaTime);
        return left < SmallestWobble ? 0 : left;
    }
}

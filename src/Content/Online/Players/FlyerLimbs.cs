namespace Vorax.Content.Online;

/// <summary>Whoever flies reaches out ahead and spreads his wings; whoever stands looks and aims to the front.</summary>
internal sealed class FlyerLimbs : Component
{
    private const float DegreesToFront = 88;

    /// <summary>Hands at rest hang lower than the eyes look.</summary>
    private const float DegreesToHands = 122;
    private const float FoldedWidth = 0.3f;

    public GameObject arms = null!;
    public GameObject head = null!;
    public GameObject wings = null!;

    protected override void OnLateFrame()
    {
        float standing = Math.Clamp(Vector3.Transform(Vector3.UnitZ, Rotation).Y, 0, 1);
        head.LocalRotation = Maths.Euler(DegreesToFront * standing, 0, 0);
        arms.LocalRotation = Maths.Euler(DegreesToHands * standing, 0, 0);
        wings.LocalScale = new Vector3(1 - (1 - FoldedWidth) * standing, 1, 1);
    }
}

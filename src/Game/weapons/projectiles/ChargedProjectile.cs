namespace Vorax.Weapons;

/// <summary>A shot that swells after it has left the barrel and goes through everything that it hurts.</summary>
public sealed class ChargedProjectile : Projectile
{
    public float minScale = 3;
    public float maxScale = 8;

    /// <summary>Growth in a second.</summary>
    public float scaleSpeed = 10;
    public float targetScale = 3;

    private float startingScale;
    private float scale;

    /// <param name="chargeTime">0 for the smallest, 1 for the largest.</param>
    public void Charged(float chargeTime) => targetScale = float.Lerp(minScale, maxScale, Math.Clamp(chargeTime, 0, 1));

    protected override void OnCreate() => startingScale = Object.LocalScale.Length();

    protected override void OnEnable()
    {
        base.OnEnable();
        Grow(startingScale);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (scale != targetScale)
            Grow(scale + scaleSpeed * Clock.DeltaTime);
    }

    private void Grow(float to)
    {
        scale = Math.Min(to, targetScale);
        Object.LocalScale = new Vector3(scale);
    }

    protected override void OnContactEnter(in Contact contact)
    {
        if (damageLayerMask.Contains(contact.Other))
            Strike(contact.Other, contact.Point, contact.Normal);
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (damageLayerMask.Contains(other))
            Strike(other, Position, -Object.Forward);
    }
}

namespace Vorax.Places;

/// <summary>Stands in a wave in place of an enemy and changes the width of the arena's <see cref="MiningLaser"/>.</summary>
public sealed class MiningLaserScaleTrigger : Component, IPoolable
{
    /// <summary>Width over seconds; the last one stays.</summary>
    public Curve scaleCurve = Curve.Constant(1);
    public float delay = 0.5f;

    public void Initialize()
    {
        MiningLaser.Instance?.Scale(scaleCurve, delay);
        SimplePool.Despawn(Object);
    }

    public void Cleanup() { }

    public void Unload() { }
}

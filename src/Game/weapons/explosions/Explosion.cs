namespace Vorax.Weapons;

/// <summary>What is seen and heard of an explosion, and the smaller ones that it throws. The harm is done by a <see cref="Blast"/>.</summary>
public static class Explosion
{
    /// <param name="range">How far it harms; shown by those that have a ring for it.</param>
    /// <param name="owner">Who gets the credit where it goes on to kill by itself.</param>
    public static void Show(Template? effect, Vector3 place, Quaternion rotation, float range, PlayerEntity? owner = null)
    {
        if (SimplePool.Spawn(effect, place, rotation) is not { } shown)
            return;
        shown.Get<IWeapon>()?.SetOwner(owner);
        if (shown.Get<EnemyDeath>() is { } death)
            death.killRadius = range;
        Explode(shown);
    }

    private static void Explode(GameObject part)
    {
        for (int i = 0; i < part.Components.Count; i++)
            (part.Components[i] as IExplodable)?.Explode();
        for (int i = 0; i < part.Children.Count; i++)
            Explode(part.Children[i]);
    }
}

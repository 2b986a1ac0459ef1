namespace Vorax.Content.Weapons;

/// <summary>A gun for the player's hand: what the hand holds, takes shape from light, and hangs on a hook point.</summary>
/// <param name="body">Points along z. The hand's grip is added with <see cref="HandHoldingGun.AddGrip"/>.</param>
/// <param name="lights">The parts that shine.</param>
/// <param name="color">Of the lights, and of whatever else tells which gun it is.</param>
internal abstract class HandWeapon(Mesh body, Mesh lights, Color color)
{
    public abstract PlayerHand.HandObjects Place { get; }

    public Mesh Body => body;

    public Mesh Lights => lights;

    public Color Color => color;

    public Material Shine { get; } = PlayerMaterials.Shining(color);

    /// <summary>What it shoots, and how much of it flies at once.</summary>
    public Dictionary<Template, int> Shots { get; } = [];

    public abstract GrappleGunBase AddTo(GameObject hand, GameObject playSpace, InputManager.Hand side);
}

/// <typeparam name="T">The class bears the name of its place in the hand.</typeparam>
/// <param name="finish">Gives the gun its tuning, its barrels and whatever moves on it.</param>
internal sealed class HandWeapon<T>(Mesh body, Mesh lights, Color color, Action<T> finish) : HandWeapon(body, lights, color)
    where T : GrappleGunBase, new()
{
    public override PlayerHand.HandObjects Place { get; } = Enum.Parse<PlayerHand.HandObjects>(typeof(T).Name);

    public override GrappleGunBase AddTo(GameObject hand, GameObject playSpace, InputManager.Hand side)
    {
        var gun = HeldGun.AddTo<T>(this, hand, playSpace, side);
        finish(gun);
        return gun;
    }
}

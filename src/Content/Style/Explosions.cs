using Vorax.Engine;

namespace Vorax.Content.Style;

/// <summary>Blasts of weapons. What they hurt is the affair of whatever goes off.</summary>
internal static class Explosions
{
    private const float Seconds = 1.8f;

    /// <param name="name">Of the template.</param>
    /// <param name="color">Of its fire.</param>
    /// <param name="range">How far it harms; its ring shows that.</param>
    /// <param name="sound">Heard where it happens, if any.</param>
    public static Template Make(string name, Color color, float range, string sound = "") => new(name, root =>
    {
        EffectLibrary.Explosion(root, color, range * 0.45f);
        var heard = root.Add<SoundEventPoolable>();
        heard.eventName = sound;
        heard.triggerOnInitialize = true;
        root.Add<DespawnAfterDelay>().delay = Seconds;
    });
}

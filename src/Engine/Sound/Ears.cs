namespace Vorax.Engine;

/// <summary>The player hears from here. The last one to come alive counts.</summary>
public sealed class Ears : Component
{
    protected override void OnEnable() => World.Sound.Listener = Object;

    protected override void OnDisable()
    {
        if (World.Sound.Listener == Object)
            World.Sound.Listener = null;
    }
}

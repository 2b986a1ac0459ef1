using Vorax.Content.Arenas;

namespace Vorax.Content.Bosses;

/// <summary>In a hub: the hollow of the maw has its own air, and is only drawn for whoever is there himself.</summary>
internal sealed class HollowAir : Component
{
    private const float FadeTime = 0.25f;

    private MawBossEnvironment? cave;
    private Light? glow;
    private bool isInside;

    protected override void OnStart()
    {
        cave = World.FindAny<MawBossEnvironment>();
        glow = cave?.Get<Light>();
        Show();
    }

    protected override void OnFrame()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player || Gullet.Holds(player.Position) == isInside)
            return;
        isInside = !isInside;
        // Begun and ended in one breath: nobody can be left without sight.
        ScreenFade.Instance.FadeOut(0);
        ScreenFade.Instance.FadeIn(FadeTime);
        Show();
    }

    private void Show()
    {
        cave?.Show(isInside);
        glow?.Enabled = isInside;
        if (World.FindAny<HeightFog>() is not { } air)
            return;
        if (isInside)
            air.SetShaderGlobals(MawGates.HollowAir);
        else
            air.ResetShaderGlobals();
    }
}

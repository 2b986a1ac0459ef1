using Vorax.Campaign.AI;
using Vorax.Content.Hazards;
using Vorax.Engine;

namespace Vorax.Content.Bosses;

/// <summary>As long as its mouth stands open and nobody comes, the lake spits at whoever waits.</summary>
internal sealed class MawFury : Component
{
    private MawBoss boss = null!;
    private GameObject? drops;

    protected override void OnCreate() => boss = Get<MawBoss>()!;

    protected override void OnDisable() => End();

    protected override void OnFrame()
    {
        if (boss.portalZonePortal is null)
            End();
        else
            drops ??= LavaDropsTemplate.Template.Create();
    }

    private void End()
    {
        drops?.Destroy();
        drops = null;
    }
}

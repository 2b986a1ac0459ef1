using Vorax.Campaign.AI;
using Vorax.Content.Hazards;
using Vorax.Engine;

namespace Vorax.Content.Bosses;

/// <summary>As long as its mouth stands open and nobody comes, the lake spits at whoever waits.</summary>
internal sealed class MawFury : Component
{
    private MawBoss boss = null!;
    private GameObject drops = null!;

    public static void AddTo(MawBoss boss)
    {
        var fury = boss.Object.Add<MawFury>();
        fury.boss = boss;
        fury.drops = LavaDropsTemplate.Template.Build();
        fury.drops.SetParent(boss.Object);
        fury.drops.SetActive(false);
        boss.dependentPrefabsToPreload.AddRange(Enumerable.Repeat(LavaDropsTemplate.Splash, 4));
    }

    protected override void OnFrame() => drops.SetActive(boss.portalZonePortal is not null);
}

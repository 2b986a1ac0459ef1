using Vorax.Content.Hazards;

namespace Vorax.Content.Bosses;

/// <summary>As long as its mouth stands open a pointer leads there, and the lake spits at whoever waits.</summary>
internal sealed class MawInvitation : Component
{
    private MawBoss boss = null!;
    private GameObject drops = null!;
    private PointOfInterest mark = null!;

    public static void AddTo(MawBoss boss)
    {
        var invitation = boss.Object.Add<MawInvitation>();
        invitation.boss = boss;
        invitation.drops = LavaDropsTemplate.Template.Build();
        invitation.drops.SetParent(boss.Object);
        invitation.drops.SetActive(false);
        invitation.mark = new GameObject("Mark", boss.Object) { LocalPosition = new(0, 110, 0) }.Add<PointOfInterest>();
        invitation.mark.type = PointOfInterest.PointOfInterestType.Pickup;
        invitation.mark.Object.SetActive(false);
        boss.dependentPrefabsToPreload.AddRange(Enumerable.Repeat(LavaDropsTemplate.Splash, 4));
    }

    protected override void OnFrame()
    {
        bool isOpen = boss.portalZonePortal is not null;
        if (isOpen == drops.ActiveSelf)
            return;
        drops.SetActive(isOpen);
        mark.Object.SetActive(isOpen);
        if (isOpen)
            World.FindAny<PointOfInterestIndicatorManager>()?.AddPointOfInterest(mark);
    }
}

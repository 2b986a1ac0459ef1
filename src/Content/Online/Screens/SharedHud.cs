using Vorax.Content.Hud;

namespace Vorax.Content.Online;

/// <summary>What the HUD shows besides where many play together. It comes and goes with the place.</summary>
internal sealed class SharedHud : Component
{
    private const float ShieldRadius = HudRing.Radius + 13;
    private const float ShieldFrom = 225;
    private const float ShieldTo = 315;

    public static readonly Color Shield = Color.Hex("#9CC4FF");

    private HUDContinuousBar shield = null!;
    private readonly EventText line = new();
    private PlayerHUDController? hud;

    public static void Add(GameObject place)
    {
        var root = new GameObject("Shared HUD", place);
        root.Add<SharedHud>().shield = AddShield(root);
        EventHeading.Add(root);
        Speakers.Add(root);
        GainedLines.Add(root);
    }

    // The rig outlives the place.
    protected override void OnStart()
    {
        hud = World.FindAny<GrapplePlayer>(includeInactive: true)?.hudController;
        hud?.shieldBar = shield;
        shield.Enable();
    }

    protected override void OnFrame()
    {
        if (hud is null)
            return;
        if (GameEventManager.Instance is { } events)
            (hud.gameEvent, hud.status) = (events.shownEvent, events.statusLine ?? "");
        else if (GameManager.Instance is { } place && GameManagerUtility.IsMultiplayer(place.gameMode))
            hud.status = line.Write(TellOfFight());
    }

    // Where everybody fights everybody: how he stands, or why he meets nobody.
    private static EventLine TellOfFight() => EntityManager.Instance is { networkedPlayer: { } own, networkedPlayers.Count: > 1 }
        ? new EventLine("online_kills", number: own.networkedPlayerData.playerKillCount)
        : new EventLine("online_beacon_waiting");

    protected override void OnDestroy()
    {
        if (hud.Exists() && hud.shieldBar == shield)
            hud.shieldBar = null;
    }

    // Around the health that it guards.
    private static HUDContinuousBar AddShield(GameObject hud)
    {
        var bar = new GameObject("Shield", hud).Add<HUDContinuousBar>();
        AddArc(bar.Object, "Room").Color = Shield.WithAlpha(0.14f);
        var full = AddArc(bar.Object, "Full");
        full.Color = Shield;
        full.Flashes = true;
        bar.fillRenderers.Add(full);
        return bar;
    }

    private static HudArc AddArc(GameObject bar, string name)
    {
        var arc = HudArc.Add(bar, name, ShieldFrom, ShieldTo);
        arc.Radius = ShieldRadius;
        return arc;
    }
}

using Vorax.Content.Arenas;

namespace Vorax.Content.Bosses;

/// <summary>
/// Ties the maw to the hollow under its crater: its lanterns, its air, and that nobody is lost there although it lies below the lava.
/// </summary>
internal sealed class MawHollow : Component
{
    private MawBoss boss = null!;
    private HeightFog? air;
    private FallingThreshold? lava;
    private IMatch? match;

    protected override void OnCreate()
    {
        boss = Get<MawBoss>()!;
        boss.onInitialize.Add(Connect);
        boss.onMawBossZoneEnter.Add(Enter);
        boss.onMawBossZoneExit.Add(Leave);
    }

    private void Connect()
    {
        air = World.FindAny<HeightFog>();
        lava = World.FindAny<FallingThreshold>();
        boss.heightFog = air;
        boss.returnPortal!.heightFog = air;
        boss.returnPortal.fogSettings = air?.sceneFogSettings;
        boss.portalZoneHookPoints.Clear();
        foreach (var point in EntityManager.Instance?.hookPoints ?? [])
        {
            if (Gullet.Holds(point.Position))
                boss.portalZoneHookPoints.Add(point);
        }
    }

    private void Enter()
    {
        boss.returnPortal!.OpenPortal();
        if (lava is not null)
            lava.Enabled = false;
        match = IMatch.Now;
        if (match is not null)
            match.OnResetPlayerFadedOut += ClearAir;
    }

    private void Leave()
    {
        if (lava.Exists())
            lava.Enabled = true;
    }

    // Whoever wins or dies down there is brought back by the match.
    private void ClearAir()
    {
        match!.OnResetPlayerFadedOut -= ClearAir;
        air?.ResetShaderGlobals();
    }
}

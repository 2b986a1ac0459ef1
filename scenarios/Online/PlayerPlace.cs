namespace Vorax.Scenarios;

/// <summary>Where a machine's own player hangs for a picture or a measurement.</summary>
internal static class PlayerPlace
{
    /// <param name="sight">What he looks at, along the horizon.</param>
    public static void Put(World world, Vector3 place, Vector3 sight)
    {
        using var turn = world.Enter();
        var rig = EntityManager.Instance!.player!;
        rig.StopPlayerImmediate(unhookGrapples: true);
        rig.Object.SetPose(place, Maths.LookRotation((sight - place) with { Y = 0 }));
        rig.RecenterPlayer(resetPosition: false);
    }
}

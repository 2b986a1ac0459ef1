namespace Vorax.Content.Online;

internal sealed partial class FlyerFigure
{
    /// <summary>Metres a second that nobody flies: he was put elsewhere.</summary>
    private const float FasterThanFlight = 300;

    public readonly List<MeshRenderer> dressed = [];
    public readonly List<MeshRenderer> lit = [];
    public MeshRenderer cloth = null!;
    public MeshRenderer halo = null!;
    public MeshRenderer beam = null!;

    private FlyerSuit? worn;
    private TrailCosmeticData? wornTrail;
    private TrailRenderer? chosenTrail;
    private Vector3 seenAt;

    private void Wear(FlyerSuit suit)
    {
        worn = suit;
        dressed.ForEach(suit.Dress);
        lit.ForEach(part => part.SetMaterials(suit.Lights));
        cloth.SetMaterials(suit.Cloth);
        halo.SetMaterials(suit.Halo);
        beam.SetMaterials(suit.Beam);
        flame.Get<MeshRenderer>()!.SetMaterials(suit.Flame);
        trail.Colors = suit.Trail;
    }

    // It takes the place of the one in his colour.
    private void WearTrail(TrailCosmeticData? chosen)
    {
        wornTrail = chosen;
        chosenTrail?.Object.Destroy();
        chosenTrail = null;
        trail.Object.SetActive(chosen is null);
        if (chosen is null)
            return;
        var drawn = chosen.trailPrefab.Create(parent: trail.Object.Parent);
        drawn.SetLocalPose(trail.Object.LocalPosition, Quaternion.Identity);
        drawn.SetLayerBelow(Object.Layer);
        chosenTrail = drawn.Get<TrailRenderer>();
    }

    // No trail leads from where he fell to where he comes back.
    private void CutTrail(Vector3 eyes)
    {
        if (Vector3.Distance(eyes, seenAt) > FasterThanFlight * Clock.DeltaTime)
            (chosenTrail ?? trail).Clear();
        seenAt = eyes;
    }
}

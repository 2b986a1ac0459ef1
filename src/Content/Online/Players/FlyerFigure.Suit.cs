namespace Vorax.Content.Online;

internal sealed partial class FlyerFigure
{
    public readonly List<MeshRenderer> dressed = [];
    public readonly List<MeshRenderer> lit = [];
    public MeshRenderer cloth = null!;
    public MeshRenderer halo = null!;
    public MeshRenderer beam = null!;

    private FlyerSuit? worn;
    private TrailCosmeticData? wornTrail;
    private GameObject? chosenTrail;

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
        chosenTrail?.Destroy();
        chosenTrail = chosen?.trailPrefab.Create(parent: trail.Object.Parent);
        chosenTrail?.SetLocalPose(trail.Object.LocalPosition, Quaternion.Identity);
        chosenTrail?.SetLayerBelow(Object.Layer);
        trail.Object.SetActive(chosen is null);
    }
}

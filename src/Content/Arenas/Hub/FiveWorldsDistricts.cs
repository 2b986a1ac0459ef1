using static Vorax.Content.Arenas.FiveWorldsFloor;
using static Vorax.Content.Arenas.FiveWorldsLayout;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>What stands in the hub, each piece as its zone has it. Every district is a horseshoe, open to the bowl.</summary>
internal static class FiveWorldsDistricts
{
    /// <summary>In parts, so that the loading picture keeps moving.</summary>
    public static IEnumerable<float> Build()
    {
        BuildRim();
        yield return 0.2f;
        BuildLanding();
        yield return 0.3f;
        DesertForms.Arch(84, 200, 3, FiveWorldsFloor.Sandstone).Build(In(ArchesAxis, 392, 0, 0), ArchesAxis);
        var gate = DesertForms.Arch(50, 140, 7, FiveWorldsFloor.Sandstone);
        gate.Build(In(ArchesAxis, 335, -125, 0), ArchesAxis + 50);
        gate.Build(In(ArchesAxis, 335, 125, 0), ArchesAxis - 50);
        yield return 0.5f;
        BuildCanyon();
        yield return 0.7f;
        for (int i = 0; i < Columns.Length; i++)
            VolcanoForms.Cluster(Columns[i].Height, seed: i + 1).Build(Columns[i].Foot, i * 23);
        var top = Columns[0].Foot + new Vector3(0, Columns[0].Height - 20, 0);
        Plume.Build("Smoke", top, VolcanoColors.Basalt.Lit(0.6f), new Vector3(50, 190, -30), new(5, 36), 34, 22);
        yield return 0.9f;
        BuildPylons();
        yield return 1;
    }

    // On each seam the place from which that zone's flights begin.
    private static void BuildRim()
    {
        Structure[] jetties = [VolcanoForms.Leap(), CityForms.Balcony(), DesertForms.Lookout(FiveWorldsFloor.Sandstone), RigForms.Perch(), ElectroForms.Substation()];
        for (int i = 0; i < jetties.Length; i++)
            jetties[i].Build(Compass.At(Seams[i], RimDistance), Seams[i] + 180);
    }

    private static void BuildLanding()
    {
        RigForms.Quarters(hasFence: false).Build(Quarters, 180);
        FormQuay().Build(Quarters);
        RigForms.FlareTower().Build(FlareTower);
        RigLife.BuildFlare(FlareTower + RigLife.FlareTip);
    }

    // Open where one leaps, with lamps let into the deck that tell the edge: a line would cross the first view of all who arrive.
    private static Structure FormQuay()
    {
        const float HalfWidth = 38.5f;
        const float HalfLength = 32.5f;
        const float BetweenLamps = 1.5f;
        const float FromLeap = 1.3f;
        const float AboveDeck = 0.3f;
        var quay = new Structure("Quay");
        quay.Form.Paint(Color.Lerp(RigColors.Mist, RigColors.Flare, 0.45f));
        Vector3[] corners = [new(HalfWidth, DeckHeight, HalfLength - 14), new(HalfWidth, DeckHeight, -HalfLength), new(-HalfWidth, DeckHeight, -HalfLength), new(-HalfWidth, DeckHeight, HalfLength - 14)];
        for (int i = 1; i < corners.Length; i++)
            quay.Form.Rail(corners[i - 1], corners[i]);
        FormCurb(quay, -HalfWidth, HalfLength);
        FormPlanks(quay.Form, HalfWidth, HalfLength, BetweenLamps);
        quay.Form.Paint(RigColors.Flare.Lit(0.9f).WithAlpha(0));
        for (float x = -HalfWidth + BetweenLamps / 2; x < HalfWidth; x += BetweenLamps)
            quay.Form.Box(new(x, DeckHeight + AboveDeck, HalfLength - FromLeap), new(0.07f, 0.03f, 0.05f));
        return quay;
    }

    // About the stand of the range: whoever walks up to its gun stays on the deck, and shoots over it.
    private static void FormCurb(Structure quay, float side, float front)
    {
        const float Height = 0.6f;
        const float Width = 0.25f;
        const float Along = 14;
        const float Across = 6;
        var color = Color.Lerp(RigColors.Heather, RigColors.Flare, 0.5f).Lit(0.6f);
        quay.Block(color, new(side, DeckHeight + Height / 2, front - Along / 2), new(Width, Height, Along), 0.04f);
        quay.Block(color, new(side + Across / 2, DeckHeight + Height / 2, front), new(Across, Height, Width), 0.04f);
    }

    // Where one leaps there is wood, worn by all who did, and the last of the sun on its edge.
    private static void FormPlanks(MeshBuilder form, float halfWidth, float front, float width)
    {
        const float Length = 8;
        const float Gap = 0.07f;
        const float Top = 0.27f;
        const float Thickness = 0.12f;
        var chance = new Rng(5);
        var wood = Color.Lerp(RigColors.Heather, RigColors.Flare, 0.5f);
        for (float x = -halfWidth; x < halfWidth; x += width / 2)
        {
            float length = Length - chance.Range(0, 0.9f);
            form.Paint(wood.Lit(chance.Range(0.5f, 0.85f)).WithAlpha(0.93f))
                .Box(new(x + width / 4, DeckHeight + Top - Thickness / 2, front - length / 2), new(width / 2 - Gap, Thickness, length));
        }
        form.Paint(RigColors.Flare.Lit(0.8f).WithAlpha(0.75f)).Box(new(0, DeckHeight + Top, front + 0.1f), new(halfWidth * 2, 0.12f, 0.16f));
    }

    private static void BuildCanyon()
    {
        foreach (var (far, aside, height, seed) in Towers)
            CityForms.Tower(seed, 30, 30, height).Build(In(CanyonAxis, far, aside, 0), CanyonAxis);
        CityForms.Needle().Build(HaloMiddle with { Y = 0 }, CanyonAxis);
        BuildHalo();
    }

    // Whoever hangs on it is carried round, and is seen there by all: so it has a name of its own.
    private static void BuildHalo()
    {
        const float DegreesPerSecond = 6;
        const float Below = 12;
        var halo = new GameObject("Halo") { Position = HaloMiddle };
        halo.Add<NetworkIdentity>();
        halo.Add<MeshRenderer>().Show(CityForms.Halo(HaloRadius, 18), new Material(SceneryShaders.Still));
        halo.Add<RotationalMovementYOptimized>().rotationRate = DegreesPerSecond;
        for (int i = 0; i < HaloLanterns; i++)
            HookPointTemplate.Template.Create(HaloMiddle + Compass.At(i * 360f / HaloLanterns, HaloRadius, -Below), parent: halo);
        halo.Enter();
    }

    private static void BuildPylons()
    {
        var pylon = ElectroForms.Pylon();
        foreach (var place in Pylons)
            pylon.Build(place, PylonsAxis);
        var cables = new MeshBuilder().At(Vector3.Zero, Maths.Euler(0, PylonsAxis, 0));
        for (int side = -1; side <= 1; side += 2)
            ElectroForms.AddCables(cables, new(side * 100, 0, 318), new(side * 100, 0, 425));
        Show("Cables", cables.Build("Cables"), new Material(SceneryShaders.Still));
        var coil = ElectroForms.Coil().Build(Coil);
        var crown = new Vector3(0, ElectroLayout.CoilHeight + 1, 0);
        AddGlow(coil, crown, ElectroColors.Volt.Lit(2), 130);
        var spark = Color.Lerp(ElectroColors.Volt, Color.White, 0.35f).Lit(3.5f);
        foreach (var place in Pylons)
            Arcs.Build(Coil + crown, place + new Vector3(0, 158, 0), spark, 0.6f, 12, share: 0.3f, leaps: 1.4f);
        var spire = FiveWorldsHorizon.OfElectro(ElectroHorizon.Spire) + new Vector3(0, 474, 0);
        Arcs.Build(spire + new Vector3(-160, 520, 60), spire, spark, 5, 90, share: 0.34f, leaps: 1.3f);
    }
}

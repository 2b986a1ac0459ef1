/*
 * Describes the hub as one Arena: places and bounds come from FiveWorldsLayout or stand here as
 * numbers, and the building is left to methods that the Arena is given. Build is an iterator, so
 * its work goes on only as the caller asks for the next value, and what it yields is the share
 * done so far, up to 1. Floor comes first, then horizon, districts, lanterns and traffic.
 */
using Vorax.Content.Online;
using static Vorax.Content.Arenas.FiveWorldsLayout;

namespace Vorax.Content.Arenas;

/// <summary>The hub: five zones about one bowl, in which giants fight. Whoever looks down knows where he is, and every seam leads to the middle.</summary>
public static class FiveWorlds
{
    public static readonly Arena Arena = new()
    {
        Name = "Five worlds",
        Build = Build,
        Start = new Vector3(0, DeckHeight, -351),
        StartPlaces = FiveWorldsLayout.StartPlaces,
        BuildGrounds = FiveWorldsGrounds.Build,
        Shop = FiveWorldsLayout.Shop,
        BuildEvents = HubEvents.Add,
        Respawns = [new(0, 170, -200), new(-150, 170, -60), new(150, 170, -60)],
        SpawnBounds = Bowl,
        Walls = Bounds.FromMinMax(new Vector3(-450, -40, -450), new Vector3(450, 360, 450)),
        FallHeight = 8,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Play_Water_Fall,
        Vantage = new Vantage(new Vector3(150, 190, -330), new Vector3(-30, 100, 60)),
        Views =
        [
            ("bowl", new Vantage(Compass.At(144, 178, 114), new(0, 90, 0))),
            ("landing from the middle", new Vantage(new(0, 150, 0), Compass.At(LandingAxis, 300, 110))),
            ("arches from the middle", new Vantage(new(0, 150, 0), Compass.At(ArchesAxis, 300, 110))),
            ("canyon from the middle", new Vantage(new(0, 150, 0), Compass.At(CanyonAxis, 300, 110))),
            ("crater from the middle", new Vantage(new(0, 150, 0), Compass.At(CraterAxis, 300, 110))),
            ("pylons from the middle", new Vantage(new(0, 150, 0), Compass.At(PylonsAxis, 300, 110))),
            ("landing within", new Vantage(In(LandingAxis, 270, -90, 130), In(LandingAxis, 390, 0, 100))),
            ("arches within", new Vantage(In(ArchesAxis, 270, 40, 90), In(ArchesAxis, 400, -20, 110))),
            ("canyon within", new Vantage(In(CanyonAxis, 240, 31, 70), In(CanyonAxis, 360, 10, 90))),
            ("crater within", new Vantage(In(CraterAxis, 250, 60, 90), In(CraterAxis, 400, -20, 90))),
            ("pylons within", new Vantage(In(PylonsAxis, 250, 30, 110), In(PylonsAxis, 420, -10, 110))),
            ("above", new Vantage(new(0, 900, -560), new(0, 0, -20))),
        ],
    };

    private static IEnumerable<float> Build()
    {
        OilRig.BuildAir();
        FiveWorldsFloor.Build();
        yield return 0.2f;
        // Fits the horizon's own 0 to 1 into 0.2 to 0.5, so its first 0.25 arrives as 0.275. The
        // districts then fill 0.5 to 0.9 in the same way.
        foreach (float share in FiveWorldsHorizon.Build())
            yield return 0.2f + 0.3f * share;
        foreach (float share in FiveWorldsDistricts.Build())
            yield return 0.5f + 0.4f * share;
        // ChargedLine is left out, since HangCharged makes those lanterns itself; named here too,
        // they would hang twice.
        HookPointTemplate.Hang(BowlLine, PivotLine, LandingLine, ArchesLine, CanyonLine, CraterLine, HomeLine);
        HangCharged();
        FiveWorldsTraffic.Build();
        yield return 1;
    }

    private static void HangCharged()
    {
        var current = new GameObject("Charged lanterns");
        // Makes 14 lanterns, 8 in turns left and right and 6 about them, and hands their
        // HookPoints to the component before its object enters. The template has to carry a
        // HookPoint: the ! checks nothing at run time.
        current.Add<ChargedLanterns>().lanterns = [.. ChargedLine.Select(static place => HookPointTemplate.Template.Create(place).Get<HookPoint>()!)];
        current.Enter();
    }
}

using static Vorax.Content.Arenas.RigColors;
using static Vorax.Content.Arenas.RigLayout;

namespace Vorax.Content.Arenas;

/// <summary>Steel islands over a cold sea, tied together with bridges, in the last light of the day.</summary>
public static class OilRig
{
    public static readonly Arena Arena = new()
    {
        Name = "Oil rig",
        Build = static () => Build(isOpen: false),
        BuildOpen = static () => Build(isOpen: true),
        Start = Perch + new Vector3(0, 104, 0),
        Respawns = [new(0, 150, -200), new(-150, 170, -60), new(140, 170, -30)],
        // Above everything that stands on the decks, or the last of a wave could hide there.
        SpawnBounds = new Bounds(new Vector3(0, 165, 0), new Vector3(180, 84, 180)),
        Walls = Bounds.FromMinMax(new Vector3(-320, -40, -320), new Vector3(320, 330, 320)),
        FallHeight = 1,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Play_Water_Fall,
        Fall = static match => Falls.IntoSea(match, Abyss, Color.Lerp(Petrol, Mist, 0.35f)),
        Vantage = new Vantage(new Vector3(60, 60, -290), new Vector3(-42, 135, 40)),
        Views =
        [
            ("high", new Vantage(new(-140, 200, -120), new(40, 95, 90))),
            ("low", new Vantage(new(30, 9, -150), new(-10, 40, 40))),
            ("back", new Vantage(new(60, 130, 290), new(-20, 100, -60))),
            ("side", new Vantage(new(-300, 90, -40), new(60, 110, 60))),
            ("under", new Vantage(new(-30, 40, -60), new(10, 78, 60))),
            ("above", new Vantage(new(0, 700, -420), new(0, 0, -10))),
        ],
    };

    /// <summary>Takes a while to paint, and never changes.</summary>
    private static readonly Lazy<Texture> Shores = new(static () => SeaTextures.BuildShores(Feet()));

    private static readonly Vector3 TowardsSun = Vector3.Normalize(new Vector3(-0.42f, 0.19f, 1));

    private static IEnumerable<float> Build(bool isOpen)
    {
        BuildAir();
        yield return 0.1f;
        Sea.Build(deep: Abyss, crest: Petrol.Lit(0.75f), foam: Mist.WithAlpha(0.75f), glitter: Flare.Lit(6), Shores.Value);
        yield return 0.2f;
        (isOpen ? RigForms.SunkenHeart() : RigForms.Heart()).Build(Heart);
        yield return 0.4f;
        RigForms.FlareTower().Build(FlareTower);
        RigForms.Quarters().Build(Quarters);
        yield return 0.6f;
        RigForms.Cranes().Build(Cranes);
        BuildCrane(CraneFeet[0], 78, 215);
        BuildCrane(CraneFeet[1], 66, 130);
        yield return 0.7f;
        RigForms.Tanks().Build(Tanks);
        RigForms.Perch().Build(Perch);
        var ship = RigForms.Tanker();
        ship.Build(Tanker, -12);
        ship.Build(SisterShip, Maths.Euler(25, 80, 0));
        Landing.BuildEach(RigForms.Jetty(), AtTanker, AboveQuarters, AtCranes, AtFlare);
        yield return 0.75f;
        RigLife.Build();
        yield return 0.78f;
        foreach (float share in RigHorizon.Build())
            yield return 0.78f + 0.02f * share;
        yield return 0.8f;
        if (!isOpen)
            BuildBridges();
        HookPointTemplate.Hang(LowLine, HighLine, BraveLine, HomeLine, isOpen ? CloudLine : []);
        yield return 1;
    }

    private static void BuildBridges()
    {
        var level = new Vector3(0, DeckHeight - 5, 0);
        RigForms.Bridge(Heart + level + new Vector3(64, 0, 10), Quarters + level - new Vector3(39, 0, 0)).Build();
        RigForms.Bridge(Heart + level + new Vector3(8, 0, 52), Cranes + level - new Vector3(0, 0, 26)).Build();
        RigForms.Bridge(Heart + level + new Vector3(-64, 0, -20), Tanks + new Vector3(50, 84, 30)).Build();
    }

    private static void BuildCrane(Vector3 foot, float reach, float turn)
    {
        var crane = RigForms.Crane(reach).Build(Cranes + foot, turn);
        crane.Add<Body>().Kinematic = true;
        crane.Add<Slewing>();
    }

    public static void BuildAir()
    {
        Air.Build(
            TowardsSun,
            Flare.Lit(2.6f),
            static sky =>
            {
                sky.skyTop = Abyss;
                sky.skyHorizon = Color.Lerp(Petrol, Mist, 0.35f);
                // As the sea looks where the haze has swallowed it: no seam on the horizon.
                sky.skyBottom = Color.Lerp(Petrol, Mist, 0.3f);
                sky.ambientTop = Petrol.Lit(1.5f);
                sky.ambientBottom = Color.Lerp(Petrol, Mist, 0.3f).Lit(0.35f);
                sky.rim = Mist.Lit(0.35f);
                sky.sunSize = 5;
            },
            new HeightFog.FogSettings
            {
                linearFogStart = 160,
                linearFogEnd = 2400,
                linearDefaultColor = Color.Lerp(Petrol, Mist, 0.3f),
                heightFactor1 = 0.0032f,
                heightFactor2 = 0.03f,
                heightDefaultColor = Color.Lerp(Petrol, Mist, 0.22f),
                lightColor = Color.Lerp(Heather, Flare, 0.6f).Lit(1.1f),
                lightExponent = 9,
            });
        Clouds.Build(Color.Lerp(Abyss, Petrol, 0.55f), Color.Lerp(Petrol, Mist, 0.55f));
    }

    private static List<(Vector2 Center, float Radius)> Feet()
    {
        var feet = new List<(Vector2, float)> { (new Vector2(Perch.X, Perch.Z - 16), 5.5f) };
        for (float z = -70; z < 90; z += 12)
            feet.Add((new Vector2(Tanker.X - z * 0.21f, Tanker.Z + z), z > 60 ? 12 - (z - 60) * 0.3f : 17));
        Add(Heart, 52, 40, 9.5f);
        Add(FlareTower, 17, 17, 5.6f);
        Add(Quarters, 30, 24, 7.8f);
        Add(Cranes, 42, 18, 7.8f);
        Add(Tanks, 44, 22, 7.8f);
        return feet;

        void Add(Vector3 middle, float x, float z, float radius)
        {
            for (int side = 0; side < 4; side++)
                feet.Add((new Vector2(middle.X + (side < 2 ? x : -x), middle.Z + (side % 2 == 0 ? z : -z)), radius));
        }
    }
}

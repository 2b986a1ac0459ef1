/*
 * Builds the objective of a match: a caged crystal with a health entity, floating rocks about it
 * and a sign above. Both templates go through the same build and differ only in health. The
 * entity's events switch the crystal on and off and show the blast, while the sign gets its bar
 * from the entity and its distance text from a component that reports metres. Meshes, materials
 * and distance texts are made once and shared by the cores that are built.
 */
using System.Globalization;

namespace Vorax.Content.Hazards;

/// <summary>
/// What the player must defend: the enemies go for it, and the match is lost with it. A bar above it shows what is left, and from afar one
/// reads how far away it is.
/// </summary>
public static class PowerCoreTemplate
{
    private const float Radius = 5;
    private const float BlastRange = 60;
    private const int Pips = 10;
    private const float PipWidth = 2.2f;
    private const float BarHeight = 13;

    /// <summary>It stands for the whole fight against those that shoot at it in between.</summary>
    private static readonly (float Easy, float Normal, float Hard) Health = (3000, 2600, 2400);

    /// <summary>Where grunts are few among many kinds: they take as much in seven minutes or more.</summary>
    private const float FrailHealth = 300;

    /// <summary>Nearer than that nobody needs to be told the way.</summary>
    private const float NearEnough = 90;

    private const int Step = 10;
    /// <summary>
    /// Made ahead, "0 m" to "990 m" in steps of ten, so that no new string is needed whenever the
    /// distance changes.
    /// </summary>
    private static readonly string[] Distances = [.. Enumerable.Range(0, 100).Select(static i => (i * Step).ToString(CultureInfo.InvariantCulture) + " m")];

    /// <summary>
    /// Must stand above the blast and the materials that read it: static fields are set from top to
    /// bottom.
    /// </summary>
    private static readonly Color Light = PlayerColors.Light;
    private static readonly Template Blast = Explosions.Make("Power core blast", Light, BlastRange, "Enemy_Missile_Explosion");
    private static readonly Material Metal = new(Shaders.Lit, "Power core");
    /// <summary>
    /// Worn by the crystal and by the full pips of the bar, so a new colour changes both.
    /// </summary>
    private static readonly Material Heart = new(Shaders.Unlit, "Power core heart") { Color = Light.Lit(2.4f) };
    private static readonly Material Empty = new(Shaders.Unlit, "Power core pip") { Color = Light.Lit(0.15f) };
    private static readonly Mesh Cage = BuildCage();
    private static readonly Mesh Crystal = new MeshBuilder().Crystal(new(0, -5.4f, 0), new(0, 5.4f, 0), 2.6f, 6).Build("Power core");
    private static readonly Mesh Pip = new MeshBuilder().Box(Vector3.Zero, new(PipWidth - 0.5f, 1, 0.2f), 0.1f).Build("Power core pip");
    private static readonly Mesh Shard = new MeshBuilder().Paint(PlayerColors.Metal).Crystal(new(0, -1.8f, 0), new(0, 2.6f, 0), 1.2f, 5, 0.4f).Build("Power core rock");

    /// <summary>For a fight with a horde of grunts.</summary>
    public static readonly Template Template =
        new("Power core", static root => Build(root, LevelSettings.difficulty.Choose(Health.Easy, Health.Normal, Health.Hard)));

    /// <summary>For levels without an end, which bring all kinds.</summary>
    public static readonly Template Frail = new("Frail power core", static root => Build(root, FrailHealth));

    private static void Build(GameObject root, float health)
    {
        root.Layer = Layers.Obstacle;
        root.Add<MeshRenderer>().Show(Cage, Metal);
        var heart = new GameObject("Heart", root);
        heart.Add<RotationalMovement>().rotationRate = new Vector3(0, 50, 0);
        heart.Add<MeshRenderer>().Show(Crystal, Heart);
        Halo.AddTo(root, Halo.Of(Light.Lit(0.9f), 30, 0.03f, isBehind: true, reach: 260));
        AddRocks(root);
        // Wider than the cage's bars at 4.6 m, but the prongs above and below, which reach 7.5,
        // stick out of it.
        root.Add<SphereCollider>().Radius = Radius;
        var body = root.Add<Body>();
        body.Kinematic = true;
        body.UseGravity = false;
        var core = root.Add<ObjectiveEntity>();
        core.healthMax = health;
        core.immuneToKillSpheres = true;
        // The core is meant to outlive the waves, so it must not keep one from being complete.
        core.preventSpawnWaveCompletion = false;
        // Undoes what death does below, so that a core that is initialized again has its crystal
        // back.
        core.onInitialize.Add(() => heart.SetActive(true));
        core.onDeath.Add(() =>
        {
            // Only the crystal goes; the cage hangs on the root and stays in sight.
            heart.SetActive(false);
            Explosion.Show(Blast, core.Position, Quaternion.Identity, BlastRange);
        });
        AddSign(root, core);
    }

    // Loose pieces that its force keeps about it.
    private static void AddRocks(GameObject root)
    {
        for (int i = 0; i < 5; i++)
        {
            // Five places, 72 degrees apart and 10.5 m out, by turns 2 and 5 m below the middle.
            // The first and the last are neighbours and both lie at 2.
            var place = Vector3.Transform(new Vector3(0, -2 - i % 2 * 3, Radius + 5.5f), Maths.Euler(0, i * 72, 0));
            var rock = new GameObject("Rock", root) { LocalPosition = place, LocalRotation = Maths.Euler(i * 40, i * 75, 0) };
            rock.Add<MeshRenderer>().Show(Shard, Metal);
            var hover = rock.Add<FloatingRock>();
            (hover.endOffset, hover.hoverRate, hover.rotationRate) = (new Vector3(0, 3.5f, 0), 0.9f, new Vector3(0, 14, 0));
        }
    }

    private static void AddSign(GameObject root, ObjectiveEntity core)
    {
        var sign = new GameObject("Sign", root) { LocalPosition = new(0, BarHeight, 0) };
        sign.Add<Billboard>().flipFacing = true;
        core.healthBar = AddBar(sign);

        var way = new GameObject("Way", sign) { LocalPosition = new(0, 3, 0) };
        var text = way.Add<TextRenderer>();
        text.Style = new TextStyle(4.5f, MenuColors.Ink.Lit(1.4f)) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };
        text.MostInView = 0.06f;
        // Whole-number division rounds down: 137 m gives entry 13, "130 m". From 1000 m on the
        // last entry stays, "990 m", in place of an index beyond the array.
        way.Add<DistanceFromPlayer>().onDistanceChanged.Add(metres => text.Text = Distances[Math.Min(metres / Step, Distances.Length - 1)]);
        // It sits on the root, not on the text that it switches off, so that it can switch it on
        // again.
        var near = root.Add<OnCameraWithinDistance>();
        // A box, so twice the distance gives 90 m to each side. Towards a corner it reaches about
        // 156 m, and there the text is hidden from farther away.
        near.boundingBoxSize = new Vector3(NearEnough * 2);
        near.safeZoneDistance = 10;
        near.onWithinBounds.Add(() => way.SetActive(false));
        near.onOutsideBounds.Add(() => way.SetActive(true));
    }

    private static HealthBarController AddBar(GameObject sign)
    {
        var bar = new GameObject("Health", sign).Add<HealthBarController>();
        for (int i = 0; i < Pips; i++)
        {
            // Centred on the sign: with ten pips, i - 4.5 times 2.2 m runs from -9.9 to 9.9. The
            // mesh is 0.5 m narrower than that step, which leaves the gaps.
            var pip = new GameObject("Pip", bar.Object) { LocalPosition = new((i - (Pips - 1) / 2f) * PipWidth, 0, 0) }.Add<PlayerHealthBarPip>();
            // Set back by its own thickness, so that the full and the empty box do not fill the
            // same space and flicker.
            new GameObject("Empty", pip.Object) { LocalPosition = new(0, 0, 0.2f) }.Add<MeshRenderer>().Show(Pip, Empty);
            pip.inner = new GameObject("Full", pip.Object);
            pip.inner.Add<MeshRenderer>().Show(Pip, Heart);
            // They go in from the lowest x to the highest; the order of the list is the order
            // along the bar.
            bar.healthBarPips.Add(pip);
        }
        return bar;
    }

    private static Mesh BuildCage()
    {
        // The hoops leave about 3.1 m free inside, enough for the crystal's 2.6.
        var cage = new MeshBuilder()
            .Paint(PlayerColors.Metal).Torus(new(0, 3.6f, 0), Vector3.UnitY, 3.6f, 0.5f, 12, 4).Torus(new(0, -3.6f, 0), Vector3.UnitY, 3.6f, 0.5f, 12, 4);
        // One bar and its two prongs are drawn at the side and repeated every 90 degrees. The bar
        // stands at 4.6 m, just outside the hoops; the prongs lean in from 3.6 to 1.2 m, over and
        // under the crystal's tips at 5.4.
        return cage.Around(Vector3.UnitY, 4, static bar => bar
                .Paint(PlayerColors.Trim).Cylinder(new(4.6f, -3.6f, 0), new(4.6f, 3.6f, 0), 0.45f, 5)
                .Paint(PlayerColors.Metal).Cone(new(3.6f, 3.8f, 0), new(1.2f, 7.5f, 0), 0.5f, 0.15f, 5).Cone(new(3.6f, -3.8f, 0), new(1.2f, -7.5f, 0), 0.5f, 0.15f, 5))
            .Build("Power core cage");
    }
}

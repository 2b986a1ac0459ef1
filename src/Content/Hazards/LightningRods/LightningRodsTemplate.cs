namespace Vorax.Content.Hazards;

/// <summary>Rods high above the arena that strike hook points, a few at a time. Let go of one that crackles.</summary>
public static class LightningRodsTemplate
{
    private static readonly Template Bolt = Lightning.Make("Rod Bolt", EnemyPalette.Electric, width: 5, startSound: "Environment_Lightning_Strike", isBrief: true);

    private static readonly Material Metal = new(Shaders.Lit, "Lightning rod");
    private static readonly Material Glow = Halo.Of(EnemyPalette.Electric.Lit(1.4f), 16, 0.02f);
    private static readonly Mesh Rod = BuildRod();

    /// <param name="name">Of the template.</param>
    /// <param name="rods">Where they float.</param>
    public static Template Of(string name, params IReadOnlyList<Vector3> rods) => After(0, name, rods);

    /// <param name="seconds">Of the match, before they wake.</param>
    /// <param name="name">Of the template.</param>
    /// <param name="rods">Where they float.</param>
    public static Template After(float seconds, string name, params IReadOnlyList<Vector3> rods) => new(name, root =>
    {
        var storm = root.Add<LightningRodController>();
        storm.startDelay = seconds;
        storm.timeBetweenStrikes = 13;
        storm.hookpointsPerStrike = 8;
        storm.strikeDelay = 0.3f;
        storm.sparkPrefab = Bolt;
        root.Add<PreloadOnStart>().Add(Bolt, 3);
        foreach (var place in rods)
        {
            var rod = new GameObject("Rod", root) { LocalPosition = place };
            var shown = new GameObject("Look", rod);
            shown.Add<MeshRenderer>().Show(Rod, Metal);
            Halo.AddTo(shown, Glow);
            shown.Add<RotationalMovement>().rotationRate = new Vector3(0, 40, 0);
            var drift = rod.Add<Wiggle>();
            drift.frequency = 0.25f;
            drift.amplitude = 5;
            storm.positions.Add(rod);
        }
    });

    /// <summary>Lightning that runs along lines of lanterns, one line after the other: whoever knows them has a safe road.</summary>
    /// <param name="name">Of the template.</param>
    /// <param name="roads">Places of the lanterns of each line, in the order in which they are struck.</param>
    /// <param name="rods">Where they float.</param>
    public static Template Along(string name, IReadOnlyList<Vector3[]> roads, params IReadOnlyList<Vector3> rods)
    {
        var storm = Of(name, rods);
        return new(name, root =>
        {
            var running = storm.Build();
            running.SetParent(root);
            running.Get<LightningRodController>()!.strikeDelay = 0.6f;
            running.Add<Roads>().Places = roads;
        });
    }

    private sealed class Roads : Component
    {
        public IReadOnlyList<Vector3[]> Places = [];

        protected override void OnStart()
        {
            var storm = Get<LightningRodController>()!;
            foreach (var road in Places)
            {
                var lanterns = new HookPointList();
                lanterns.list.AddRange(road.Select(static place => EntityManager.Instance!.hookPoints.MinBy(point => Vector3.DistanceSquared(point.Position, place))!));
                storm.hookPointSets.Add(lanterns);
            }
        }
    }

    private static Mesh BuildRod()
    {
        var rod = new MeshBuilder().Paint(EnemyPalette.Plate).Lathe(new(0, -2, 0), new(0, 14, 0), 6, new(0, 0), new(2.6f, 0.05f), new(1.1f, 0.3f), new(0.5f, 0.8f), new(0, 1));
        for (int i = 0; i < 4; i++)
            rod.Paint(i % 2 == 0 ? EnemyPalette.Edge : EnemyPalette.Electric.Lit(2)).Torus(new(0, 1 + i * 2.4f, 0), Vector3.UnitY, 3.4f - i * 0.6f, 0.35f, 14, 4);
        rod.Paint(EnemyPalette.Hull).Around(Vector3.UnitY, 3, static leg => leg.Cone(new(0, 0, 1), new(0, -7, 6), 0.7f, 0.1f, 4));
        return rod.Build("Lightning rod");
    }
}

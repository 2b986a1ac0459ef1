namespace Vorax.Content.Hazards;

/// <summary>A wheel of beams about a floating hub. It turns through every second wave; keep above or below it, or go round with it.</summary>
public static class SpinningLaserTemplate
{
    private const int Beams = 4;
    private const float Length = 115;
    private const float Radius = 1.6f;

    private static readonly Template Beam = Style.Beams.OfEnemy("Spinning Beam", EnemyPalette.Coral, Length, Radius);
    private static readonly Material Metal = new(Shaders.Lit, "Spinning laser");
    private static readonly Mesh Hub = BuildHub();

    public static readonly Template Template = Make("Spinning laser", turnsBefore: false);

    /// <summary>Shows what it can until the match begins, and rests then like the others.</summary>
    public static readonly Template TurningBefore = Make("Spinning laser on show", turnsBefore: true);

    private static Template Make(string name, bool turnsBefore) => new(name, root =>
    {
        root.Layer = Layers.Obstacle;
        root.Add<MeshRenderer>().Show(Hub, Metal);
        root.Add<SphereCollider>().Radius = 4;
        root.Answers(Impacts.Metal);
        root.Add<RotationalMovement>().rotationRate = new Vector3(0, 15, 0);
        var wheel = root.Add<SpinningLaser>();
        wheel.smoothingTime = 1.6f;
        wheel.turnsBeforeMatch = turnsBefore;
        wheel.lasers = new GameObject[Beams];
        for (int i = 0; i < Beams; i++)
        {
            var beam = wheel.lasers[i] = Beam.Build();
            var turn = Maths.Euler(0, i * 360f / Beams, 0);
            beam.SetPose(Vector3.Transform(new Vector3(0, 0, 4.5f), turn), turn);
            beam.SetParent(root);
        }
    });

    private static Mesh BuildHub()
    {
        var hub = new MeshBuilder().Paint(EnemyPalette.Hull).Sphere(Vector3.Zero, 4, 2);
        hub.Paint(EnemyPalette.Plate).Torus(Vector3.Zero, Vector3.UnitY, 4.4f, 0.9f, 18, 5);
        hub.Paint(EnemyPalette.Plate).Crystal(new(0, -9, 0), new(0, 9, 0), 2.1f, 6);
        hub.Around(Vector3.UnitY, Beams, static barrel => barrel.Paint(EnemyPalette.Edge).Cone(new(0, 0, 3), new(0, 0, 6), 1.8f, 1.2f, 8));
        return hub.Build("Spinning laser hub");
    }
}

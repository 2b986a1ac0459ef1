using Vorax.Content.Enemies;

namespace Vorax.Content.Hazards;

/// <summary>A glowing net across the way. It stings whoever flies into it and holds him; a few shots tear it.</summary>
public static class StingingNetTemplate
{
    private const float Radius = 15;
    private const int Spokes = 9;
    private const int Rounds = 5;

    private static readonly Mesh Net = BuildNet();
    private static readonly EnemyLook Look = new(Net, EnemyPalette.Rose);
    private static readonly Template Death = DeathEffects.MakeSmall("Torn net", EnemyPalette.Rose);

    /// <summary>Bars the way that it looks.</summary>
    public static readonly Template Template = new("Stinging net", root =>
    {
        var net = EnemyBody.AddTo<Web>(root, Look, radius: 2);
        net.healthMax = 3;
        net.points = 50;
        net.preventSpawnWaveCompletion = false;
        net.canBeBlinkedTo = false;
        net.physicsResponseActive = false;
        net.deathEffectPrefab = Death;
        var cloth = root.Find(EnemyBody.Living)!.Add<BoxCollider>();
        cloth.Size = new Vector3(Radius * 1.7f, Radius * 1.7f, 0.8f);
        var touch = PlayerTouch.AddTo<BoxCollider>(root);
        touch.Size = new Vector3(Radius * 1.7f, Radius * 1.7f, 4);
        touch.Hurts();
    });

    private static Mesh BuildNet()
    {
        var net = new MeshBuilder().Paint(EnemyMeshes.Shining(EnemyPalette.Rose.Lit(1.3f)));
        var corners = new Vector3[Spokes];
        for (int round = 1; round <= Rounds; round++)
        {
            for (int i = 0; i < Spokes; i++)
                corners[i] = Corner(i, round);
            net.Tube(corners, round == Rounds ? 0.22f : 0.12f, 3, isClosed: true);
        }
        for (int i = 0; i < Spokes; i++)
            net.Cylinder(Vector3.Zero, Corner(i, Rounds), 0.14f, 3);
        for (int i = 0; i < Spokes; i++)
            net.Paint(EnemyPalette.Hull).Crystal(Corner(i, Rounds) * 0.96f, Corner(i, Rounds) * 1.12f, 0.7f, 4);
        return net.Build("Stinging net");
    }

    // It sags between its spokes, and no two are alike.
    private static Vector3 Corner(int spoke, int round)
    {
        var (sin, cos) = MathF.SinCos((spoke + 0.14f * MathF.Sin(spoke * 4.1f)) * MathF.Tau / Spokes);
        float away = Radius * round / Rounds * (1 + 0.09f * MathF.Sin(spoke * 7.3f + round));
        return new Vector3(cos * away, sin * away, 0.7f * MathF.Sin(away * 0.2f + spoke));
    }
}

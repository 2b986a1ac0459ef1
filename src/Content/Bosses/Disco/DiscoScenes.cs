using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>The first and the last scene of the dancer. He comes as all stars do: lamps go on, one after the other, before he moves.</summary>
internal static class DiscoScenes
{
    private const float Seconds = 5.4f;
    private const float FirstLamp = 2;
    private const float BetweenLamps = 0.4f;
    private const float LampHeight = 120;
    private const float LampSpread = 70;

    private static readonly Color[] LampColors = [Rose, Azure, Violet];

    public static readonly Template Entrance = new("Disco entrance", static root =>
    {
        Entrances.Build(root, Hull, Seconds, gateScale: 4.8f);
        // Behind him, so that he stays a shadow before the light.
        var stage = new GameObject("Stage", root) { LocalPosition = new(0, 0, -32) };
        var show = new Clip(Seconds + 1);
        for (int i = 0; i < LampColors.Length; i++)
        {
            float on = FirstLamp + i * BetweenLamps;
            var lamp = new GameObject("Lamp", stage);
            var way = new Vector3((i - 1) * LampSpread, LampHeight, i == 1 ? -LampSpread : LampSpread / 2);
            lamp.Add<MeshRenderer>().Show(DiscoRays.Cone(way), DiscoRays.Lamp(LampColors[i]));
            show.Move(Animated.Presence(lamp), time => time >= on)
                .Call(on, () => root.World.Sound.Post("Boss_DJ_Lamp", root));
        }
        stage.Add<Animator>().Base.State("Lamps", show);
    });

    public static readonly Template Death = DeathScenes.Laser("Disco death", Rose, blastRadius: 15);

    /// <summary>All his mirrors fly apart.</summary>
    public static readonly Template LastBlast = new("Disco last blast", static root =>
    {
        EffectLibrary.Explosion(root, Rose, 28);
        EffectLibrary.Shockwave(root, Electric, 130, 1.1f);
        var mirrors = new GameObject("Mirrors", root).Add<ParticleSystem>();
        mirrors.Meshes = [DiscoForms.Mirror];
        mirrors.Material = DiscoSkin.Shards;
        mirrors.Shape = EmissionShape.Shell(9);
        mirrors.Life = new Spread(1.6f, 3);
        mirrors.Speed = new Spread(20, 95);
        mirrors.Size = new Spread(1.4f, 4);
        mirrors.Spin = new Spread(-400, 400);
        mirrors.Drag = 1.1f;
        mirrors.Gravity = new Vector3(0, -14, 0);
        mirrors.SizeOverLife = Curve.Through((0, 1), (0.7f, 0.9f), (1, 0));
        mirrors.Capacity = 160;
        mirrors.Bursts.Add(new ParticleBurst(150, 160));
        root.Add<DespawnAfterDelay>().delay = 3.2f;
    });
}

using Vorax.Content.Arenas;

namespace Vorax.Content.Bosses;

/// <summary>How those above see the maw die, where many play: its mouth bursts, falls open and goes down in the lake.</summary>
internal static class MawDownfall
{
    private const float Length = 6.5f;
    private const float SinksAfter = 1.2f;
    private const float Depth = -115;

    /// <summary>Degrees by which its jaws stand open as its brain dies, and when nothing holds them any more.</summary>
    private const float Gaping = -24;
    private const float Slack = -78;

    private const int Blasts = 9;
    private const float BetweenBlasts = 0.42f;
    private const float BlastRadius = 15;

    private static readonly Material Skin = BossSkin.Make();

    public static readonly Template Template = new("Maw downfall", static root =>
    {
        var mouth = new GameObject("Mouth", root);
        var jaws = AddMouth(mouth);
        var blasts = AddBlasts(mouth);
        var lake = new GameObject("Boil", root) { LocalPosition = new(0, 2, 0), LocalRotation = Maths.LookRotation(Vector3.UnitY) };
        LavaSpray.AddTo(lake, seconds: Length - 1, perSecond: 90, EmissionShape.Cone(16, 105), speed: new(25, 80), size: new(2, 8));
        var height = Animated.Float(0, value => mouth.LocalPosition = new Vector3(0, value, 0));
        var angle = Animated.Float(Gaping, value => jaws.ForEach(jaw => jaw.LocalRotation = Maths.Euler(value, 0, 0)));
        var fall = new Clip(Length)
            .Move(height, Curve.Through((0, 0), (SinksAfter, 0), (Length, Depth)))
            .Move(angle, Curve.Through((0, Gaping), (Length / 2, Slack), (Length, Slack)))
            .Call(0, () => root.World.Sound.Post("Boss_Maw_Final_Death", root));
        for (int i = 0; i < Blasts; i++)
        {
            var blast = blasts[i];
            fall.Call(i * BetweenBlasts, () => blast.SetActive(true));
        }
        root.Add<Animator>().Base.State("Fall", fall.CallAtEnd(() =>
        {
            blasts.ForEach(static blast => blast.SetActive(false));
            SimplePool.Despawn(root);
        }));
    });

    private static List<GameObject> AddMouth(GameObject mouth)
    {
        var jaws = new List<GameObject>();
        var eyes = new List<(GameObject Ball, GameObject Upper, GameObject Lower)>();
        mouth.Add<MeshRenderer>().Show(MawForms.Lip, Skin);
        new GameObject("Throat", mouth).Add<MeshRenderer>().Show(MawForms.Throat, Skin);
        MawTemplates.AddJaws(mouth, jaws, []);
        MawTemplates.AddEyes(mouth, eyes, []);
        // Closed for good.
        eyes.ForEach(static eye => eye.Lower.LocalRotation = Maths.Euler(0, 0, 180));
        return jaws;
    }

    // Here and there along its lip, the last and greatest in its throat.
    private static List<GameObject> AddBlasts(GameObject mouth) =>
        [.. Enumerable.Range(0, Blasts).Select(i =>
        {
            bool isLast = i == Blasts - 1;
            var blast = new GameObject("Blast", mouth) { LocalPosition = isLast ? new(0, 40, 0) : Compass.At(i * 137.5f, 70, 40) };
            EffectLibrary.Explosion(blast, i % 2 == 0 ? MawColors.Flesh : EnemyPalette.Amber, isLast ? BlastRadius * 2.5f : BlastRadius);
            blast.SetActive(false);
            return blast;
        })];
}

/*
 * Pairs a sound with a particle effect for metal, stone and glass. Answers puts such a pair on a
 * solid object, and Effects lists the templates so that they can be pooled. Metal and glass build
 * their particles here through AddSparks, while stone takes its template from StoneImpact.
 */
namespace Vorax.Content.Style;

/// <summary>How surfaces answer a shot: one hears and sees what one has hit. Steel sparks, stone throws dust, glass bursts.</summary>
public static class Impacts
{
    public const string MetalSound = "Environment_Impact_Metal";
    public const string StoneSound = "Environment_Impact_Stone";
    public const string GlassSound = "Environment_Impact_Glass";

    private static readonly Color Pane = Color.Hex("#BFE6FF");

    private static readonly Template Sparks = new("Metal impact", static root =>
    {
        AddSparks(root, PlayerColors.Heat.Lit(4), 14, 24);
        EffectLibrary.Flash(root, PlayerColors.Heat, 1.6f);
        // Outlasts the longest spark, which lives 0.5 seconds; a shorter delay could cut the burst
        // off.
        root.Add<DespawnAfterDelay>().delay = 1;
    });

    private static readonly Template Splinters = new("Glass impact", static root =>
    {
        // Starts from the common sparks, then overrides life, size and stretch: shards are bigger,
        // live up to 1 second and streak less.
        var shards = AddSparks(root, Pane.Lit(1.6f), 18, 13);
        shards.Life = new Spread(0.4f, 1);
        shards.Size = new Spread(0.12f, 0.34f);
        shards.Stretch = 0.015f;
        EffectLibrary.Flash(root, Pane, 1.1f);
        root.Add<DespawnAfterDelay>().delay = 1.2f;
    });

    /// <summary>
    /// Must stay below Sparks and Splinters: static fields are set in the order of the text, and an
    /// effect declared later would still be null here.
    /// </summary>
    public static readonly ImpactMaterialAsset Metal = Of(MetalSound, Sparks);
    public static readonly ImpactMaterialAsset Stone = Of(StoneSound, StoneImpact.Template);
    public static readonly ImpactMaterialAsset Glass = Of(GlassSound, Splinters);

    /// <summary>What a match must have in its pools of them.</summary>
    public static IEnumerable<Template> Effects => [Sparks, StoneImpact.Template, Splinters];

    /// <summary>Lets something solid answer every shot that strikes it.</summary>
    public static void Answers(this GameObject solid, ImpactMaterialAsset material)
    {
        solid.Add<ImpactableSurface>();
        solid.Add<Impactable>().impactMaterial = material;
    }

    private static ImpactMaterialAsset Of(string sound, Template effect) => new() { impactSounds = [sound], impactPrefabs = [effect] };

    /// <summary>
    /// Capacity equals the burst, so all of it fits at once. Speeds spread from a quarter to the
    /// full value: 24 gives 6 to 24.
    /// </summary>
    private static ParticleSystem AddSparks(GameObject root, Color color, int count, float speed)
    {
        var sparks = new GameObject("Sparks", root).Add<ParticleSystem>();
        sparks.Look = ParticleLook.Spark;
        sparks.Capacity = count;
        sparks.Bursts.Add(new ParticleBurst(count));
        sparks.Shape = EmissionShape.Cone(60);
        sparks.Life = new Spread(0.15f, 0.5f);
        sparks.Speed = new Spread(speed / 4, speed);
        sparks.Size = new Spread(0.08f, 0.2f);
        sparks.Stretch = 0.05f;
        // Within the longest life of 0.5 seconds this pulls a spark down by 20 × 0.5² / 2 = 2.5
        // metres.
        sparks.Gravity = new Vector3(0, -20, 0);
        sparks.Color = color;
        return sparks;
    }
}

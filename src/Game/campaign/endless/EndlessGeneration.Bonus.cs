/*
 * Builds the waves that stand between fights or close a group of them. DrawWeapons and
 * ChooseBonusStyles run once per level and settle which weapons and styles it can offer; the waves
 * are drawn from these two lists afterwards. A style is drawn by weight first, then BuildBonusWave
 * fills a fresh wave for it from the blocks or from the layout's authored waves. The draws share
 * one generator with the rest of the level, so moving or dropping one changes what a seed builds.
 */
using static Vorax.Campaign.EndlessLevelData;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Campaign;

// Waves between the fights: weapons, shards, health, prey.
internal sealed partial class EndlessGeneration
{
    private const float WeaponWaveDuration = 5;
    private const float TracerWaveDuration = 6;
    private const float ChanceOfFurtherWeapon = 0.2f;
    private const int ShardsInSmallSphere = 12;
    private const float SmallSphere = 18;
    private const int ShardsInLargeSphere = 90;
    private const float LargeSphere = 100;
    private const float HealthCircle = 25;

    /// <summary>
    /// The level's own choice of weapons, each with a weight that stays the same for all its weapon
    /// waves.
    /// </summary>
    private readonly List<(WeaponTypeDefinition Weapon, float Weight)> weapons = [];
    private List<BonusWaveWeight> bonusStyles = [];

    private void DrawWeapons()
    {
        int known = blocks.weaponTypeDefinitions.Count;
        // The upper end of Range is excluded, hence the 1 added to the maximum. With limits 1 and
        // 3 and two known weapons, a drawn 3 is cut to 2. The number is drawn even where no weapon
        // is known.
        int count = Math.Min(known, chance.Range(blocks.minWeaponTypes, blocks.maxWeaponTypes + 1));
        if (count == 0)
            return;
        // The indexes differ from each other, so no weapon is listed twice. Get draws from the
        // world's generator too, which makes its draws part of the seed's sequence.
        foreach (int index in RandomNumbers.Get(count, 0, known))
            weapons.Add((blocks.weaponTypeDefinitions[index], chance.Value));
    }

    /// <summary>
    /// Keeps the styles that have something to spawn. The weapons and the layout must be settled
    /// before this runs. The last arm serves GoldenTracer.
    /// </summary>
    private void ChooseBonusStyles() => bonusStyles = blocks.bonusWaveWeights.FindAll(bonus => bonus.bonusWaveStyle switch
    {
        BonusWaveStyles.Weapon => weapons.Count > 0,
        BonusWaveStyles.Shard => blocks.shardPrefab is not null,
        BonusWaveStyles.HealthShard => blocks.healthShardPrefab is not null,
        BonusWaveStyles.Tracer => layout.tracerSpawnWaves.Count > 0,
        _ => layout.goldenTracerSpawnWaves.Count > 0,
    });

    private SpawnWaveData BuildBonusWave(bool withHealth) => BuildBonusWave(DrawBonusStyle(withHealth));

    /// <summary>Prey that flies by while the next enemies are on their way.</summary>
    private SpawnWaveData BuildTracerWaveBetween()
    {
        // The result is dropped on purpose: the draw moves the generator on, and without it all
        // later draws of the same seed would come out differently.
        DrawBonusStyle(withHealth: true);
        // Without tracer waves in the layout this wave stays empty and just takes its time.
        var wave = BuildBonusWave(BonusWaveStyles.Tracer);
        // Style and duration replace those taken over from the authored wave, so the next fight
        // comes after six seconds whether or not the prey is gone.
        wave.waveStyle = WaveStyle.Timed;
        wave.waveDuration = TracerWaveDuration;
        return wave;
    }

    private BonusWaveStyles DrawBonusStyle(bool withHealth)
    {
        // Without health shards the other weights share the whole range, so each of them becomes
        // likelier.
        var offered = withHealth ? bonusStyles : bonusStyles.FindAll(static bonus => bonus.bonusWaveStyle != BonusWaveStyles.HealthShard);
        int drawn = Draw(offered, static bonus => bonus.weight);
        // Nothing on offer falls back to Weapon, even where the level has no weapons; the wave
        // then spawns nothing.
        return drawn < 0 ? BonusWaveStyles.Weapon : offered[drawn].bonusWaveStyle;
    }

    private SpawnWaveData BuildBonusWave(BonusWaveStyles style)
    {
        var wave = new SpawnWaveData { delayBeforeWave = 1 };
        switch (style)
        {
            case BonusWaveStyles.Weapon:
                wave.waveDuration = WeaponWaveDuration;
                AddWeapons(wave.spawnDefinitions);
                break;
            case BonusWaveStyles.Shard:
                wave.waveStyle = WaveStyle.WaitUntilAllClear;
                AddShards(wave.spawnDefinitions);
                break;
            case BonusWaveStyles.HealthShard:
                wave.spawnDefinitions.Add(DrawHealthShards());
                break;
            case BonusWaveStyles.Tracer:
                TakeOneOf(layout.tracerSpawnWaves, wave);
                break;
            case BonusWaveStyles.GoldenTracer:
                TakeOneOf(layout.goldenTracerSpawnWaves, wave);
                break;
        }
        return wave;
    }

    private void AddWeapons(List<SpawnDefinition> spawns)
    {
        int count = blocks.minWeaponCountPerBonusWave;
        for (int i = blocks.minWeaponCountPerBonusWave; i <= blocks.maxWeaponCountPerBonusWave; i++)
        {
            if (chance.Value < ChanceOfFurtherWeapon)
                count++;
        }
        // Drawn weapons stay in the list, so one wave can hold the same weapon several times.
        for (int i = 0; i < count; i++)
        {
            int drawn = Draw(weapons, static weapon => weapon.Weight);
            if (drawn >= 0)
                spawns.Add(weapons[drawn].Weapon.weaponSpawnDefinition);
        }
    }

    private void AddShards(List<SpawnDefinition> spawns)
    {
        // At a chance of 0.5, a value of 0.7 gives one sphere of 90 shards around the center, and
        // 0.3 gives several small ones at random positions. With 3 to 7 spheres of 12 that makes
        // 36 to 84 shards.
        if (chance.Value >= blocks.multiShardSphereChance)
        {
            spawns.Add(Sphere(ShardsInLargeSphere, Position.Center, LargeSphere, delay: 0));
            return;
        }
        int count = chance.Range(blocks.minShardSpheres, blocks.maxShardSpheres + 1);
        for (int i = 0; i < count; i++)
            spawns.Add(Sphere(ShardsInSmallSphere, Position.Random, SmallSphere, delay: 1));
    }

    private SpawnDefinition Sphere(int count, Position position, float scale, float delay) => new()
    {
        entityPrefab = blocks.shardPrefab,
        spawnCountOverride = count,
        position = position,
        formation = Formation.Sphere,
        formationScale = scale,
        delayBeforeEntity = delay,
    };

    /// <summary>
    /// Both limits can be drawn: 3 and 5 give three, four or five shards, set on a circle that is
    /// turned by 90 degrees about the X axis.
    /// </summary>
    private SpawnDefinition DrawHealthShards() => new()
    {
        entityPrefab = blocks.healthShardPrefab,
        spawnCountOverride = chance.Range(blocks.minHealthShards, blocks.maxHealthShards + 1),
        position = Position.Center,
        formation = Formation.Circle,
        formationScale = HealthCircle,
        formationRotation = new Vector3(90, 0, 0),
    };

    /// <summary>
    /// Takes style, duration and spawns of one authored wave, each being equally likely. The delay
    /// set by BuildBonusWave stays, and the authored wave's own list is not changed. An empty list
    /// leaves the wave as it is and draws nothing.
    /// </summary>
    private void TakeOneOf(List<SpawnWaveData> authored, SpawnWaveData wave)
    {
        if (authored.Count == 0)
            return;
        var chosen = authored[chance.Range(0, authored.Count)];
        wave.waveStyle = chosen.waveStyle;
        wave.waveDuration = chosen.waveDuration;
        wave.spawnDefinitions.AddRange(chosen.spawnDefinitions);
    }
}

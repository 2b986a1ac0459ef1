/*
 * Turns the blocks of an endless level into a playable list of waves, with all chance taken from
 * the world's generator. Build chooses place and layout, then draws archetypes and weapons,
 * filters the bonus styles, and lastly adds the waves; each step reads what earlier ones left in
 * the fields. AddWaves lays out groups of rising difficulty, and each group mixes combat waves,
 * bought from a budget, with bonus waves. Fields fill up during Build, so an instance serves for
 * one level only.
 */
using static Vorax.Campaign.EndlessLevelData;
using static Vorax.Entities.PlayerEntity;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Campaign;

/// <summary>Builds one endless level. Every draw counts, also one whose result is not used: seeds rest on their order.</summary>
internal sealed partial class EndlessGeneration(EndlessLevelData blocks)
{
    /// <summary>
    /// Difficulty counts from 0, so ten levels end at 9.
    /// </summary>
    private const int TopDifficulty = maxDifficultyLevel - 1;

    private readonly Rng chance = World.Current.Random;
    /// <summary>
    /// Build hands this very list to the level before it is filled; waves added later show up
    /// there.
    /// </summary>
    private readonly List<SpawnWaveData> waves = [];
    private Dictionary<PlayerEntityType, List<EndlessSpawnDefinition>> spawnsByType = [];
    private EndlessLevelLayout layout = null!;

    public LevelData Build(LevelData.LevelEnvironments? environment)
    {
        var level = new LevelData
        {
            levelName = "Endless_Level",
            levelDisplayName = "Endless",
            spawnWaves = waves,
            trackPlayerScore = true,
            gameMode = GameManager.GameMode.Endless,
        };
        if (blocks.levelDefinitions.Count == 0)
            throw new InvalidOperationException("At least 1 Level Definition is required to generate an endless level");
        var candidates = environment is { } wanted
            ? blocks.levelDefinitions.FindAll(definition => definition.levelEnvironment == wanted)
            : blocks.levelDefinitions;
        // A place that this version does not have must not end in no level at all.
        if (candidates.Count == 0)
            candidates = blocks.levelDefinitions;
        // Chance is asked even where a wanted environment leaves a single candidate.
        var place = candidates[chance.Range(0, candidates.Count)];
        level.levelEnvironment = place.levelEnvironment;
        level.music = place.levelMusic;
        if (place.levelLayouts.Count == 0)
            throw new InvalidOperationException("At least 1 Level Layout per Level Definition is required to generate an endless level");
        layout = place.levelLayouts[chance.Range(0, place.levelLayouts.Count)];
        level.arenaPrefab = layout.gridArena;

        // Groups go by the effective kind, so an override counts before the template's own. Within
        // a kind the order of the blocks is kept, and Draw depends on it: reordering definitions
        // changes what a seed builds.
        spawnsByType = blocks.spawnDefinitions.GroupBy(static spawn => spawn.entityType).ToDictionary(static kind => kind.Key, static kind => kind.ToList());
        var archetypes = DrawArchetypes();
        DrawWeapons();
        // Needs the layout and the drawn weapons, and must come before the first bonus wave is
        // built.
        ChooseBonusStyles();
        AddWaves(archetypes);
        return level;
    }

    private List<OrderedDictionary<PlayerEntityType, float>> DrawArchetypes()
    {
        int count = chance.Range(blocks.minArchtypeCount, blocks.maxArchtypeCount + 1);
        var archetypes = new List<OrderedDictionary<PlayerEntityType, float>>();
        for (int i = 0; i < count; i++)
            archetypes.Add(DrawArchetype());
        return archetypes;
    }

    private OrderedDictionary<PlayerEntityType, float> DrawArchetype()
    {
        var archetype = new OrderedDictionary<PlayerEntityType, float>();
        // A fresh copy for each archetype: kinds are removed as they are drawn, which keeps them
        // different within one archetype but lets another have them again.
        var candidates = blocks.entityTypeDefinitions.ToList();
        int count = chance.Range(blocks.minEntityTypesPerArchtype, blocks.maxEntityTypesPerArchtype + 1);
        for (int i = 0; i < count; i++)
        {
            int drawn = Draw(candidates, static candidate => candidate.Value.weight);
            // The candidates have run out, so the archetype gets fewer kinds than the count drawn.
            if (drawn < 0)
                continue;
            var (type, definition) = candidates[drawn];
            archetype[type] = DrawShare(definition);
            candidates.RemoveAt(drawn);
        }
        // An archetype with an attacking kind is finished. Otherwise one is drawn, all being
        // equally likely whatever their weights, and added if the blocks define it.
        if (archetype.Keys.Any(attackEntityTypes.Contains))
            return archetype;
        var attacker = attackEntityTypes[chance.Range(0, attackEntityTypes.Count)];
        if (blocks.entityTypeDefinitions.TryGetValue(attacker, out var known))
            archetype[attacker] = DrawShare(known);
        return archetype;
    }

    /// <summary>
    /// The share scales the weight of each spawn of its kind: a spawn weight of 0.5 at a share of
    /// 0.4 enters the draw with 0.2.
    /// </summary>
    private float DrawShare(EntityTypeDefinition definition) => chance.Range(definition.minArchtypeWeight, definition.maxArchtypeWeight);

    private void AddWaves(List<OrderedDictionary<PlayerEntityType, float>> archetypes)
    {
        // At least one combat wave per archetype, so each of them appears in every group.
        int count = Math.Max(blocks.minSpawnWavesPerDifficultyProgression, archetypes.Count);
        // With 4 additional loops there are 14 groups: the first ten run through difficulty 0 to
        // 9, the other four stay at 9.
        int groups = maxDifficultyLevel + blocks.additionalFinalDifficultyLoops;
        for (int group = 0; group < groups; group++)
            AddGroup(archetypes, Math.Min(group, TopDifficulty), count);
        var last = waves[^1];
        last.goToWaveOnWaveCleared = waves.Count - 1 - count * (blocks.additionalFinalDifficultyLoops + 1);
        last.disableHealthDrops = true;
    }

    // Waves that get harder, sometimes with something else between them, and a reward.
    private void AddGroup(List<OrderedDictionary<PlayerEntityType, float>> archetypes, int difficulty, int count)
    {
        bool isTop = difficulty == TopDifficulty;
        // Counting the bonus as taken from the start leaves a top group with its combat waves and
        // the closing reward alone, since tracer waves are ruled out there as well. Three combat
        // waves thus always make a top group of four.
        bool isBonusTaken = isTop;
        for (int i = 0; i < count; i++)
        {
            // Timed waves can overlap with the next one; the last of a group has to be cleared
            // before the reward comes.
            var style = i == count - 1 ? WaveStyle.WaitUntilEntitiesClear : WaveStyle.Timed;
            // Difficulty also climbs within a group, up to the top: with three waves, group 4 uses
            // 4, 5, 6 and group 8 uses 8, 9, 9. Archetypes take turns, so two of them over three
            // waves come as first, second, first.
            waves.Add(BuildCombatWave(Math.Min(TopDifficulty, difficulty + i), archetypes[i % archetypes.Count], style));
            // At most one such bonus per group. Once it is taken, this draw is skipped; where it
            // fails, a second draw decides on a tracer wave, which may come more than once.
            if (!isBonusTaken && chance.Value < blocks.midCombatBonusWaveChance)
            {
                waves.Add(BuildBonusWave(withHealth: !isTop));
                isBonusTaken = true;
            }
            else if (!isTop && chance.Value < blocks.midCombatTracerWaveChance)
            {
                waves.Add(BuildTracerWaveBetween());
            }
        }
        waves.Add(BuildBonusWave(withHealth: !isTop));
    }

    private SpawnWaveData BuildCombatWave(int difficulty, OrderedDictionary<PlayerEntityType, float> archetype, WaveStyle style)
    {
        // With a start of 10 and a rise of 10, difficulty 4 has 50 to spend.
        int budget = blocks.startingBudget + difficulty * blocks.budgetIncreasePerDifficultyLevel;
        var entries = new List<SpawnDefintionEntry>();
        foreach (var (type, share) in archetype)
        {
            // A kind without any spawn definitions adds nothing.
            foreach (var spawn in spawnsByType.GetValueOrDefault(type, []))
            {
                if (spawn.difficultyCost <= budget && spawn.Fits(difficulty))
                    entries.Add(new SpawnDefintionEntry(spawn, spawn.weight * share));
            }
        }
        var wave = new SpawnWaveData { delayBeforeWave = 1, waveStyle = style };
        if (style == WaveStyle.Timed)
            wave.waveDuration = chance.Range(blocks.minTimedWaveDuration, blocks.maxTimedWaveDuration);
        while (budget > 0)
        {
            // The budget only shrinks, so an entry that is too dear now can go for good. From 10,
            // two groups at cost 4 leave 2, and the third is no longer on offer.
            entries.RemoveAll(entry => entry.esd.difficultyCost > budget);
            if (entries.Count == 0)
                break;
            // The list is not empty here, so Draw finds an index. Entries stay in the list and can
            // be bought again.
            var chosen = entries[Draw(entries, static entry => entry.totalWeight)].esd;
            wave.spawnDefinitions.Add(chosen.spawnDefinition);
            // A cost below 1 counts as 1; otherwise the budget might never run out and the loop
            // would not end.
            budget -= Math.Max(1, chosen.difficultyCost);
        }
        return wave;
    }

    /// <summary>The first whose weight, added to those before it, reaches the number drawn; -1 where there is nothing.</summary>
    private int Draw<T>(IReadOnlyList<T> candidates, Func<T, float> weigh)
    {
        float total = 0;
        foreach (var candidate in candidates)
            total += weigh(candidate);
        // Weights 0.5 and 0.25 give a total of 0.75; a drawn 0.6 passes the first sum of 0.5 and
        // stops at the second. Chance is asked for an empty list, too. Summing again in the same
        // order lets the last sum match the total.
        float drawn = chance.Range(0f, total);
        float sum = 0;
        for (int i = 0; i < candidates.Count; i++)
        {
            sum += weigh(candidates[i]);
            if (drawn <= sum)
                return i;
        }
        return -1;
    }

    private readonly record struct SpawnDefintionEntry(EndlessSpawnDefinition esd, float totalWeight);
}

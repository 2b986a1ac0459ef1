using System.Globalization;
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Weapons;
using static Vorax.Entities.PlayerEntity;

namespace Vorax.Content.Sandbox;

/// <summary>
/// Two walls of tokens beside the way from the start: one for each enemy that the player has met, one that sends them away and
/// one that keeps them coming. Known weapons hang on lanterns about the middle and come back when they are taken.
/// </summary>
internal static class SandboxBoards
{
    private const int Rows = 2;
    private const float Away = 66;
    private const float LowestRow = 6;
    private const float RowHeight = 12;

    /// <summary>The way straight ahead stays free for the first hook.</summary>
    private const float NearestAngle = 24;
    private const float AngleBetween = 9.5f;

    /// <summary>Above the tokens on the left.</summary>
    private static readonly Vector3 Gong = new(0, 38, Away);

    private const float WeaponRing = 90;
    private const float Pause = 0.4f;

    /// <summary>Of the budget of 30.</summary>
    private const int CostOfStream = 5;
    private const int CostOfOne = 1;

    /// <summary>What has no name of its own in the codex opens with a kind that it is like.</summary>
    private static readonly (PlayerEntityType Like, Template Form)[] Others =
    [
        (PlayerEntityType.Scorcher, SharpshooterTemplate.Template), (PlayerEntityType.Warhead, BombardierTemplate.Template),
        (PlayerEntityType.Mine, ClusterBombTemplate.Template),
        (PlayerEntityType.Mine, FlyingMines.Drifting), (PlayerEntityType.Mine, FlyingMines.Greedy),
        (PlayerEntityType.Mine, FlyingMines.Hunting), (PlayerEntityType.Mine, FlyingMines.Pack),
        // Something to defend: grunts go for it.
        (PlayerEntityType.Elite, PowerCoreTemplate.Template),
    ];

    /// <summary>What is called for a kind: those that fly in streams come in one.</summary>
    private static readonly Dictionary<PlayerEntityType, Template> Streams = new()
    {
        [PlayerEntityType.Tracer] = StreamTemplates.Round,
        [PlayerEntityType.GoldenTracer] = StreamTemplates.Golden,
    };

    public static Template In(Arena arena) => new("Sandbox boards", root =>
    {
        var board = new GameObject("Boards", root) { LocalPosition = arena.Start };
        int count = 0;
        foreach (var kind in Enum.GetValues<PlayerEntityType>())
        {
            if (FormOf(kind) is { } form)
                AddEnemy(AddToken(board, count++), kind, form);
        }
        foreach (var (like, form) in Others)
            AddEnemy(AddToken(board, count++), like, form);
        AddClearing(AddToken<ClearSpawnsOnHit>(board, count++));
        AddEndless(AddToken(board, count++));
        AddHealing(AddToken(board, count));
        AddGong(board);
        AddWeapons(root, arena);
#if DEBUG
        HiddenPanel.AddTo(board);
#endif
    });

    // From the way outwards, left and right in turns.
    private static SpawnTargetIcon AddToken(GameObject board, int index) => AddToken<HitTarget>(board, index);

    private static SpawnTargetIcon AddToken<T>(GameObject board, int index) where T : HitTarget, new()
    {
        int side = index % 2 == 0 ? -1 : 1;
        int row = index / 2 % Rows;
        float angle = side * (NearestAngle + index / 2 / Rows * AngleBetween);
        var place = Vector3.Transform(new Vector3(0, 0, Away), Maths.Euler(0, angle, 0)) + new Vector3(0, LowestRow + row * RowHeight, 0);
        return SandboxToken.Add<T>(board, place);
    }

    /// <summary>The first that can be sent of a kind.</summary>
    private static Template? FormOf(PlayerEntityType kind) => kind == PlayerEntityType.Unknown ? null
        : EnemyCatalogue.All.SelectMany(static all => all.Forms).FirstOrDefault(form => form.Specimen.Get<GrappleEnemy>()?.type == kind);

    private static void AddEnemy(SpawnTargetIcon icon, PlayerEntityType kind, Template form)
    {
        bool isStream = Streams.TryGetValue(kind, out var stream);
        SandboxToken.Show(icon, form);
        var station = AddStation(icon);
        station.performanceCost = isStream ? CostOfStream : CostOfOne;
        station.allowEndlessMode = true;
        station.spawnDefinition = new SpawnWaveData.SpawnDefinition
        {
            entityPrefab = stream ?? form,
            position = isStream ? SpawnWaveData.Position.Center : SpawnWaveData.Position.RandomReduced,
            lookAtPlayer = !isStream,
        };
        var out1 = SandboxToken.AddCount(icon);
        station.onSpawnedEntitiesChanged.Add(number => out1.Text = number > 0 ? number.ToString(CultureInfo.InvariantCulture) : "");
        var target = icon.Object.Add<SpawnTargetEnemy>();
        target.enemyId = kind;
        target.onClick.Add(station.Spawn);
        OnShot(icon, target.Click);
    }

    private static void AddClearing(SpawnTargetIcon icon)
    {
        SandboxToken.AddTitle(icon, "sandbox_clear");
        SandboxToken.Show(icon, Icons.Close);
        OnShot(icon, () =>
        {
            foreach (var core in EntityManager.Instance!.objectives.ToArray())
                SimplePool.Despawn(core.Object);
            icon.Click();
        });
    }

    private static void AddGong(GameObject board)
    {
        var gong = GongTemplate.Golden.Build();
        gong.SetParent(board);
        gong.LocalRotation = Maths.Euler(0, -NearestAngle, 0);
        gong.LocalPosition = Vector3.Transform(Gong, gong.LocalRotation);
    }

    /// <summary>For who has called too many.</summary>
    private static void AddHealing(SpawnTargetIcon icon)
    {
        SandboxToken.Show(icon, Icons.Heart);
        var boost = icon.Object.Add<HealthBoost>();
        OnShot(icon, () =>
        {
            boost.HealPlayer();
            icon.Click();
        });
    }

    private static void AddEndless(SpawnTargetIcon icon)
    {
        var station = AddStation(icon);
        station.performanceCost = 0;
        SandboxToken.AddTitle(icon, "sandbox_endless");
        var sign = SandboxToken.Show(icon, Icons.Again);
        Light();
        OnShot(icon, () =>
        {
            station.ToggleEndlessMode();
            Light();
            icon.Click();
        });

        // The mode outlasts a visit.
        void Light() => sign.Color = SpawnController.endlessMode ? MenuColors.Gold.Lit(2) : MenuColors.Ink;
    }

    private static SpawnController AddStation(SpawnTargetIcon icon)
    {
        var station = icon.Object.Add<SpawnController>();
        station.spawnTargetIcon = icon;
        station.cooldown = Pause;
        return station;
    }

    private static void OnShot(SpawnTargetIcon icon, Action act) => icon.Get<HitTarget>()!.onDamaged.Add(_ => act());

    private static void AddWeapons(GameObject root, Arena arena)
    {
        var rack = new GameObject("Weapons", root);
        var weapons = WeaponCatalogue.All.Where(static weapon => weapon.Place is not (PlayerHand.HandObjects.Pistol or PlayerHand.HandObjects.Railgun)).ToArray();
        rack.Add<SpawnSandboxWeaponsController>().definitions = [.. weapons.Select((weapon, i) =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / weapons.Length);
            var place = new GameObject(weapon.Place.ToString(), rack);
            var station = place.Add<SpawnController>();
            station.performanceCost = 0;
            station.respawnOnDeath = true;
            station.spawnDefinition = new SpawnWaveData.SpawnDefinition
            {
                entityPrefab = WeaponPickup.Of(weapon, $"Sandbox {weapon.Place}", waits: 0),
                position = SpawnWaveData.Position.Center,
                positionOffset = new Vector3(sin, 0, cos) * WeaponRing,
            };
            var locked = SandboxToken.AddLock(place, arena.SpawnBounds.Center + new Vector3(sin, 0, cos) * WeaponRing);
            return new SpawnSandboxWeaponsController.Definition { weaponId = weapon.Place, spawnController = station, gameObjectLocked = locked };
        })];
    }
}

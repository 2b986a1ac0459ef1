using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Match;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Weapons;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Bosses;

/// <summary>The maw of the volcano. It stands at the middle of the world.</summary>
internal static class MawTemplates
{
    private const int EyeCount = 12;
    private const float TentacleAway = 122;
    private const float TentacleDepth = -12;

    /// <summary>Degrees about the mouth, from ahead of the player. The first two burn high, the next two lower.</summary>
    private static readonly float[] TentaclePlaces = [30, 210, 150, 330, 90, 270];

    private static readonly Material Skin = BossSkin.Make();
    private static readonly RendererColorData Colors = EnemyColors.Of(MawColors.Flesh);
    public static readonly Template Tentacle = TentacleTemplate.Make(Skin, Colors);

    public static readonly Template Boss = new("Maw boss", static root =>
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        var mouth = new GameObject("Mouth", root);
        var boss = root.Add<MawBoss>();
        var life = root.Add<MawLife>();
        life.Mouth = mouth;
        var painted = new List<MeshRenderer>
        {
            mouth.Add<MeshRenderer>().Show(MawForms.Lip, Skin),
            new GameObject("Throat", mouth).Add<MeshRenderer>().Show(MawForms.Throat, Skin),
        };
        life.Shore = LavaShore.AddTo(root, radius: 88, width: 30);
        AddEmbers(mouth);
        AddJaws(mouth, life.Jaws, painted);
        AddEyes(mouth, life.Eyes, painted);
        SnakeParts.AddColors(root, Colors, [.. painted]);
        AddFlesh(root);
        life.Lid = AddLid(root);
        AddBreath(root, boss);
        AddTentacles(root, boss);
        AddHollow(root, boss);
        SetTraits(boss);
        root.Add<MawHollow>();
        MawInvitation.AddTo(boss);
    });

    private static void SetTraits(MawBoss boss)
    {
        // Its health is its brain's.
        boss.invulnerable = true;
        boss.healthMax = 50;
        boss.attackDelay = 4;
        boss.points = 10_000;
        boss.shardDropCount = 0;
        boss.noSpawnScaling = true;
        boss.isAffectedByBomb = false;
        boss.canBeBlinkedTo = false;
        boss.immuneToKillSpheres = true;
        boss.physicsResponseActive = false;
        boss.canTargetObjectives = false;
        boss.meleeBehaviour = MeleeBehaviour.DamageOnly;
        boss.spawnEffectPrefab = MawEntrance.Template;
        boss.weaponDropPrefab = MissileLauncherTemplate.Pickup;
        boss.audioDataEnterThePortal = VoiceLines.EnterThePortal;
        boss.audioDataEnterThePortal2 = VoiceLines.EnterThePortalAgain;
        // Whoever is not shot down stays, and several waves may meet. On Hard each of them takes longer, so there are fewer.
        boss.dependentPrefabsToPreload.AddRange(
        [
            .. Enumerable.Repeat(GruntTemplates.Grunt, 35), .. Enumerable.Repeat(GruntTemplates.GuardedGrunt, 6), .. Enumerable.Repeat(Shields.Bubble, 8),
            .. Enumerable.Repeat(WarheadMissile.Template, 10), MawGates.Arrival, MawGates.Arrival,
        ]);
        boss.minionSpawnWaves =
        [
            Timed(
                0, 20, Group(GruntTemplates.Grunt, 5, Position.Top), Bait(),
                OnNormal(Group(GruntTemplates.Grunt, 8, Position.Back)), OnHard(Group(GruntTemplates.Grunt, 7, Position.Back)), OnHard(Health())),
            Timed(
                0, 20, Group(GruntTemplates.GuardedGrunt, 2, Position.Left), Group(GruntTemplates.Grunt, 2, Position.Right),
                OnNormal(Group(GruntTemplates.Grunt, 8, Position.Front)), OnHard(Group(GruntTemplates.Grunt, 7, Position.Front)), OnHard(Health())),
            // One alone raises the missiles: two would raise each other, and nobody would come to shoot at the maw.
            Timed(
                0, 20, Group(ZombieMissileTemplate.Template, 2, Position.RandomReducedFarFromPlayer), Group(ZombieGruntTemplate.Template, 1, Position.Back),
                Group(GruntTemplates.Grunt, 2, Position.Back),
                OnNormal(Group(GruntTemplates.Grunt, 8, Position.Top)), OnHard(Group(GruntTemplates.Grunt, 7, Position.Top)), OnHard(Health())),
        ];
    }

    /// <summary>Health for whoever dares to fetch it from between its teeth.</summary>
    private static SpawnDefinition Bait() => new() { entityPrefab = Pickups.Health, position = Position.Center, positionOffset = new Vector3(0, -56, 0) };

    // Seen between the jaws: whatever it swallowed still glows.
    private static void AddEmbers(GameObject mouth)
    {
        var embers = new GameObject("Embers", mouth) { LocalPosition = new(0, 44, 0) };
        Halo.AddTo(embers, Halo.Of(MawColors.Flesh.Lit(1.3f), 60, 0, isBehind: true));
        var light = embers.Add<Light>();
        light.Kind = LightKind.Glow;
        light.Color = MawColors.Flesh.Lit(3);
        light.Range = 95;
    }

    internal static void AddJaws(GameObject mouth, List<GameObject> jaws, List<MeshRenderer> painted)
    {
        for (int i = 0; i < MawForms.Jaws; i++)
        {
            var hinge = new GameObject("Hinge", mouth);
            float degrees = (i + 0.5f) * 360f / MawForms.Jaws;
            hinge.SetLocalPose(Compass.At(degrees, MawForms.HingeAway, MawForms.HingeHeight), Maths.Euler(0, degrees + 180, 0));
            jaws.Add(new GameObject("Jaw", hinge));
            painted.Add(jaws[i].Add<MeshRenderer>().Show(MawForms.Jaw, Skin));
        }
    }

    // Those towards the player stay open to the last.
    internal static void AddEyes(GameObject mouth, List<(GameObject Ball, GameObject Upper, GameObject Lower)> eyes, List<MeshRenderer> painted)
    {
        for (int i = 0; i < EyeCount; i++)
        {
            float degrees = 180 + (i % 2 == 0 ? 1 : -1) * (i / 2 + 0.5f) * 360f / EyeCount;
            var socket = new GameObject("Eye", mouth);
            socket.SetLocalPose(Compass.At(degrees, MawForms.EyeAway, MawForms.EyeHeight), Maths.Euler(-32, degrees, 0));
            var ball = new GameObject("Ball", socket);
            var upper = new GameObject("Lid", socket);
            var lower = new GameObject("Lid", socket);
            ball.Add<MeshRenderer>().Show(MawForms.Eye, Skin);
            painted.Add(upper.Add<MeshRenderer>().Show(MawForms.Lid, Skin));
            painted.Add(lower.Add<MeshRenderer>().Show(MawForms.Lid, Skin));
            eyes.Add((ball, upper, lower));
        }
    }

    // Hooks hold on its lip.
    private static void AddFlesh(GameObject root)
    {
        const int Parts = 14;
        for (int i = 0; i < Parts; i++)
        {
            var part = new GameObject("Flesh", root) { LocalPosition = Compass.At(i * 360f / Parts, 76, 14), Layer = Layers.Enemy };
            part.Add<SphereCollider>().Radius = 19;
            SnakeParts.AddBumper(part, 19);
        }
    }

    private static GameObject AddLid(GameObject root)
    {
        var lid = new GameObject("Lid", root) { LocalPosition = new(0, -6, 0) };
        SnakeParts.AddBumper(lid, 80).reboundDamage = 1;
        return lid;
    }

    private static void AddBreath(GameObject root, MawBoss boss)
    {
        var breath = new GameObject("Breath", root) { LocalPosition = new(0, 215, 0), LocalRotation = Maths.LookRotation(-Vector3.UnitY) }.Add<ParticleSystem>();
        breath.PlaysWhenEnabled = false;
        breath.Loops = true;
        breath.RatePerSecond = 130;
        breath.Capacity = breath.PreparedRoom = 320;
        breath.Shape = EmissionShape.Cone(0, 170);
        breath.Speed = new Spread(60, 95);
        breath.Life = new Spread(1.6f, 2.3f);
        breath.Size = new Spread(0.4f, 1.1f);
        breath.Stretch = 0.16f;
        breath.Look = ParticleLook.Spark;
        breath.Color = MawColors.Breath.Lit(3.5f);
        breath.OtherColor = MawColors.Flesh.Lit(3);
        breath.ColorOverLife = new ColorGradient((0, Color.Clear), (0.3f, Color.White), (1, Color.White));
        (boss.easyVacuumForce, boss.vacuumForce, boss.hardVacuumForce) = (900, 1700, 2000);
        boss.vacuumParticles = breath;
        boss.vacuumForceField = new GameObject("Draught", root) { LocalPosition = new(0, 30, 0) };
        var pull = boss.vacuumForceField.Add<ParticleForce>();
        (pull.Range, pull.Pull) = (260, 150);
        boss.vacuumForceField.SetActive(false);
        // Who sees the jaws part has a moment to take hold.
        boss.vacuumForceCurve = Curve.Through((0, 0), (0.12f, 0), (0.3f, 1), (0.85f, 1), (1, 0));
    }

    private static void AddTentacles(GameObject root, MawBoss boss)
    {
        boss.prefabTentacle = Tentacle;
        foreach (float degrees in TentaclePlaces)
        {
            var place = new GameObject("Tentacle", root);
            place.SetLocalPose(Compass.At(degrees, TentacleAway, TentacleDepth), Maths.Euler(0, degrees + 180, 0));
            boss.tentacleSpawnPositions.Add(place);
        }
    }

    private static void AddHollow(GameObject root, MawBoss boss)
    {
        boss.brainSpawnPosition = new GameObject("Brain", root) { LocalPosition = Gullet.Middle };
        boss.brainPrefab = BrainTemplate.Template;
        boss.prefabBrainVorax = BrainTemplate.Stream;
        boss.prefabBrainShield = BrainTemplate.Shield;
        boss.hookPointLightningPrefab = BrainTemplate.Lightning;
        boss.mawBossPortalPrefab = MawGates.Mouth;
        boss.mawBossPortalTransform = new GameObject("Way in", root) { LocalPosition = new(0, 30, 0), LocalRotation = Maths.LookRotation(Vector3.UnitY) };
        boss.mawBossPortalSpawnInTransform = new GameObject("Arrival", root) { LocalPosition = Gullet.Arrival + new Vector3(0, 0, 12) };
        boss.mawBossPortalExitPortalTransform = new GameObject("Arrival gate", root) { LocalPosition = Gullet.Arrival };
        boss.returnPortal = MawGates.AddWayBack(root);
        boss.portalBurstParticleSystem = EffectLibrary.Shockwave(boss.brainSpawnPosition, MawColors.Breath, 150, 0.6f);
        boss.portalBurstParticleSystem.PlaysWhenEnabled = false;
    }
}

/*
 * Lists the enemies and weapons of the codex with their texts, voices, filters and portraits. The
 * two lists are filled when the class is first used, each page by a small helper that derives the
 * text ids from one short name. Every page gets two portraits from the same template, an open one
 * and a hidden one for as long as it is locked.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Match;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Weapons;
using static Vorax.Entities.PlayerEntity;

namespace Vorax.Content.Progress;

/// <summary>The pages of the codex, in the order in which a player meets what they tell of.</summary>
internal static class CodexCatalogue
{
    /// <summary>
    /// The order here is that of the pages alone. The voice is found by the kind, so moving a line
    /// does not give an enemy the wrong words.
    /// </summary>
    public static readonly EnemyListData Enemies = new()
    {
        enemyList =
        [
            Enemy(PlayerEntityType.Tracer, "tracer", TracerTemplates.Tracer),
            Enemy(PlayerEntityType.GoldenTracer, "golden_tracer", TracerTemplates.Golden),
            Enemy(PlayerEntityType.Elite, "elite", GruntTemplates.Grunt),
            Enemy(PlayerEntityType.Zombie, "zombie", ZombieGruntTemplate.Template),
            Enemy(PlayerEntityType.Mine, "mine", MineTemplate.Template),
            Enemy(PlayerEntityType.Warhead, "warhead", WarheadTemplate.Template),
            Enemy(PlayerEntityType.Twister, "twister", TwisterTemplates.Twister),
            Enemy(PlayerEntityType.Scorcher, "scorcher", ScorcherTemplate.Template),
            Enemy(PlayerEntityType.Zoid, "zoid", ZoidTemplate.Template),
            Enemy(PlayerEntityType.Guardian, "guardian", GuardianTemplate.Template),
            Enemy(PlayerEntityType.Stinger, "stinger", StingerTemplate.Template),
            Enemy(PlayerEntityType.Inkmaster, "inkmaster", InkmasterTemplate.Template),
        ],
    };

    public static readonly WeaponListData Weapons = new()
    {
        weaponList =
        [
            Weapon(PistolTemplate.Weapon, "pistol"),
            Weapon(ChargeUpGunTemplate.Weapon, "charge_up_gun", VoiceLines.Weapons[0]),
            Weapon(LaserGunTemplate.Weapon, "laser_gun", VoiceLines.Weapons[1]),
            Weapon(GrenadeLauncherTemplate.Weapon, "grenade_launcher", VoiceLines.Weapons[4]),
            Weapon(MissileLauncherTemplate.Weapon, "missile_launcher", VoiceLines.Weapons[3]),
            Weapon(LightningGunTemplate.Weapon, "lightning_gun", VoiceLines.Weapons[2]),
            Weapon(BlackHoleGunTemplate.Weapon, "black_hole_gun", VoiceLines.Weapons[5]),
        ],
    };

    /// <summary>
    /// From "mine" come the ids "codex_mine" and "codex_mine_text"; both must exist among the
    /// texts. A kind without a recording at its number less one would fail while the list is being
    /// built, and with it the whole class.
    /// </summary>
    private static EnemyListData.EnemyInfo Enemy(PlayerEntityType kind, string text, Template template) => new()
    {
        type = kind,
        displayTitleStringId = "codex_" + text,
        descriptionStringId = $"codex_{text}_text",
        colorFilterData = Filters.NewEnemy,
        // Spoken in the order of the kinds, which begin with 1.
        audioData = VoiceLines.NewEnemies[(int)kind - 1],
        modelPrefab = Portrait.Of(template),
        modelPrefabLocked = Portrait.Hidden(template),
    };

    /// <summary>
    /// Without a spoken line the page's audioData stays null.
    /// </summary>
    private static WeaponListData.WeaponInfo Weapon(HandWeapon weapon, string text, AudioData? spoken = null)
    {
        // A model for show, with only body and lights: the template in the player's hand would
        // bring glove, hook and the working gun along. The portraits share this one recipe.
        var look = new Template(weapon.Place.ToString(), gun =>
        {
            gun.Add<MeshRenderer>().Show(weapon.Body, PlayerMaterials.Solid);
            new GameObject("Lights", gun).Add<MeshRenderer>().Show(weapon.Lights, weapon.Shine);
        });
        // The id comes from the weapon's Place, so two weapons with the same Place could not be
        // told apart by it.
        return new WeaponListData.WeaponInfo
        {
            id = weapon.Place.ToString(),
            displayTitleStringId = "codex_" + text,
            descriptionStringId = $"codex_{text}_text",
            colorFilterData = Filters.NewWeapon,
            audioData = spoken,
            modelPrefab = Portrait.Of(look),
            modelPrefabLocked = Portrait.Hidden(look),
        };
    }
}

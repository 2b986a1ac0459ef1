namespace Vorax.Scenarios;

/// <summary>What a sound tells the player, where he has to act upon it.</summary>
internal enum Meaning
{
    /// <summary>He was hurt, or is being hurt.</summary>
    Harm,

    /// <summary>Something comes that he can still escape.</summary>
    Danger,

    /// <summary>He has hit, won or got something.</summary>
    Success,

    /// <summary>What he wants cannot be done now.</summary>
    Refusal,
}

/// <summary>All sounds of a fight that ask for an answer.</summary>
internal static class Meanings
{
    public static readonly Dictionary<string, Meaning> Of = new()
    {
        ["Player_UI_Play_Take_Damage"] = Meaning.Harm,
        ["UI_Player_Hit_Burn"] = Meaning.Harm,
        ["Player_UI_Electro_Shock_Electrocuted"] = Meaning.Harm,
        ["Player_UI_Enemy_Melee_Collide"] = Meaning.Harm,
        ["Player_UI_Ink_Splat"] = Meaning.Harm,
        ["UI_Vital_Signs_Critical"] = Meaning.Harm,
        ["Play_Multiplayer_Death"] = Meaning.Harm,
        ["Player_UI_Play_Water_Fall"] = Meaning.Harm,
        ["Player_UI_Play_Lava_Fall"] = Meaning.Harm,
        ["Player_UI_Electro_Arc_Floor_Fall"] = Meaning.Harm,

        ["UI_Missile_Inbound"] = Meaning.Danger,
        ["Enemy_Eye_Charge_And_Fire"] = Meaning.Danger,
        ["Enemy_Play_Laser_Shot"] = Meaning.Danger,
        ["Enemy_Play_Missile_Launch"] = Meaning.Danger,
        ["Enemy_Play_Missile_Emitter"] = Meaning.Danger,
        ["Enemy_Vorax_Enemy_Charge"] = Meaning.Danger,
        ["Enemy_Ram_Draw"] = Meaning.Danger,
        ["Enemy_Missile_Explosion"] = Meaning.Danger,
        ["Enemy_Laser_Boss_Telegraph_Charge"] = Meaning.Danger,
        ["Enemy_Snake_Boss_Telegraph"] = Meaning.Danger,
        ["Boss_Missile_Telegraph_Hellfire"] = Meaning.Danger,
        ["Boss_Missile_Telegraph_Nuke"] = Meaning.Danger,
        ["Boss_Missile_Telegraph_Star"] = Meaning.Danger,
        ["Environment_Lightning_Strike"] = Meaning.Danger,
        ["Play_Bullet_Near_Miss"] = Meaning.Danger,

        ["Environment_Play_Enemy_Impact"] = Meaning.Success,
        ["Play_Impact_Hit_Other_Player"] = Meaning.Success,
        ["Enemy_Play_Small_Enemy_Destroy"] = Meaning.Success,
        ["Enemy_Shield_Destruction"] = Meaning.Success,
        ["Enemy_Snake_Boss_Break_Node"] = Meaning.Success,
        ["Player_UI_Play_GrenadeLaunch_Explosion"] = Meaning.Success,
        ["Player_UI_Play_Electric_Gun_Damage"] = Meaning.Success,
        ["Player_UI_Dash_Impact"] = Meaning.Success,
        ["Player_UI_Play_Collect"] = Meaning.Success,
        ["Player_UI_Play_Health_Pickup"] = Meaning.Success,
        ["Player_UI_Play_Stunt"] = Meaning.Success,
        ["Player_UI_Play_Charge_Full"] = Meaning.Success,
        ["Boss_Missile_Vulnerable"] = Meaning.Success,

        ["Player_UI_Cant_Grapple_No_Energy"] = Meaning.Refusal,
        ["UI_Ammunition_Depleted"] = Meaning.Refusal,
        ["Player_UI_Play_Dry_Fire"] = Meaning.Refusal,
        ["Player_UI_Play_Grapple_Miss"] = Meaning.Refusal,
        ["Environment_Play_Shield_Impact"] = Meaning.Refusal,
    };
}

namespace Vorax.Campaign;

/// <summary>The page of a weapon, opened by the first that hangs on a hook point.</summary>
public sealed class WeaponCodexUnlock : SightUnlock
{
    private const float Delay = 1;

    private readonly PlayerHand.HandObjects weaponId;

    public WeaponCodexUnlock(Template? prefab, WeaponListData.WeaponInfo weaponInfo) : base(prefab, Delay)
    {
        this.weaponInfo = weaponInfo;
        weaponId = weaponInfo.GetHandObject();
        onPrefabSpawn += shown => shown.Get<CodexUnlockExperience>()?.Fill(weaponInfo, CodexUnlockExperience.CodexType.Weapon);
    }

    public WeaponListData.WeaponInfo weaponInfo { get; }

    public override string unlockName => "Codex Weapon " + weaponInfo.id;

    public override bool isUnlocked
    {
        get => CodexProgressManager.IsWeaponUnlocked(weaponId);
        set => CodexProgressManager.SetWeaponUnlockStatus(weaponId, value);
    }

    public override void BeginScene()
    {
        base.BeginScene();
        if (EntityManager.Instance is { } registry)
            registry.OnPickupRegistered += EntityManager_OnPickupRegistered;
    }

    private void EntityManager_OnPickupRegistered(Pickup pickup)
    {
        if (pickup is GunPickup gun && gun.handObjectToSet == weaponId && IsStillToSee)
            See();
    }
}

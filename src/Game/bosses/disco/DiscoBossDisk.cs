namespace Vorax.Bosses;

/// <summary>One of the two disks of the disco boss: on its body, in the air, or growing back.</summary>
internal sealed class DiscoBossDisk(DiscoBoss boss)
{
    private const float GrowthTime = 1;

    private GameObject? mesh;
    private PlayerEntity? thrown;
    private Routine? regrowth;

    /// <summary>On the body and ready to be thrown.</summary>
    public bool IsAvailable { get; set; }

    /// <param name="shown">The disk as the body wears it.</param>
    public void Wear(GameObject? shown)
    {
        Forget();
        mesh = shown;
        Show(1);
        IsAvailable = true;
    }

    public void Throw(Gun? gun)
    {
        if (!IsAvailable || gun is null)
            return;
        thrown = gun.FireProjectile().Get<DiscoDiskProjectile>();
        if (thrown is not null)
            thrown.OnDespawn += Disk_OnDespawn;
        IsAvailable = false;
        mesh?.SetActive(false);
    }

    /// <summary>Whatever becomes of the disk in the air, this body hears no more of it.</summary>
    public void Forget()
    {
        boss.StopRoutine(regrowth);
        regrowth = null;
        if (thrown is not null)
            thrown.OnDespawn -= Disk_OnDespawn;
        thrown = null;
    }

    private void Disk_OnDespawn(PlayerEntity disk)
    {
        Forget();
        regrowth = boss.StartRoutine(Grow());
    }

    private IEnumerator<Wait> Grow()
    {
        yield return Wait.Seconds(boss.diskRespawnTime);
        for (float time = 0; time < GrowthTime; time += boss.Clock.DeltaTime)
        {
            Show(time / GrowthTime);
            yield return Wait.Frame;
        }
        Show(1);
        IsAvailable = true;
    }

    private void Show(float scale)
    {
        if (mesh is null)
            return;
        mesh.SetActive(true);
        mesh.LocalScale = new Vector3(scale);
    }
}

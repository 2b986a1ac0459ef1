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

    /// <summary>Thrown, and no other has begun to grow.</summary>
    public bool IsAway { get; private set; }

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
        boss.World.Sound.Post("Boss_DJ_Shoot_Disk", boss.Object);
        thrown = gun.FireProjectile().Get<DiscoDiskProjectile>();
        if (thrown is not null)
            thrown.OnDespawn += Disk_OnDespawn;
        IsAvailable = false;
        Lose();
    }

    /// <summary>Where others decide: whether it is away.</summary>
    /// <param name="isNews">False for what was so before it was seen here.</param>
    internal void See(bool isAway, bool isNews)
    {
        if (isAway == IsAway)
            return;
        boss.StopRoutine(regrowth);
        if (isAway)
            Lose();
        else if (isNews)
            regrowth = boss.StartRoutine(Grow(delay: 0));
        else
            Show(1);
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
        regrowth = boss.StartRoutine(Grow(boss.diskRespawnTime));
    }

    private IEnumerator<Wait> Grow(float delay)
    {
        yield return Wait.Seconds(delay);
        for (float time = 0; time < GrowthTime; time += boss.Clock.DeltaTime)
        {
            Show(time / GrowthTime);
            yield return Wait.Frame;
        }
        Show(1);
        IsAvailable = true;
    }

    private void Lose()
    {
        IsAway = true;
        mesh?.SetActive(false);
    }

    private void Show(float scale)
    {
        IsAway = false;
        if (mesh is null)
            return;
        mesh.SetActive(true);
        mesh.LocalScale = new Vector3(scale);
    }
}

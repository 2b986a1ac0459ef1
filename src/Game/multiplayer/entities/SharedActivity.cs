namespace Vorax.Multiplayer;

/// <summary>
/// Shares what else everybody sees of an enemy: how it fell, what is left of its barrier, who enrages it, whom it follows and what it
/// does. It stands before the enemy's state on the object, so that a death is seen before the end that follows from it.
/// </summary>
public sealed class SharedActivity : EntityMirror<GrappleEnemy>
{
    /// <summary>
    /// What is sent only once waits behind whatever got lost before it, and attacks come too soon for that: what it does is told again.
    /// </summary>
    private const int Repeats = 2;

    /// <summary>Seconds between them. What is not late has arrived before, and with all that belongs to it.</summary>
    private const double BetweenRepeats = 0.06;

    private static readonly Call<SharedActivity, Activity> RpcActs =
        new("RpcActs", To.All, static (shared, activity) => shared.Hear(activity)) { IsQuick = true };

    private readonly Synced<Fall> fall;
    private readonly Synced<float> shieldAmount;
    private readonly Synced<NetworkReference> rage;

    /// <summary>The enemy itself when it leads.</summary>
    private readonly Synced<NetworkReference> leader;

    private readonly Synced<Activity> activity;

    private Fall last;
    private PlayerEntity? enraging;
    private int repeated;

    /// <summary>On a client: the newest that it heard by repeats.</summary>
    private Activity heard;

    public SharedActivity()
    {
        fall = Sync<Fall>();
        shieldAmount = Sync<float>();
        rage = Sync<NetworkReference>();
        leader = Sync<NetworkReference>();
        activity = Sync<Activity>();
    }

    /// <summary>By the server's word; a screen may show more than that.</summary>
    public bool hasFallen => fall.Value.With != 0;

    protected override void CopyFrom(GrappleEnemy enemy)
    {
        fall.Set(enemy.killed ? last : default);
        shieldAmount.Set(enemy.shieldAmount);
        rage.Set(NameOf(enemy.enragedBy));
        leader.Set(NameOf(enemy.shownLeader));
        if (activity.Value != enemy.activity)
            repeated = 0;
        activity.Set(enemy.activity);
        Repeat(enemy);
    }

    protected override void CopyTo(GrappleEnemy enemy, bool isNews)
    {
        // It comes with its first activity, or a moment before it. How it falls shows what follows from that; else it has to be in play
        // before it can show anything, and that it is only with all its values.
        var now = heard.Start > activity.Value.Start ? heard : activity.Value;
        if ((isNews || fall.Value.With != 0) && now.Start > 0 && now != enemy.activity)
            enemy.SeeActivity(now, Find(now.Target));
        ShowFall(enemy, isNews);
        if (enemy.shieldAmount != shieldAmount)
            enemy.SeeShieldAmount(shieldAmount, isNews);
        if (enemy.shownLeader != Find(leader))
            enemy.shownLeader = Find(leader) as GrappleEnemy;
        ShowRage(enemy, Find(rage));
    }

    // It has to know before anybody else hears of it: some send the fallen away at once.
    protected override void OnCreate()
    {
        if (Get<GrappleEnemy>() is { } enemy)
            enemy.OnDeath += (by, _, with) => last = new Fall(NameOf(by), (byte)(with + 1));
    }

    protected override void OnStopClient()
    {
        base.OnStopClient();
        if (Get<GrappleEnemy>() is { } enemy)
            ShowRage(enemy, null);
        (last, heard) = (default, default);
    }

    // Its end is shown together with all that belongs to it.
    private void Repeat(GrappleEnemy enemy)
    {
        if (repeated == Repeats || !enemy.isAlive || TimeManager.moment < activity.Value.Start + (repeated + 1) * BetweenRepeats)
            return;
        repeated++;
        RpcActs.Send(this, activity);
    }

    private void Hear(in Activity told)
    {
        if (told.Start > heard.Start)
            heard = told;
    }

    // Only a change counts: a client may have foretold the death.
    private void ShowFall(GrappleEnemy enemy, bool isNews)
    {
        if (last == fall)
            return;
        last = fall;
        if (last.With == 0)
            enemy.TakeBackDeath();
        else
            enemy.SeeDeath(Find(last.By), (DamageTypes)(last.With - 1), isNews);
    }

    private void ShowRage(GrappleEnemy enemy, PlayerEntity? by)
    {
        if (enraging == by)
            return;
        (enraging as Mechanic)?.RemoveBuffedEntity(enemy);
        (by as Mechanic)?.AddBuffedEntity(enemy);
        enraging = by;
    }

    private static NetworkReference NameOf(PlayerEntity? entity) => entity.OrNone()?.identity;

    /// <summary>One's own body stands for one's rig.</summary>
    internal static PlayerEntity? Find(NetworkReference name) =>
        name.Target is { IsOwned: true } ? EntityManager.Instance?.player : name.Target?.Get<PlayerEntity>();

    /// <param name="By">Who gets the credit.</param>
    /// <param name="With">The kind of damage, counted from 1; 0: it has not fallen.</param>
    private readonly record struct Fall(NetworkReference By, byte With) : IWireValue<Fall>
    {
        public void Write(NetworkWriter writer)
        {
            writer.Write(By);
            writer.Write(With);
        }

        public static Fall Read(NetworkReader reader) => new(NetworkReference.Read(reader), reader.ReadByte());
    }
}

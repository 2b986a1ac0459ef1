/*
 * Keeps a list of those it enrages, each with his buff and his beam. The trigger zone adds and
 * removes them, and every frame redraws the beams and drops whoever is no longer activating or
 * alive. Play opens the zone and starts the flight, while death and Cleanup empty the list. All
 * removals end in RemoveAt, which undoes the buff, keeps it for the next one and gives the beam
 * back to the pool.
 */
namespace Vorax.Enemies;

/// <summary>Never attacks. It flies to where the others gather and enrages whoever is near it, on a beam that tells on it.</summary>
public sealed class Mechanic : EnemyAI
{
    private const float MoveNearbyRange = 50;

    /// <summary>Layers of those whom it can enrage.</summary>
    public int buffLayerMask;

    /// <summary>How far it reaches. Closed until it is in play, so that it then meets all who are near already.</summary>
    public Collider? buffZone;

    /// <summary>Where its beams begin.</summary>
    public GameObject buffBeamAnchor = null!;

    /// <summary>Carries a <see cref="LineRenderer"/>.</summary>
    public Template? buffBeamPrefab;

    private readonly List<BuffedEntity> entities = [];
    private readonly Stack<RageBuff> spareBuffs = [];
    private MoveToHealthCluster gather = null!;
    private MoveNearby wander = null!;

    /// <param name="entity">Whom it enrages.</param>
    /// <param name="buff">His rage.</param>
    /// <param name="lineRenderer">The beam to him.</param>
    public readonly record struct BuffedEntity(PlayerEntity entity, RageBuff buff, LineRenderer? lineRenderer);

    public IReadOnlyList<BuffedEntity> buffedEntities => entities;

    protected override void OnCreate()
    {
        base.OnCreate();
        gather = new MoveToHealthCluster(this, MoveToTarget);
        wander = new MoveNearby(this, MoveToTarget, MoveNearbyRange);
    }

    public override void Initialize()
    {
        SetZoneOpen(false);
        base.Initialize();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        ClearBuffedEntities();
    }

    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (!base.Die(blow, earnPoints))
            return false;
        // Only a death that the base accepts lets go of the others; if it refuses, buffs and beams
        // stay.
        ClearBuffedEntities();
        return true;
    }

    public override void Play()
    {
        base.Play();
        SetZoneOpen(true);
        MoveToTarget();
    }

    private void SetZoneOpen(bool isOpen)
    {
        if (buffZone is not null)
            buffZone.Enabled = isOpen;
    }

    /// <summary>
    /// Both movements get this method as their callback, so each time they call it the choice
    /// between gathering and wandering is made afresh.
    /// </summary>
    public void MoveToTarget() => ChangeAIState(HasAllies() ? gather : wander);

    private bool HasAllies()
    {
        foreach (var enemy in EntityManager.Instance?.enemies ?? [])
        {
            if (enemy.canBeTargeted && IsNeighbour(enemy))
                return true;
        }
        return false;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Runs backwards because RemoveAt shortens the list: with three entries, removing 1 moves
        // entry 2 into its place, and that one has been handled already.
        for (int i = entities.Count - 1; i >= 0; i--)
        {
            var (entity, _, beam) = entities[i];
            if (!entity.isActivatingOrAlive)
                RemoveAt(i);
            else
                beam?.SetPoints(buffBeamAnchor.Position, entity.Position);
        }
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (IsDecidedHere && isAlive && Find(other) is { buffable: true } entity)
            AddBuffedEntity(entity);
    }

    protected override void OnTriggerExit(Collider mine, Collider other)
    {
        // Asks for neither life nor buffable, unlike entering, so someone who stopped being
        // buffable inside is still let go when he leaves.
        if (IsDecidedHere)
            RemoveBuffedEntity(Find(other));
    }

    private PlayerEntity? Find(Collider other) => buffLayerMask.Contains(other) ? other.Body?.Get<PlayerEntity>() : null;

    public void AddBuffedEntity(PlayerEntity? entity)
    {
        // One entry for each entity: a second would give him another buff and another beam. It
        // also never enrages itself.
        if (entity is null || entity == this || IndexOf(entity) >= 0)
            return;
        var beam = SimplePool.Spawn(buffBeamPrefab, Object)?.Get<LineRenderer>();
        beam?.SetPoints(buffBeamAnchor.Position, entity.Position);
        // A spare keeps the By it was made with, which is this mechanic, so spares must not be
        // shared with another one.
        if (spareBuffs.TryPop(out var buff))
            buff.Renew(entity);
        else
            buff = new RageBuff(entity, this);
        entities.Add(new BuffedEntity(entity, buff, beam));
    }

    public void RemoveBuffedEntity(PlayerEntity? entity)
    {
        if (entity is not null && IndexOf(entity) is >= 0 and var index)
            RemoveAt(index);
    }

    public void ClearBuffedEntities()
    {
        for (int i = entities.Count - 1; i >= 0; i--)
            RemoveAt(i);
    }

    private void RemoveAt(int index)
    {
        var (_, buff, beam) = entities[index];
        entities.RemoveAt(index);
        // Sets the speeds back to 1 only if he carries no other RageBuff. It comes before the
        // push, since a spare must be done with its old entity when Renew takes it.
        buff.Destroy();
        spareBuffs.Push(buff);
        if (beam is not null)
            SimplePool.Despawn(beam.Object);
    }

    /// <summary>
    /// Gives -1 when he is not listed. 0 is a valid place, so callers test for 0 or more.
    /// </summary>
    private int IndexOf(PlayerEntity entity)
    {
        for (int i = 0; i < entities.Count; i++)
        {
            if (entities[i].entity == entity)
                return i;
        }
        return -1;
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, buffBeamPrefab, 10);
        return map;
    }
}

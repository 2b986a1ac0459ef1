using System.Reflection;

namespace Vorax.Scenarios;

/// <summary>Follows a fight: what the boss does, and how long there is nothing to shoot at or to get out of the way of.</summary>
internal sealed class BossWatch(World world)
{
    /// <summary>Nearer than that, whatever hurts at a touch wants to be dodged.</summary>
    private const float DangerRange = 60;
    private const float SecondsBetweenLooks = 0.25f;

    private static readonly Dictionary<Type, FieldInfo[]> Machines = [];

    private readonly List<Component> components = [];
    private float calm;
    private float sinceLook;
    private long lastFrame;

    /// <summary>Of every state machine of whoever fights for the boss.</summary>
    public HashSet<Type> States { get; } = [];

    public float LongestLull { get; private set; }

    /// <summary>What everybody was doing then; who could not be hurt has a mark.</summary>
    public string LullDuring { get; private set; } = "";

    /// <summary>Call it in every frame while the match is active. Whoever steps slower machines calls it more often: each frame counts once.</summary>
    public void Look()
    {
        if (world.Clock.FrameNumber == lastFrame)
            return;
        lastFrame = world.Clock.FrameNumber;
        NoteStates();
        var registry = EntityManager.Instance!;
        sinceLook += world.Clock.DeltaTime;
        if (sinceLook < SecondsBetweenLooks)
            return;
        calm = IsAnythingOn(registry) ? 0 : calm + sinceLook;
        sinceLook = 0;
        if (calm <= LongestLull)
            return;
        LongestLull = calm;
        LullDuring = string.Join(" ", registry.enemies.Select(static enemy => $"{StateOf(enemy)}{(enemy.invulnerable ? "!" : "")}").Distinct());
    }

    private static string StateOf(GrappleEnemy enemy) =>
        MachinesOf(enemy.GetType()).Select(field => ((StateMachine)field.GetValue(enemy)!).currentState?.GetType().Name).FirstOrDefault()
        ?? enemy.GetType().Name;

    /// <summary>Call it once a frame while the boss arrives.</summary>
    public void NoteStates()
    {
        if (EntityManager.Instance is not { } registry)
            return;
        foreach (var enemy in registry.enemies)
            NoteStates(enemy);
    }

    private void NoteStates(GrappleEnemy enemy)
    {
        for (int i = 0; i < enemy.Object.Components.Count; i++)
            NoteStatesOf(enemy.Object.Components[i]);
    }

    // A state may have a machine of its own.
    private void NoteStatesOf(object holder)
    {
        foreach (var field in MachinesOf(holder.GetType()))
        {
            if (((StateMachine)field.GetValue(holder)!).currentState is not { } state)
                continue;
            States.Add(state.GetType());
            NoteStatesOf(state);
        }
    }

    private static FieldInfo[] MachinesOf(Type type)
    {
        if (Machines.TryGetValue(type, out var known))
            return known;
        var found = new List<FieldInfo>();
        for (var level = type; level is not null && level != typeof(Component); level = level.BaseType)
            found.AddRange(level
                .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(static field => field.FieldType == typeof(StateMachine)));
        return Machines[type] = [.. found];
    }

    private bool IsAnythingOn(EntityManager registry)
    {
        foreach (var enemy in registry.enemies)
        {
            if (BossPlayers.CanBeHurt(enemy))
                return true;
        }
        components.Clear();
        world.FindAll(components);
        return registry.player is { } player && components.Exists(IsDangerous);

        bool IsDangerous(Component part) =>
            part is LavaParticles || part is DamageTrigger or DamageEntitiesInRange or Projectile && (part.Position - player.Position).Length() < DangerRange;
    }
}

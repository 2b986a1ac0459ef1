namespace Vorax.Scenarios;

/// <summary>
/// Somebody who has played for some evenings: keeps his speed, aims well, keeps off lanterns that crackle, and fetches what a level asks for.
/// </summary>
internal sealed class PractisedPlayer
{
    /// <summary>Nearer than this to what he wants to fetch he takes care not to fly past.</summary>
    private const float Near = 120;
    private const float CarefulSpeed = 45;

    /// <summary>Lower than this he first looks for height.</summary>
    private const float SafeHeight = 100;

    private readonly GrapplePlayer rig;
    private readonly FightBot fighter;
    private readonly float usualSpeed;
    private readonly MawVisitor way;

    public PractisedPlayer(GrapplePlayer rig, ScriptedActions keys) : this(rig, BossPlayer.Practised.Make(rig, keys)) { }

    /// <param name="fighter">Its hand, its eye and its usual speed.</param>
    public PractisedPlayer(GrapplePlayer rig, FightBot fighter)
    {
        (this.rig, this.fighter) = (rig, fighter);
        usualSpeed = fighter.WantedSpeed;
        fighter.ShunsElectricity = true;
        fighter.IsTarget = BossPlayers.CanBeHurt;
        way = new MawVisitor(fighter);
    }

    /// <summary>The same with the hand and the speed of an expert.</summary>
    public static PractisedPlayer Master(GrapplePlayer rig, ScriptedActions keys) => new(rig, FightBot.Expert(rig, keys));

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        var tokens = EntityManager.Instance!.collectionTokens;
        var token = rig.Position.Y < SafeHeight || tokens.Count == 0
            ? null
            : tokens.MinBy(token => Vector3.DistanceSquared(token.Position, rig.Position));
        fighter.Goal = token?.Position;
        fighter.Wanted = token is null ? null : LanternAt(token.Position);
        fighter.WantedSpeed = token is not null && Vector3.Distance(token.Position, rig.Position) < Near ? Math.Min(usualSpeed, CarefulSpeed) : usualSpeed;
        way.Lead();
        fighter.Play();
    }

    private static HookPoint? LanternAt(Vector3 place) =>
        EntityManager.Instance!.hookPoints.MinBy(point => Vector3.DistanceSquared(point.Position, place));
}

namespace Vorax.Weapons;

/// <summary>Lists for the blasts that are under way, kept so that a hundred at once make no garbage.</summary>
internal sealed class BlastTargets
{
    private const int UsualCrowd = 64;

    private readonly Stack<Struck> free = new();

    public sealed class Struck
    {
        public readonly List<Spawned> Entities = new(UsualCrowd);
        public readonly List<EnemyShield> Shields = [];
        public readonly List<Weakpoint> WeakPoints = [];
    }

    public Struck Take() => free.TryPop(out var lists) ? lists : new Struck();

    public void GiveBack(Struck lists)
    {
        lists.Entities.Clear();
        lists.Shields.Clear();
        lists.WeakPoints.Clear();
        free.Push(lists);
    }
}

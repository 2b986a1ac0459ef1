/*
 * Keeps parent and child links in step with pose, world roots and activity. SetParent changes both
 * ends of a link, then restores the pose if asked, and refreshes activity last, when the new
 * parent already counts. IsInWorld and IsBelow climb the parents; Find searches downwards.
 */
namespace Vorax.Engine;

public sealed partial class GameObject
{
    private readonly List<GameObject> children = new(1);

    public GameObject? Parent { get; private set; }

    public IReadOnlyList<GameObject> Children => children;

    /// <summary>Hangs the object below another one, or below none, and by default leaves it where it stands in the world.</summary>
    public void SetParent(GameObject? parent, bool keepWorldPose = true)
    {
        if (parent == Parent || IsDestroyed)
            return;
        // IsBelow counts the object itself, so it cannot become its own parent either.
        if (parent is not null && parent.IsBelow(this))
            throw new InvalidOperationException($"{parent.Name} cannot carry {Name}, which carries it.");
        // Read before relinking, because the world pose is worked out through Parent.
        var (position, rotation, scale) = (Position, Rotation, Scale);
        bool wasInWorld = IsInWorld;
        if (Parent is null && entered)
            World.RemoveRoot(this);
        Parent?.children.Remove(this);
        Parent = parent;
        parent?.children.Add(this);
        if (parent is null && wasInWorld)
        {
            // A child may have lived only through its root's flag; as a root it needs its own.
            entered = true;
            World.AddRoot(this);
        }
        if (keepWorldPose)
        {
            LocalScale = parent is null ? scale : Maths.DivideSafely(scale, parent.Scale);
            SetPose(position, rotation);
        }
        MarkMoved();
        // The waking round may miss it under its new parent, so WakeMoved creates and enables it
        // afterwards.
        if (Active && World.IsWaking)
            World.MovedWhileWaking.Push(this);
        RefreshActivity();
    }

    private bool IsInWorld => Parent?.IsInWorld ?? entered;

    public bool IsBelow(GameObject other)
    {
        for (GameObject? step = this; step is not null; step = step.Parent)
        {
            if (step == other)
                return true;
        }
        return false;
    }

    /// <summary>The first object of that name below this one, at any depth.</summary>
    public GameObject? Find(string name)
    {
        // Direct children go first: a match here beats a deeper one in an earlier branch.
        foreach (var child in children)
        {
            if (child.Name == name)
                return child;
        }
        foreach (var child in children)
        {
            if (child.Find(name) is { } found)
                return found;
        }
        return null;
    }
}

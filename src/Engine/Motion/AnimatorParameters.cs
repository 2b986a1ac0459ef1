namespace Vorax.Engine;

/// <summary>The named numbers that drive an animator. A flag or a trigger is a number that is 0 or 1.</summary>
internal sealed class AnimatorParameters
{
    private readonly List<Parameter> all = [];

    private struct Parameter
    {
        public int Id;
        public double Initial;
        public double Value;
    }

    public double this[int index]
    {
        get => all[index].Value;
        set => all[index] = all[index] with { Value = value };
    }

    public int Find(int id)
    {
        for (int i = 0; i < all.Count; i++)
        {
            if (all[i].Id == id)
                return i;
        }
        return -1;
    }

    public int Require(string name)
    {
        int id = Animator.Hash(name);
        int index = Find(id);
        if (index >= 0)
            return index;
        all.Add(new Parameter { Id = id });
        return all.Count - 1;
    }

    public void SetInitial(int index, double value) => all[index] = all[index] with { Initial = value, Value = value };

    public void Reset()
    {
        for (int i = 0; i < all.Count; i++)
            this[i] = all[i].Initial;
    }
}

namespace Vorax.Engine;

/// <summary>One of the steps that components take part in, resolved when the code is compiled.</summary>
internal interface IStep
{
    static abstract void Run(Component component);

    static abstract ref int SlotOf(Component component);
}

/// <summary>
/// Components that share one step, in the order in which they joined. Members may join and leave while the step runs:
/// a new one waits for the next round, one that left is not called any more.
/// </summary>
internal sealed class StepList<TStep>(World world) where TStep : struct, IStep
{
    private Component?[] members = new Component?[64];
    private int count;
    private int holes;
    private int running;

    public bool IsEmpty => count == holes;

    public void Add(Component component)
    {
        if (count == members.Length)
            MakeRoom();
        TStep.SlotOf(component) = count;
        members[count++] = component;
    }

    public void Remove(Component component)
    {
        ref int slot = ref TStep.SlotOf(component);
        if (slot == StepSlot.None)
            return;
        members[slot] = null;
        slot = StepSlot.None;
        holes++;
    }

    public void Run()
    {
        running++;
        int next = 0;
        int end = count;
        while (next < end)
        {
            try
            {
                for (; next < end; next++)
                {
                    if (members[next] is { } component)
                        TStep.Run(component);
                }
            }
            catch (Exception fault)
            {
                world.Report(fault, members[next]);
                next++;
            }
        }
        running--;
        // Each one that moves up has to hear of its new place: not for every single hole.
        if (holes > count / 8 && running == 0)
            CloseHoles();
    }

    private void MakeRoom()
    {
        if (running == 0 && holes > 0)
            CloseHoles();
        if (count > members.Length / 2)
            Array.Resize(ref members, members.Length * 2);
    }

    private void CloseHoles()
    {
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            if (members[i] is not { } component)
                continue;
            members[kept] = component;
            TStep.SlotOf(component) = kept++;
        }
        Array.Clear(members, kept, count - kept);
        count = kept;
        holes = 0;
    }
}

internal static class StepSlot
{
    public const int None = -1;
}

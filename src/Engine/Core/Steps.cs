namespace Vorax.Engine;

/// <summary>Every step of the frame with the components that take part in it.</summary>
internal sealed class Steps(World world)
{
    private readonly List<Component> awaitingStart = [];

    public readonly StepList<FrameStep> FirstFrame = new(world);
    public readonly StepList<FrameStep> Frame = new(world);
    public readonly StepList<LateFrameStep> LateFrame = new(world);
    public readonly StepList<PhysicsStep> Physics = new(world);

    public void AwaitStart(Component component) => awaitingStart.Add(component);

    /// <summary>Starts whoever waits, and whoever comes to wait meanwhile.</summary>
    public void StartAll()
    {
        for (int i = 0; i < awaitingStart.Count; i++)
            awaitingStart[i].Start();
        awaitingStart.Clear();
    }

    internal struct FrameStep : IStep
    {
        public static void Run(Component component) => component.RunFrame();

        public static ref int SlotOf(Component component) => ref component.FrameSlot;
    }

    internal struct LateFrameStep : IStep
    {
        public static void Run(Component component) => component.RunLateFrame();

        public static ref int SlotOf(Component component) => ref component.LateFrameSlot;
    }

    internal struct PhysicsStep : IStep
    {
        public static void Run(Component component) => component.RunPhysicsStep();

        public static ref int SlotOf(Component component) => ref component.PhysicsSlot;
    }
}
